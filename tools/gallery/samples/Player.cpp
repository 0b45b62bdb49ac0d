/*
 * Puts the player's info popup, profile chooser, nickname entry, membership popup and some single
 * widgets on show as gallery samples. A row of the table pairs a view path, with an optional
 * variant after #, with a function that takes an Easel. Such a function writes the static state
 * the view needs, opens the view, and may then tap or type through easel.pilot until the wanted
 * popup is up. The helpers build on each other: the hub ones all go through OpenHub, the chooser
 * ones through TapInChooser. State such as UserControl::Me has to be set before the opening call,
 * because that call builds its content from it.
 */
#include "client/records/StoreRecords.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/CardControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/music/MusicControl.h"
#include "features/player/ChangeNicknameAssist.h"
#include "features/player/MembershipPopup.h"
#include "features/player/SpecialUserControl.h"
#include "features/player/hub/InfoAssist.h"
#include "features/player/hub/InfoRecordView.h"
#include "features/player/profile/ChangeProfileAssist.h"
#include "features/player/profile/ChangeProfileNewAssist.h"
#include "features/signin/LoginControl.h"
#include "features/signin/TolvanAccountControl.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

// Goes to both the profile chooser and the emblem path, so those samples show the same group.
constexpr int group = 11;

// Builds a ranking row for the current user in the server's row type, then converts it with
// Ranking::Of, so the info views get the same kind of entry a league list would hold.
Ptr<Ranking> OwnEntry() {
    LeagueWeeklyInfo::Ranking wire;
    // Assigning through User& copies just the user part of Me; the card, songs and scores that
    // belong to the row itself are filled in below.
    static_cast<User&>(wire) = *UserControl::Me;
    // Takes the last entry of the card map, which therefore must not be empty: std::prev of end()
    // has nothing to step back to.
    wire.leaderCard = New<LeaderCard>(LeaderCard{std::prev(CardControl::Map().end())->first, CardGrade::S, 3});
    // The iterator is advanced before it is read, so the first song is skipped and songs two to
    // five are used; the map needs at least five entries.
    auto song = MusicControl::Map().begin();
    for (size_t index = 0; index < 4; ++index) {
        wire.musicID[index] = (++song)->first;
        // Scores fall by 91,337 a song: 1,284,560, then 1,193,223, 1,101,886 and 1,010,549.
        wire.score[index] = 1'284'560 - 91'337 * int(index);
    }
    return Ranking::Of(New<LeagueWeeklyInfo::Ranking>(wire));
}

// League class, linked platform and account info are all written before the popup opens. The wait
// for "Basic" at the end lets callers tap or close up on parts of the hub straight away.
void OpenHub(Easel& easel, SNSPlatformType platform) {
    LeagueControl::LeagueClass = int(LeagueWeeklyClass::CLASS_G2);
    LoginControl::SetupAccount(AuthProvider::GUEST, platform, "", "", false);
    TolvanAccountControl::SetLoginInfo(
        TolvanAccountInfo{.user_id = "orrin", .email = "orrin@example.com", .enable_reward = 1});
    InfoAssist::Open(OwnEntry(), nullptr);
    easel.pilot.WaitFor("Basic");
}

void TapInHub(Easel& easel, SNSPlatformType platform, std::initializer_list<const char*> names) {
    OpenHub(easel, platform);
    for (const char* name : names) easel.pilot.Tap(name);
}

void CloseUpInHub(Easel& easel, std::string_view name) {
    OpenHub(easel, SNSPlatformType::NONE);
    easel.CloseUp(name);
}

void TapInChooser(Easel& easel, std::initializer_list<const char*> names) {
    // The chooser is opened from the callback of the profile image request, whose number is
    // ignored. An empty list of names leaves the chooser as it opened.
    UserControl::GetBuyProfileImage([](int) { ChangeProfileNewAssist::Open(group, true, nullptr); });
    for (const char* name : names) easel.pilot.Tap(name);
}

void TapAtFirstStart(Easel& easel, std::initializer_list<const char*> names) {
    // The tutorial step has to be back at 0 before the chooser is opened, since the same taps lead
    // to other views once the first start is over.
    UserControl::SetTutorialStepValue(0);
    TapInChooser(easel, names);
}

void TypeNickname(Easel& easel, const std::string& name) {
    ChangeNicknameAssist::Open(UserControl::Nickname(), nullptr);
    // The field is tapped first so that the typed text has an input to go to. Nothing is confirmed
    // here; a caller that wants the next popup taps Ok itself.
    easel.pilot.Tap("Inputs/Input");
    easel.pilot.Type(name);
}

using enum SNSPlatformType;

