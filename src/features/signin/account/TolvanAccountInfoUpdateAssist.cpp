#include "features/signin/account/TolvanAccountInfoUpdateAssist.h"

#include "features/signin/LoginControl.h"
#include "features/signin/TolvanAccountControl.h"
#include "features/signin/popups/TolvanAccountPopups.h"

namespace kestrava {

void TolvanAccountInfoUpdateAssist::Ask() {
    using Details = TolvanAccountInfoUpdatePopup;
    constexpr PopupTexts texts{.title = 114004366, .message = 114004367, .ok = 21600000, .cancel = 114004349};
    auto params = texts.ToParams<Details::Params>();
    params.useBtnX = false;
    params.initYearValue = TolvanAccountControl::GetYear();
    params.initGenderValue = TolvanAccountControl::ConvertGender(TolvanAccountControl::GetGender());
    params.initToggleValue = TolvanAccountControl::GetMailing();
    popup_ = OpenPopup<Details>("Custom/Popup_TolvanAccountInfoUpdate", params, &TolvanAccountInfoUpdateAssist::Save);
    if (popup_)
        popup_->BindEvent(Details::EVENT::PASSWORD_RESIGN, Answer(&TolvanAccountInfoUpdateAssist::RequestNewPassword));
}

void TolvanAccountInfoUpdateAssist::RequestNewPassword() {
    HideUntilShown(popup_);
    TolvanAccountControl::FindPassword(TolvanAccountControl::GetEmail(), false,
                                       Answer(&TolvanAccountInfoUpdateAssist::OnPasswordMailed));
}

void TolvanAccountInfoUpdateAssist::OnPasswordMailed(bool isSent) {
    constexpr int mailed = 1035, notMailed = 1036;
    const auto comeBack = Answer([this] { Show(popup_); });
    Own(isSent ? ViewControl::OpenNoticePopup(MailNotice(mailed, TolvanAccountControl::GetEmail()), comeBack)
               : ViewControl::OpenLocalePopup(notMailed, comeBack));
}

void TolvanAccountInfoUpdateAssist::Save(bool isOk) {
    using Known = TolvanAccountControl;
    if (!isOk) return Complete();
    const std::string year = popup_->Picked(TolvanDetailsPopup::YEAR);
    const int gender = Known::ConvertGender(popup_->Picked(TolvanDetailsPopup::GENDER));
    const bool mailing = popup_->emailReceivedCheck->IsOn();
    if (year == Known::GetYear() && gender == Known::GetGender() && mailing == Known::GetMailing()) return Complete();
    Known::UpdateInfo(LoginControl::LoginAccessToken(), year, gender, mailing,
                      Answer(&TolvanAccountInfoUpdateAssist::OnSaved));
}

void TolvanAccountInfoUpdateAssist::OnSaved(bool isSaved) {
    constexpr int detailsSaved = 1026;
    if (isSaved) Own(ViewControl::OpenLocalePopup(detailsSaved, Answer([this] { Complete(); })));
    else Complete();
}

}
