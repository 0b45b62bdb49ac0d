#pragma once

#include "app/view/parts/ButtonEvent.h"
#include "app/view/parts/Clones.h"
#include "app/view/parts/FlowTitle.h"
#include "features/cards/CardItem.h"
#include "features/cards/CardStatViews.h"
#include "features/cards/inventory/InvenPanel.h"
#include "features/shared/cards/CardLargeView.h"
#include "features/shared/cards/CardSmallView.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// One card with all its values and its lock; or, without a card, its artist's empty seat.
class InvenCardDetailView : public InvenPanel {
public:
    Bound<CardLargeView> card{this, "card"};
    Bound<Text> artistName{this, "artistName"};
    Bound<Text> groupName{this, "groupName"};
    Bound<RawImage> emblem{this, "emblem"};
    Bound<CardStatInfoView> stat{this, "stat"};
    Bound<Text> themeName{this, "themeName"};
    Bound<CardThemeInfoView> theme{this, "theme"};
    Bound<Toggle> toggleLock{this, "toggleLock"};

protected:
    /// `other` is the card beside it, if there is one.
    void ShowCard(const Ptr<CardItem>& item, const Ptr<ArtistEntry>& artist, const Ptr<CardItem>& other);
};

/// The card that the player has chosen.
class InvenCardSelectView : public InvenCardDetailView {
public:
    Optional<GameObject> equipIcon{this, "equipIcon"};
    ButtonCache btnSell{this, "btnSell"};
    Field<Vec2> iconAmongButtons{this, "iconAmongButtons"};
    Field<Vec2> iconAlone{this, "iconAlone"};

    using View::Refresh;
    void Refresh(const Ptr<CardItem>& item, const Ptr<ArtistEntry>& artist, const Ptr<CardItem>& other, bool isSell);
    void PlaceIcon(bool isAlone);
};

/// The card that would take the chosen one's seat.
class InvenCardEquipView : public InvenCardDetailView {
public:
    ButtonCache btnIntensify{this, "btnIntensify"};

    using View::Refresh;
    void Refresh(const Ptr<CardItem>& item, const Ptr<ArtistEntry>& artist, const Ptr<CardItem>& other);
};

/// What can be done with the chosen card.
class InvenCardMainView : public InvenPanel {
public:
    ButtonCache btnIntensify{this, "btnIntensify"};
    Bound<ButtonEvent> btnIntensifyEvent{this, "btnIntensifyEvent"};  // in its place while the chances are raised
    ButtonCache btnChange{this, "btnChange"};
    Bound<Text> numberExchange{this, "numberExchange"};
    Field<Skin> powerupSprite{this, "powerupSprite"};
    Field<Skin> ratingupSprite{this, "ratingupSprite"};

    using View::Refresh;
    void Refresh(const CardItem& item, bool isEvent, int exchangeCount);

    void OnBuild() override;
};

/// A place for one material.
class InvenMaterialView : public InvenPanel {
public:
    struct Params {
        Ptr<CardItem> card;
        bool isEnabled = false;  // it can take one
        bool isEffect = false;   // and is the next that will
    };

    Bound<GameObject> empty{this, "empty"};
    Bound<GameObject> effect{this, "effect"};
    Bound<GameObject> enabled{this, "enabledMark"};
    Bound<GameObject> mountObj{this, "mountObj"};
    Bound<CardSmallView> card{this, "card"};
    Bound<FlowTitle> artistFlowName{this, "artistFlowName"};

    using View::Refresh;
    void Refresh(const Params& params);

    void OnClick() { RaiseAt(InvenEvent::Material, std::stoi(Object().name)); }
};

/// The materials of an enhancement, with its chance and its price.
class InvenCardIntensifyView : public InvenPanel {
public:
    struct Params {
        std::vector<InvenMaterialView::Params> materialParams;
        std::string probabilityHeader, probability;
        bool isLow = false;
        int price = 0;
        bool canPay = true, isRCard = false, isTryDisable = false;
    };

    Clones<InvenMaterialView> materialList{this, "materialList"};
    Bound<Text> probabilityHeader{this, "probabilityHeader"};
    Bound<Text> probability{this, "probability"};
    ButtonCache btnTry{this, "btnTry"};
    Field<Color> probabilityNone{this, "probabilityNone"};  // before a material is chosen
    Field<Color> probabilityLow{this, "probabilityLow"};
    Field<Color> probabilityHigh{this, "probabilityHigh"};

    using View::Refresh;
    void Refresh(const Params& params);
};

}
