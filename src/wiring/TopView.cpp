#include "wiring/TopView.h"

#include "app/view/overlays/Wait.h"
#include "foundation/text/StringExtension.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<TopView> topView{
    "TopView",
    {
        {"OnButton", &TopView::OnButton},
        {"OnMore", &TopView::OnMore},
        {"OnMenuEntry", &TopView::OnMenuEntry},
    },
};

namespace {

constexpr int mostHeadphones = 99'999;
constexpr int ANIM_COUNT = 0, ANIM_MINUS = 1;

/// Plays the clip with touches held back. It goes on also when the bar has been put to sleep meanwhile.
void PlayLocked(const Ref<AnimationClips>& clips, int index, Delegate<void()> then) {
    constexpr float forEver = 100'000'000;
    clips->Play(index);
    const Wait::Handle wait = Wait::ActiveWithProgress(forEver, true, [clips, then](const Wait::Handle& self) {
        if (clips && clips->IsPlaying()) return;
        Wait::Stop(self);
        then();
    });
    if (!wait) then();
}

}

void FromText(std::string_view text, TopView::EVENT& event) {
    event = TopView::EVENT(OneOf(text, {"Info", "Diamond", "RhythmPoint", "Headphone", "Special", "RefreshAll",
                                        "Membership", "RecieveFreeArenaCoin", "HeadphoneSwitch", "TolvanCoinSwitch",
                                        "More", "Help", "Attendance", "UpdateNotice", "Edit", "Message", "Cancel"}));
}

void TopView::OnBuild() {
    AddView("Profile", *profile);
    Hide();  // until a scene wants it
}

void TopView::Show() {
    Active();
    Refresh();
}

void TopView::RefreshProfile(const Ptr<DownloadPath>& path) {
    if (IsActivate() && std::exchange(pathProfile_, path) != path) profile->UpdateFace(path);
}

void TopView::RefreshNickname(const NickName::Params& params) {
    if (IsActivate()) nickNameInfo->SetNickName(params);
}

void TopView::RefreshLeague(int index, const std::string& name) {
    if (!IsActivate()) return;
    leagueClass->Object().SetActive(!name.empty());
    leagueClass->SetIndex(index);
    leagueClass->SetUseLight(false);
    leagueClass->className->text = name;
}

void TopView::ShowCount(Text& counter, int value, int maxValue) {
    if (IsActivate()) counter.text = StringExtension::ToCommaSeparatedStringI(std::min(value, maxValue));
}

void TopView::RefreshHeadphone(int value, bool isRemaining) {
    if (!IsActivate()) return;
    ShowCount(*headphone, value, mostHeadphones);
    remainingTimeBase->SetActive(isRemaining);
    maxBase->SetActive(!isRemaining);
}

void TopView::RefreshRemainingTime(DateTime time) {
    if (IsActivate()) remainingTime->text = Format("{0:D2}:{1:D2}", time.Minute(), time.Second());
}

void TopView::SetMoreButton(const Labels& labels) {
    helpText->text = labels.help;
    attendanceText->text = labels.attendance;
    noticeText->text = labels.notice;
    settingText->text = labels.setting;
    messageText->text = labels.message;
    max->text = labels.max;
}

void TopView::PlayConsumeTicket(int count, int minus, Delegate<void()> callback) {
    PlayLocked(headphoneAnim, ANIM_COUNT, {this, [this, count, minus, callback] {
        minusText->text = "-" + std::to_string(minus);
        headphone->text = StringExtension::ToCommaSeparatedStringI(std::min(count, mostHeadphones) - minus);
        PlayLocked(headphoneAnim, ANIM_MINUS, callback);
    }});
}

void TopView::OnMore() {
    isOpened_ = !isOpened_;
    DoEvent(EVENT::More);
}

void TopView::OnMenuEntry(EVENT event) {
    SetCancelArea(false);
    DoEvent(event);
}

void TopView::SetCancelArea(bool isActive) {
    isOpened_ &= isActive;
    cancelArea->SetActive(isActive);
    openedArea->SetActive(isOpened_);
}

}