const Sample playerSamples[] = {
    {"Custom/Popup_Info", [](Easel& easel) { OpenHub(easel, NONE); }},
    {"Custom/Popup_Info#special, with the maker's account",
     [](Easel& easel) {
    // Me is changed before OpenHub because OwnEntry copies it into the ranking row; a later change
    // would miss that copy.
    UserControl::Me->specialUserCode = 1;
    UserControl::Me->nickname = "夜明けの翼で歌うハヤブサ";
    OpenHub(easel, TOLVAN_ACCOUNT);
}},
    {"Custom/Popup_Info#linked, without a league",
     [](Easel&) {
    // Goes round OpenHub, which would always pass a ranking entry; here the entry is null and only
    // the platform link is set up.
    LoginControl::SetupAccount(AuthProvider::GUEST, GOOGLE, "", "", false);
    InfoAssist::Open(nullptr, nullptr);
}},
    {"Custom/Popup_Info_Edit", [](Easel& easel) { TapInHub(easel, NONE, {"Basic/Edit"}); }},
    {"Custom/Popup_GoogleSignState_1Btn", [](Easel& easel) { TapInHub(easel, GOOGLE, {"Leave"}); }},
    {"Custom/Popup_FacebookSignState_1Btn", [](Easel& easel) { TapInHub(easel, FACEBOOK, {"Leave"}); }},
    {"Custom/Popup_AppleSignState_1Btn", [](Easel& easel) { TapInHub(easel, APPLE, {"Leave"}); }},
    {"Custom/Popup_GoogleSign_Out", [](Easel& easel) { TapInHub(easel, GOOGLE, {"Link"}); }},
    {"Custom/Popup_FacebookSign_Out", [](Easel& easel) { TapInHub(easel, FACEBOOK, {"Link"}); }},
    {"Custom/Popup_AppleSign_Out", [](Easel& easel) { TapInHub(easel, APPLE, {"Link"}); }},
    {"Custom/Popup_2Text_2Btn", [](Easel& easel) { TapInHub(easel, GOOGLE, {"Link", "Ok"}); }},

    {"System/Popup_Input_2Btn#nickname", [](Easel& easel) { TypeNickname(easel, "Orrin Vale"); }},
    {"System/Popup_Confirm_2Btn#nickname",
     [](Easel& easel) {
    TypeNickname(easel, "OrrinVale");
    easel.pilot.Tap("Ok");
}},

    {"Custom/Popup_Info_ChangeProfileNew", [](Easel& easel) { TapInChooser(easel, {}); }},
    {"Custom/Popup_Info_ChangeProfileNew#backdrops", [](Easel& easel) { TapAtFirstStart(easel, {"Artists/3"}); }},
    {"Custom/Popup_Profile_Equipment", [](Easel& easel) { TapInChooser(easel, {"Artists/3"}); }},
    {"Custom/Popup_Profile_Equipment#first start",
     [](Easel& easel) { TapAtFirstStart(easel, {"Artists/3", "Items/2"}); }},
    {"Custom/Popup_Profile_Purchase", [](Easel& easel) { TapInChooser(easel, {"Artists/4"}); }},
    {"Custom/Popup_Profile_Purchase_Complete", [](Easel& easel) { TapInChooser(easel, {"Artists/4", "Ok"}); }},
    {"Custom/Popup_Profile_Purchase_None", [](Easel& easel) { TapInChooser(easel, {"Artists/5"}); }},
    {"Custom/Popup_Info_ChangeProfile", [](Easel&) { ChangeProfileAssist::Open(1102, true, nullptr); }},

    {"Custom/Popup_Info_Membership",
     [](Easel&) {
    // Both rewards are added before OpenCurrent, which is given no reward of its own.
    UserControl::AddMembershipReward(New<MembershipReward>(MembershipReward{"5", "101", "7"}));
    UserControl::AddMembershipReward(New<MembershipReward>(MembershipReward{"3", "102", "30"}));
    MembershipPopup::OpenCurrent(nullptr);
}},

    {"Widgets/CardBookStatusView", [](Easel& easel) { CloseUpInHub(easel, "Popup_Info/Status"); }},
    {"Widgets/LeagueClassView", [](Easel& easel) { CloseUpInHub(easel, "Basic/League"); }},
    {"Widgets/SpecialUser",
     [](Easel& easel) {
    UserControl::Me->specialUserCode = 1;
    CloseUpInHub(easel, "Basic/Mark");
}},
    {"Widgets/EachArtist",
     [](Easel& easel) {
    TapInChooser(easel, {});
    easel.CloseUp("Heading");
}},
    {"Widgets/ChangeBgItem",
     [](Easel& easel) {
    TapAtFirstStart(easel, {"Artists/3", "Items/2"});
    easel.CloseUp("Popup_Profile_Equipment/Bg");
}},
    {"Widgets/InfoRecordView",
     [](Easel& easel) {
    auto& view = easel.Open<InfoRecordView>("Widgets/InfoRecordView");
    view.Refresh(view.ParamsOf(OwnEntry(), nullptr));
}},
    {"Widgets/Profile",
     [](Easel& easel) {
    auto& profile = easel.OpenCentred<Profile>("Widgets/Profile", 128, 128);
    profile.UpdateFace(ViewControl::ToProfilePath(UserControl::ProfileCode()));
    profile.UpdateProfileName(UserControl::Nickname());
}},
    {"Widgets/Emblem",
     [](Easel& easel) {
    easel.OpenCentred<Emblem>("Widgets/Emblem", 96, 96).UpdateEmblem(ViewControl::ToEmblemPath(group));
}},
    {"Widgets/NickName",
     [](Easel& easel) {
    easel.OpenCentred<NickName>("Widgets/NickName", 160, 32)
        .SetNickName(SpecialUserControl::GetNickNameParam("Orrin", 2));
}},
};

}

}
