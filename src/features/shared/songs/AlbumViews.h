#pragma once

#include "app/view/View.h"
#include "features/shared/songs/AlbumItemViewParams.h"
#include "foundation/tasks/IWaitable.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// A song's jacket on a plate of its colour, with its names.
class AlbumView : public View, public IWaitable {
public:
    Bound<RawImage> album{this, "album"};
    Optional<Graphic> fill{this, "fill"};
    Optional<Text> musicName{this, "musicName"}, groupName{this, "groupName"};

    float AlbumAlpha() const { return album->Alpha(); }
    void SetAlbumAlpha(float alpha) { album->SetAlpha(alpha); }
    bool IsDone() const override { return !IsActivate() || album->IsEnabled(); }

protected:
    void ShowAlbum(const AlbumParams& params);

private:
    Ptr<DownloadPath> shownPath_;
};

/// With the stars that the player has earned. Its layout is "Widgets/AlbumItemView", as high as it is wide and 52.
class AlbumItemView : public AlbumView {
public:
    using Params = AlbumItemViewParams;

    Optional<GameObject> starBase{this, "starBase"};
    List<Bound<Image>> stars{this, "stars"};

    using View::Refresh;
    void Refresh(const Params& params, bool isHideStars = false);
    void UpdateStar(int starCount, Difficult difficult);
    void HideStars() { starBase->SetActive(false); }
};

/// What a day of the star league adds to its scores. Its layout is "Widgets/AlbumBonusTag".
class AlbumBonusTag : public View {
public:
    Bound<Image> tagImage{this, "tagImage"};
    Field<std::vector<Skin>> tagSprites{this, "tagSprites"};  // one for each day
    Bound<Text> addScore{this, "addScore"};
    Bound<Animation> tagAnimation{this, "tagAnimation"};

    void ShowBonus(int dayIndex, int percent, bool pulses);  // it hides without one
};

/// The song of a day of the star league, with the day's best score. Its layout is "Widgets/AlbumStarItemView".
class AlbumStarItemView : public AlbumView {
public:
    using Params = AlbumStarItemViewParams;

    Optional<Text> score{this, "score"};
    Optional<AlbumBonusTag> tagObject{this, "tagObject"};
    Optional<Graphic> reflection{this, "reflection"};  // on the floor of the star league

    using View::Refresh;
    void Refresh(const Params& params);
};

/// A day of the star league that is yet to come. Its layout is "Widgets/AlbumLockView".
class AlbumLockView : public View {
public:
    struct Params {
        int day = 0;  // 1 to 7
        int addScore = 0;
    };

    Bound<Image> circleImage{this, "circleImage"};
    Bound<Text> dayText{this, "dayText"};
    Bound<AlbumBonusTag> tagObject{this, "tagObject"};
    Bound<Animation> lightAnimation{this, "lightAnimation"};

    using View::Refresh;
    void Refresh(const Params& params);
};

/// Green, cyan or pink.
Color ColorOf(Difficult difficult);

}
