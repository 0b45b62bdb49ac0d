#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/base/time/DateTime.h"
#include "orrery/canvas/Animation.h"

namespace kestrava {

/// The player's tickets, and the two boxes that they open.
class CollectEventPopup : public Popup {
public:
    /// Open comes with a BUTTON_INDEX, Info with 0 or 1 for the box. Refresh: the free opening is due. Reset: a new
    /// day.
    enum class EVENT { Open, Info, Refresh, Reset };
    enum class BUTTON_INDEX { Normal, Premium1, Premium2, Premium3 };  // the last three: free, tickets, diamonds

    struct Params : Popup::Params {
        std::string TicketText, premiumText;
        std::string remainedText, doneText;  // with neither, the premium box is free
        DateTime nextTime, endTime;
        Ptr<DownloadPath> iconPath, bgPath;
        int totalTicket = 0, totalDiamond = 0;                        // what the player has,
        int normalTicket = 0, premiumTicket = 0, premiumDiamond = 0;  // and the prices
    };

    Bound<Text> ticketText{this, "ticketText"};
    Bound<Text> totalCount{this, "totalCount"};
    Bound<Text> premiumBoxText{this, "premiumBoxText"};
    Bound<GameObject> remainTime{this, "remainTime"};
    Bound<Text> remainedText{this, "remainedText"};
    Bound<GameObject> doneObject{this, "doneObject"};
    Bound<Text> doneText{this, "doneText"};
    Bound<GameObject> rays{this, "rays"};
    Bound<Animation> premiumBox{this, "premiumBox"};
    Bound<RawImage> bgIcon{this, "bgIcon"};
    List<Bound<RawImage>> ticketIcons{this, "ticketIcons"};
    List<Bound<Button>> openButtons{this, "openButtons"};
    List<Bound<Text>> prices{this, "prices"};  // normal box, premium box in tickets, and in diamonds

    using Popup::Refresh;
    void Refresh(const Params& params);
    void OnOpenBox(int button) { DoEvent(EVENT::Open, button); }
    void OnInfo(int box) { DoEvent(EVENT::Info, box); }
    void OnUpdate() override;

protected:
    void OnRefresh() override;

private:
    void ShowPrices();
    void ShowRemainingTime(DateTime now);

    DateTime lastTime_;
    double resetAllowedAt_ = 0;
};

/// A box that opens: the normal one at once, the premium one at a touch. It closes by itself.
class CollectEventOpenPopup : public Popup {
public:
    enum class BoxType { Normal, Premium };
    struct Params : Popup::Params {
        BoxType boxType{};
    };

    List<Bound<Animation>> boxes{this, "boxes"};  // each with the clips Idle and Open
    Bound<GameObject> touchPrompt{this, "touchPrompt"};

    void OnTouch();
    void OnBoxSound(int box);
    void OnBack() override { OnTouch(); }

protected:
    void OnBuildContents() override;
};

}
