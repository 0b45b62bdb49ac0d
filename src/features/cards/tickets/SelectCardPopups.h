#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "features/cards/CardControl.h"
#include "features/shared/cards/CardLargeView.h"
#include "features/shared/cards/CardSmallView.h"
#include "features/shared/cards/OwnedMark.h"
#include "features/shared/players/Profile.h"
#include "orrery/base/time/DateTime.h"

namespace kestrava {

/// A card that a ticket can take. One that has not been released yet is locked, and counts down.
class SelectCardCell : public View {
public:
    Bound<Button> baseButton{this, "baseButton"};
    Bound<CardSmallView> cardView{this, "cardView"};
    Bound<OwnedMark> owned{this, "owned"};
    Bound<GameObject> lockObject{this, "lockObject"};
    Bound<Text> remainText{this, "remainText"};

    void UpdateLock(DateTime openingDate);
    void OnUpdate() override;

private:
    void ShowLock();

    DateTime openingDate_;
};

/// The cards that a ticket offers of one group, under their artists' names.
class SelectCardPopup : public Popup {
public:
    struct Params : Popup::Params {
        CardControl::CardList cards;  // those of one artist stand together
        CardGrade grade{};
        int level = 0;
        std::string ticketCountText;
        Delegate<void(int index)> profileClickedCallback;
    };

    Bound<Text> ticketCount{this, "ticketCount"};
    Clones<> artistItems{this, "artistItems"};
    Clones<SelectCardCell> items{this, "items"};

    void OnClickItem(GameObject& item) { GetParam<Params>().profileClickedCallback(items.IndexOf(item)); }

protected:
    void OnBuildContents() override;

private:
    GameObject& AddArtist(const CardEntry& card);
};

/// The chosen card, large: the player takes it or goes back.
class SelectCardDetailPopup : public Popup {
public:
    struct Params : Popup::Params {
        CardLargeView::Params cardParam;
    };

    Bound<CardLargeView> card{this, "card"};

protected:
    void OnBuildContents() override;
};

/// Asks whether to spend tickets on the cards of a group.
class SpecialCardTicketPopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<DownloadPath> emblemImagePath;
        std::string groupName;
        int64_t ticketCount = 0;
    };

    Bound<Text> ticketCount{this, "ticketCount"};
    Bound<Profile> profile{this, "profile"};

protected:
    void OnBuildContents() override;
};

}
