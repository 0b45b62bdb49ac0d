#pragma once

#include "features/shared/cards/CardPackView.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// A card's back that waits for a touch, and then opens by its clip.
class OpenCardOneView : public View {
public:
    enum class STATE { Loop, Open, Complete, Select };  // Select: the player knows the card, so nothing is opened

    Bound<Button> button{this, "button"};
    Bound<Animation> anim{this, "anim"};  // "loop" and "open"
    Bound<Text> touch{this, "touch"};

    void Open(Delegate<void()> nextCallback, std::string touchText, std::string openSound, STATE state = STATE::Loop);
    void Close();
    STATE State() const { return state_; }

    void OnTouch();
    void OnUpdate() override;

private:
    void Enter(STATE state);

    STATE state_ = STATE::Complete;
    Delegate<void()> nextCallback_;
    std::string openSound_;
};

/// The same for a pack. A normal one is torn open; a premium one shines.
class OpenCardPackView : public OpenCardOneView {
public:
    Field<bool> isPremium{this, "isPremium"};
    Bound<CardPackView> pack{this, "pack"};
    Optional<RawImage> packCutting{this, "packCutting"};  // the strip that flies off
    List<Bound<GameObject>> others{this, "others"};       // of its cards, beside the first one that comes out

    void ShowPack(const Ptr<DownloadPath>& path, size_t cardCount);
};

}
