#pragma once

#include "app/view/popups/Popup.h"
#include "features/shared/songs/AlbumViews.h"

namespace kestrava {

class MusicEntry;
struct ChangeMusic;

/// Swaps today's song of the star league for another that the server draws, for diamonds.
class ChangeMusicPopup : public Popup {
public:
    struct Params : Popup::Params {
        AlbumStarItemView::Params itemParams;
        Delegate<void(const Ptr<MusicEntry>& music)> preview;  // lets the new song be heard
    };

    Bound<Button> btnChange{this, "btnChange"};
    Bound<AlbumStarItemView> prevAlbumItem{this, "prevAlbumItem"}, lastAlbumItem{this, "lastAlbumItem"};
    Bound<GameObject> randomImage{this, "randomImage"};
    Bound<Animation> appearAnimation{this, "appearAnimation"};

    void OnClickMusicChange();

protected:
    void OnBuildContents() override;

private:
    int Cost() const;
    void ShowCost();
    void OfferDiamonds();
    void OnChanged(const ChangeMusic& changed);
};

}
