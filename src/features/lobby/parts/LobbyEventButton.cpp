#include "features/lobby/parts/LobbyEventButton.h"

#include "data/TimeControl.h"
#include "data/URLsControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LobbyEventButton> lobbyEventButton{"LobbyEventButton"};

void LobbyEventButton::Refresh(STATE state, const std::string& text,
                               const std::vector<Ptr<DownloadPath>>& emblemPathList, DateTime endTime) {
    const bool isOpen = state != STATE::Closed;
    State = state;
    endTime_ = endTime;
    lastTime_ = TimeControl::CurrentTime();
    isWatching_ = isOpen && lastTime_ <= endTime;

    button->interactable = isOpen;
    mark->SetActive(state == STATE::New);
    closed->Object().SetActive(!isOpen);
    running->SetActive(isOpen);
    (isOpen ? title : closed)->text = text;
    if (isOpen) timeLeft->CountDownTo(endTime);

    icon->SetActive(emblemPathList.empty());
    emblemList.Fill(emblemPathList,
                    [](RawImage& emblem, const Ptr<DownloadPath>& path) { URLsControl::SetCdnTexture(emblem, path); });
    ShowEmblem(0);
}

void LobbyEventButton::ShowEmblem(size_t index) {
    currentEmblemIndex_ = index;
    lastEmblemTime_ = TimeControl::CurrentTime();
    for (size_t one = 0; one < emblemList.size(); ++one) emblemList.ObjectAt(one).SetActive(one == index);
}

void LobbyEventButton::OnUpdate() {
    constexpr double emblemSeconds = 2;
    if (!isWatching_) return;
    const DateTime now = TimeControl::CurrentTime();
    if (now > endTime_ || now.DayNumber() != lastTime_.DayNumber()) {
        isWatching_ = false;
        DoEvent(now > endTime_ ? EVENT::Refresh : EVENT::Reset);
    } else if (!emblemList.empty() && (now - lastEmblemTime_).TotalSeconds() > emblemSeconds) {
        ShowEmblem((currentEmblemIndex_ + 1) % emblemList.size());
    }
}

}
