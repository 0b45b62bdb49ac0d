#pragma once

#include "app/view/popups/Popup.h"
#include "features/shared/cards/AppearCardViews.h"
#include "features/shared/cards/OpenCardViews.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

/// "Custom/Popup_Card_Get": the player opens a card or a pack, and sees the new cards, up to ten on a page.
/// It changes no card: it tells its opener whether the player wants them equipped.
class CardGetPopup : public Popup {
public:
    enum class TYPE { One, Normal, Premium };
    enum class STATE { Back, Card1X, Card5X, Card10X };

    /// It begins with the usual texts of its buttons, and the usual sounds.
    struct Params : Popup::Params {
        Params();

        std::string btnEquipText, btnNextText, touchText;
        std::string openNormalSound, openPremiumSound, receiveWindSound, cardReceiveSound, equipSound;
        bool isMaterialCard = false;  // they cannot be equipped
        bool isForDeck = true;        // at least one is stronger than the card in its seat
        std::string cardKind;         // for the opener's analytics
        std::vector<CardLargeView::Params> itemParams;
        Ptr<DownloadPath> iconPath;  // the pack; without it, the cards come one by one
        TYPE itemType = TYPE::One;
        bool preEquip = false;  // they will be equipped anyway
        OpenCardOneView::STATE state = OpenCardOneView::STATE::Loop;
    };

    struct Result : Popup::Result {
        void Clear() override;

        bool isEquip = false;
    };

    Bound<OpenCardOneView> openCardOne{this, "openCardOne"};
    Bound<OpenCardPackView> openCardPackNormal{this, "openCardPackNormal"};
    Bound<OpenCardPackView> openCardPackPremium{this, "openCardPackPremium"};
    List<Bound<AppearCardGroupView>> appearCardGroup{this, "appearCardGroup"};  // from the smallest page up
    Bound<GameObject> foot{this, "foot"};
    ButtonCache btnEquip{this, "btnEquip"};

    STATE State() const { return state_; }

    /// The one step: it opens what is closed, skips the opening, turns the page, or ends.
    void OnNext();
    void OnBack() override { OnNext(); }
    void OnAppearClick();
    void OnAppearEquip();
    void NextEnd();

protected:
    std::unique_ptr<Popup::Result> AllocResultType() const override { return std::make_unique<Result>(); }
    void OnBuildContents() override;
    void OnClose() override { HideAll(); }

private:
    OpenCardOneView& Opening() const;
    AppearCardGroupView& Page() const { return *appearCardGroup.at(size_t(state_) - 1); }
    bool IsNext() const { return currentIndex_ < GetParam<Params>().itemParams.size(); }
    void HideAll();
    void ShowNextPage();
    void OpenPage();
    void OnPageDone();

    STATE state_ = STATE::Back;
    TYPE type_ = TYPE::One;
    size_t currentIndex_ = 0;  // of the next card to be laid out
    bool isEquip_ = false;
    Timer wait_;
};

}
