#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/parts/RewardIcon.h"
#include "app/view/popups/Popup.h"
#include "features/shared/goods/ArtistPackView.h"
#include "features/shared/goods/LiveThemeRewardView.h"
#include "features/shared/lobby/MyLobbyRewardView.h"
#include "features/shared/players/Profile.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "features/shared/songs/DifficultTag.h"
#include "orrery/canvas/Groups.h"

namespace kestrava {

class ArtistStoreEntry;
class LobbyBgStoreEntry;

/// Shows one kind of goods that the player has got. It cannot be closed until they have arrived, and changes nothing.
class RewardPopup : public Popup {
public:
    enum class TYPE {
        Diamond,
        RhythmPoint,
        Headphone,
        Unlock,
        TolanCoin,
        ThemeChanger,
        SelectCard,
        MaterialCard,
        JumpUpTicket,
        Profile,
        Mic,
        ArenaCoin,
        Sound,
        Video,
        MyLobby,
        ThemeBonusBuff,
        StarPass_Tier,
        TierPoint,
        ArtistPack,
        ArtistPackPackage,
    };

    /// Rhythm points on top of those that were earned.
    struct Bonus {
        std::string text{};
        bool isValid = false;
        int bonus = 0;
        int16_t leagueClass = 0;
        Color classColor{};
    };

    using LiveThemeItem = LiveThemeRewardItem::Params;

    struct Params : Popup::Params {
        TYPE type = TYPE::Diamond;
        int value = 0;
        Ptr<DownloadPath> itemPath;  // of a ticket or material card
        std::string itemName;        // of a ticket, or of a song that opens
        Difficult stageDifficult{};  // on which it does
        Bonus burningTime, comeback, leagueBonus;
        std::vector<Ptr<DownloadPath>> profileList;
        std::string profileMsg;
        std::vector<LiveThemeItem> soundList, videoList;
        Ptr<LobbyBgStoreEntry> myLobbyData;
        std::string starPassCurrentTier, starPassUpCountTier;
        Ptr<ArtistStoreEntry> artistStoreData;
        int16_t artistPackCode = 0;
        bool artistPackVoiceOn = false, artistPackSignOn = false;
        std::vector<std::string> artistPackNameList;

        bool isStore = false;  // what can be used at once has Use and Cancel in place of OK
        std::string btnUseText;
        Delegate<void(const Ref<Popup>&)> callbackClickedUse;  // the popup stays
        bool showAd = false;                                   // for diamonds and rhythm points
        std::string adText;
        Delegate<void(const Ref<Popup>&)> callbackClickedAd;
    };

    static constexpr const char* layout = "Custom/Popup_Reward";
    static constexpr float bonusTime = 0.7f;  // for which the points count up

    Bound<Animation> arrival{this, "arrival"};
    Bound<Rect> light{this, "light"};  // the rays behind the goods
    // All that is counted shares one tile.
    Bound<GameObject> prize{this, "prize"};
    Bound<RewardIcon> prizeIcon{this, "prizeIcon"};
    Bound<Text> prizeName{this, "prizeName"};
    Bound<Animation> bonusAnim{this, "bonusAnim"};
    Bound<Text> bonusFactor{this, "bonusFactor"};
    Bound<Text> bonusBurningTime{this, "bonusBurningTime"}, bonusComeback{this, "bonusComeback"};
    Bound<GameObject> leagueBonus{this, "leagueBonus"};
    Bound<LeagueClassView> classIcon{this, "classIcon"};
    Bound<Text> leagueBonusText{this, "leagueBonusText"}, leagueBonusPoint{this, "leagueBonusPoint"};
    Bound<GameObject> unlock{this, "unlock"};
    Bound<Text> openedSong{this, "openedSong"};
    Bound<DifficultTag> openedOn{this, "openedOn"};
    Bound<GameObject> profileBase{this, "profileBase"};
    Bound<Grid> gridLayout{this, "gridLayout"};
    Clones<Profile> items{this, "items"};
    Bound<Text> profileText{this, "profileText"};
    Bound<LiveThemeRewardView> liveThemeRewardView{this, "liveThemeRewardView"};
    Bound<MyLobbyRewardView> myLobbyRewardView{this, "myLobbyRewardView"};
    Bound<GameObject> starPassReward{this, "starPassReward"};
    Bound<GameObject> starPassTierObj{this, "starPassTierObj"};
    Bound<RawImage> starPassTierPointObj{this, "starPassTierPointObj"};
    Bound<Text> starPassCurrentTier{this, "starPassCurrentTier"}, starPassUpCountTier{this, "starPassUpCountTier"};
    Bound<GameObject> artistPackObj{this, "artistPackObj"};
    Bound<RawImage> artistPackImage{this, "artistPackImage"};
    List<Bound<Text>> artistPackMessage{this, "artistPackMessage"};
    Bound<ArtistPackPackageRewardView> artistPackPackageRewardView{this, "artistPackPackageRewardView"};
    ButtonCache btnUse{this, "btnUse"};
    ButtonCache btnAdDiamond{this, "btnAdDiamond"}, btnAdRhythm{this, "btnAdRhythm"};

    static Ref<Popup> Open(const Params& params, OnResultCallback callback);
    using Popup::Open;

    void OnUpdate() override;
    void OnClickAdRhythm();

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject& button) override;

private:
    void HideAll();
    /// False for a kind that has nothing to show but the texts.
    bool ShowGoods(const Params& params);
    void ShowRhythmPoints(const Params& params);
    void RefreshProfile(const Params& params);
    void ShowLiveThemeItems(int kind, const std::vector<LiveThemeItem>& list);
    void ShowStarPass(const Params& params);
    void ShowArtistPack(const Params& params);
    void SetButton(bool isUse);
};

}
