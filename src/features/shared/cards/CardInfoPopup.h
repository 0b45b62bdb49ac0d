#pragma once

#include "app/view/popups/Popup.h"
#include "features/shared/cards/CardLargeView.h"

namespace kestrava {

class CardEntry;

/// A large card beside what there is to know of its artist. A touch on the card shows it alone.
class CardInfoPopup : public Popup {
public:
    struct Params : Popup::Params {
        std::optional<CardLargeView::Params> cardLargeParam;
        std::string artist, birthday, debutDay, debutWork;
    };

    Bound<CardLargeView> card{this, "card"};
    Bound<Text> artist{this, "artist"};
    Bound<Text> birthday{this, "birthday"};
    Bound<Text> debutDay{this, "debutDay"};
    Bound<Text> debutWork{this, "debutWork"};

    using Popup::Show;
    static Ref<Popup> Show(const CardEntry& card, CardLargeView::Params face, Delegate<void()> closed = {});

    void OnClickCard();

protected:
    void OnBuildContents() override;
    void OnClose() override { std::exchange(closePortrait_, nullptr)(); }

private:
    Delegate<void()> closePortrait_;
};

/// One card, as large as the window allows.
class CardPortraitPopup : public Popup {
public:
    struct Params : Popup::Params {
        CardLargeView::Params cardLargeParam;
    };

    Bound<CardLargeView> card{this, "card"};
    Bound<Rect> enlarged{this, "enlarged"};
    Field<Vec2> cardSpace{this, "cardSpace"};  // what the card needs at its own size, with its frame

    using Popup::Show;
    static Ref<Popup> Show(CardLargeView::Params face, Delegate<void()> closed = {}, const std::string& okText = {});

    void OnClickCardDetatilOK() { OnOk(); }
    void OnLateUpdate() override;  // the window may change its shape

protected:
    void OnBuildContents() override;
};

}
