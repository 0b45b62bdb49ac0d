#pragma once

#include "features/shared/songs/AlbumViews.h"
#include "widgets/canvas/AnimationClips.h"

namespace kestrava {

/// The heart of a song or a group. Its layout is "Widgets/FavoriteHeart".
class FavoriteHeart : public View {
public:
    Bound<GameObject> favoriteOn{this, "favoriteOn"};
    Bound<AnimationClips> clips{this, "clips"};

    Delegate<void(bool isFavorite)> Changed;

    void UpdateFavorite(bool isFavorite) { favoriteOn->SetActive(isFavorite); }
    void OnFavorite();
};

/// A song in the list: free, locked, or with a mission or a challenge on it. The chosen one is larger.
class SelectMusicItemView : public View {
public:
    enum class EVENT { GiveUpChallenge, FavoriteON, FavoriteOFF, Anniversary, Info };

    struct Params {
        int16_t musicCode = -1;
        bool isSelected = false;
        bool isMission = false, isChallenge = false, isLocked = false;
        int challengeCount = 0, challengeScore = 0;
        bool isAnniversary = false, isFavorite = false;
        int playCount = 0;
        AlbumItemView::Params itemParams;
        Delegate<void(EVENT event, int16_t musicCode)> callbackEvent;
    };

    Bound<AlbumItemView> album{this, "album"};
    Bound<Rect> chosenLook{this, "chosenLook"};
    Bound<GameObject> lockBase{this, "lockBase"}, wayToUnlock{this, "wayToUnlock"}, missionBase{this, "missionBase"};
    Bound<GameObject> challengeBase{this, "challengeBase"}, giveUp{this, "giveUp"};
    Bound<Text> challengeScore{this, "challengeScore"}, playCount{this, "playCount"};
    List<Bound<Graphic>> challengeTries{this, "challengeTries"};
    Bound<Animation> anniversary{this, "anniversary"};
    Bound<FavoriteHeart> heart{this, "heart"};
    Bound<GameObject> info{this, "info"};
    Field<Vec2> plainSize{this, "plainSize"}, chosenSize{this, "chosenSize"};
    Field<float> plainLetters{this, "plainLetters"}, chosenLetters{this, "chosenLetters"};

    using View::Refresh;
    void Refresh(const Params& params);
    /// From 0, as the others, to 1, as the chosen one.
    void Grow(float share);

    void OnGiveUpChallenge() { callbackEvent_(EVENT::GiveUpChallenge, musicCode_); }
    void OnAnniversary() { callbackEvent_(EVENT::Anniversary, musicCode_); }
    void OnInfo() { callbackEvent_(EVENT::Info, musicCode_); }
    void OnBuild() override;

private:
    void ShowChallenge(const Params& params);

    Delegate<void(EVENT, int16_t)> callbackEvent_;
    int16_t musicCode_ = -1;
};

/// The header of a folder, open or closed.
class SelectMusicFoldingView : public View {
public:
    struct Param {
        bool isOpened = false;
        Ptr<DownloadPath> emblemPath;  // none: the folder of locked songs
        Color color;
        Difficult difficult{};
        std::string starCount, groupName, playListHeader;
        int playListCount = 0, playCount = 0;
        int16_t groupCode = -1;
        bool isFavorite = false;
        Delegate<void(bool isFavorite, int16_t groupCode)> callbackEvent;
    };

    Bound<RawImage> emblem{this, "emblem"};
    Bound<GameObject> lockTexture{this, "lockTexture"}, openLook{this, "openLook"}, plays{this, "plays"};
    List<Bound<Graphic>> tinted{this, "tinted"};
    Bound<Graphic> star{this, "star"};
    Bound<Text> starCount{this, "starCount"}, groupName{this, "groupName"};
    Bound<Text> playListHeader{this, "playListHeader"}, playListCount{this, "playListCount"};
    Bound<Text> playCount{this, "playCount"};
    Bound<FavoriteHeart> heart{this, "heart"};

    using View::Refresh;
    void Refresh(const Param& param);
};

/// A day of the star league's week: past, today, or to come.
class SelectMusicStarItemView : public View {
public:
    struct Params {
        int dayInterval = 0;  // from today
        AlbumStarItemView::Params itemParams;
    };

    Bound<AlbumStarItemView> albumToday{this, "albumToday"}, album{this, "album"};
    Bound<AlbumLockView> lockView{this, "lockView"};
    Bound<Button> changeMusic{this, "changeMusic"};

    using View::Refresh;
    void Refresh(const Params& params);
};

}
