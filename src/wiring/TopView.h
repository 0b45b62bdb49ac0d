#pragma once

#include "app/view/View.h"
#include "features/shared/players/NickName.h"
#include "features/shared/players/Profile.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "orrery/base/time/DateTime.h"
#include "widgets/canvas/AnimationClips.h"

namespace kestrava {

/// The strip above most screens: who the player is, what the player has, the messages and a menu.
/// While it sleeps it takes no values; it asks for all of them when it is shown.
class TopView : public View {
public:
    enum class EVENT {
        Info,
        Diamond,
        RhythmPoint,
        Headphone,
        Special,
        RefreshAll,
        Membership,
        RecieveFreeArenaCoin,
        HeadphoneSwitch,
        TolvanCoinSwitch,
        More,
        Help,
        Attendance,
        UpdateNotice,
        Edit,
        Message,
        Cancel
    };
    struct Labels {
        std::string help, attendance, notice, setting, message, max;
    };

    Bound<GameObject> infoButton{this, "infoButton"};
    Bound<Profile> profile{this, "profile"};
    Bound<NickName> nickNameInfo{this, "nickNameInfo"};
    Bound<LeagueClassView> leagueClass{this, "leagueClass"};
    Bound<GameObject> newMark{this, "newMark"};  // the maker's account has a reward

    Bound<Text> diamond{this, "diamond"};
    Bound<Text> rhythmPoint{this, "rhythmPoint"};
    Optional<Text> tolvanCoin{this, "tolvanCoin"};
    Bound<Text> headphone{this, "headphone"};
    Bound<AnimationClips> headphoneAnim{this, "headphoneAnim"};
    Bound<Text> minusText{this, "minusText"};
    Bound<GameObject> remainingTimeBase{this, "remainingTimeBase"};
    Bound<Text> remainingTime{this, "remainingTime"};
    Optional<GameObject> maxBase{this, "maxBase"};
    Optional<Text> max{this, "max"};

    Bound<GameObject> messageButton{this, "messageButton"};
    Bound<GameObject> messageNewMark{this, "messageNewMark"};
    Bound<GameObject> moreButton{this, "moreButton"};
    Bound<GameObject> openedArea{this, "openedArea"};
    Bound<GameObject> cancelArea{this, "cancelArea"};  // all around the open menu
    Bound<GameObject> helpButton{this, "helpButton"};
    Bound<Text> helpText{this, "helpText"};
    Bound<Text> attendanceText{this, "attendanceText"};
    Bound<Text> noticeText{this, "noticeText"};
    Bound<Text> settingText{this, "settingText"};
    Bound<Text> messageText{this, "messageText"};
    Bound<GameObject> touchLock{this, "touchLock"};

    void Show() override;
    void Hide() override { Inactive(); }
    void Refresh() override { DoEvent(EVENT::RefreshAll); }

    void RefreshProfile(const Ptr<DownloadPath>& path);
    void RefreshNickname(const NickName::Params& params);
    void RefreshLeague(int index, const std::string& name);
    void RefreshDiamond(int value) { ShowCount(*diamond, value, 9'999'999); }
    void RefreshRhythmPoint(int value) { ShowCount(*rhythmPoint, value, 999'999'999); }
    void RefreshTolvanCoin(int value) { ShowCount(*tolvanCoin, value, 9'999'999); }
    void RefreshHeadphone(int value, bool isRemaining);
    void RefreshRemainingTime(DateTime time);
    void SetMoreButton(const Labels& labels);

    /// Touches are held back until it calls back.
    void PlayConsumeTicket(int count, int minus, Delegate<void()> callback);

    void OnButton(EVENT event) { DoEvent(event); }
    void OnMore();
    void OnMenuEntry(EVENT event);  // closes the menu first
    void SwitchMore() { SetCancelArea(isOpened_); }
    void SetCancelArea(bool isActive);

    void OnBuild() override;

private:
    void ShowCount(Text& counter, int value, int maxValue);

    Ptr<DownloadPath> pathProfile_;
    bool isOpened_ = false;  // the menu
};

void FromText(std::string_view text, TopView::EVENT& event);

}
