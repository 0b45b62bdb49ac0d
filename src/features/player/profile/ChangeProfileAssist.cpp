#include "features/player/profile/ChangeProfileAssist.h"

#include "data/AssetControl.h"
#include "features/player/UserControl.h"
#include "features/player/profile/ChangeProfilePopup.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void ChangeProfileAssist::Prepare(int16_t code, bool isCancellable) {
    prevArtistCode_ = code;
    isCancellable_ = isCancellable;
    for (const auto& [_, artist] : ArtistControl::Map()) {
        if (!artist->IsProfileImage()) continue;
        artists_.push_back(artist);
        pictures_.push_back(artist->ProfileImagePath());
    }
    LoadPictures(pictures_, &ChangeProfileAssist::OpenChooser);
}

void ChangeProfileAssist::OpenChooser() {
    auto params =
        PopupTexts{.icon = 40501001, .title = 40504004, .message = 40503001, .ok = 40504001, .cancel = 40504002}
            .ToParams<ChangeProfilePopup::Params>();
    params.useBtnX = params.isCancellable = isCancellable_;
    params.backBtnLock = !isCancellable_;
    params.pictures = pictures_;
    const auto current = std::ranges::find(artists_, prevArtistCode_, &ArtistControl::Data::Code);
    params.selectedIndex = current == artists_.end() ? -1 : int(current - artists_.begin());
    OpenPopup("Custom/Popup_Info_ChangeProfile", params, &ChangeProfileAssist::RequestChangeProfile);
}

void ChangeProfileAssist::RequestChangeProfile(const Ref<ChangeProfilePopup>& popup, const Popup::Result& result) {
    if (!result.isOk) return Complete(false, prevArtistCode_);
    chosen_ = artists_.at(size_t(popup->SelectedIndex()));
    ShowLoading();
    UserControl::ChangeProfileImage(chosen_, Answer(&ChangeProfileAssist::OnChanged));
}

void ChangeProfileAssist::OnChanged(int code) {
    const bool isChanged = code == ResponseCode::OK;
    Complete(isChanged, isChanged ? chosen_->Code() : prevArtistCode_);
}

}
