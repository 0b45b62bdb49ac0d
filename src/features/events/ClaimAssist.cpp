#include "features/events/ClaimAssist.h"

#include "features/cardbook/CardBookControl.h"
#include "features/goods/ProvideControl.h"
#include "features/lobby/EventBannersAssist.h"
#include "features/services/TrackingBusinessControl.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void ClaimAssist::Ask(Ref<Popup> host, Request request, std::string place) {
    host_ = std::move(host);
    place_ = std::move(place);
    ShowLoading();
    request(Answer(&ClaimAssist::OnReply));
}

void ClaimAssist::OnReply(int code, Rewards rewards) {
    constexpr int missionIsGone = 6058;
    code_ = code;
    rewards_ = ProvideControl::CreateList(rewards);
    if (code == ResponseCode::NOT_EXISTS_MISSION) {
        if (host_) Hide(host_);
        Own(ViewControl::OpenLocalePopup(missionIsGone, Answer(&ClaimAssist::End)));
    } else if (code != ResponseCode::OK || rewards_.empty()) {
        End();
    } else {
        if (!place_.empty()) TrackingBusinessControl::SendProvideList(rewards_, "", place_);
        ShowLoading();
        CardBookControl::RegistWithProvideList(rewards_, Answer(&ClaimAssist::ShowRewards));
    }
}

void ClaimAssist::ShowRewards() {
    constexpr PopupTexts texts{.icon = 30121001, .title = 30122001, .message = 15, .ok = 30124001};
    if (host_) Hide(host_);
    ProvideControl::Grant(rewards_, ProvideControl::Param::Of(texts), Answer(&ClaimAssist::End));
}

void LeaveForLink(const std::string& link, const UriExecuteControl::ResultCallback& callback) {
    EventBannersAssist::CloseOthers();
    UriExecuteControl::OpenUri(link, false, callback);
}

}
