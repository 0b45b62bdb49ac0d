#include "features/store/gifts/StoreSendAssist.h"

#include "app/view/InputControl.h"
#include "client/Client.h"
#include "client/records/PlayerRecords.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/WordFilterControl.h"
#include "features/player/UserControl.h"
#include "features/signin/SignInTuning.h"
#include "features/store/Checkout.h"
#include "features/store/gifts/StoreSendPopup.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Utf.h"
#include "world/schema/ForbiddenWords.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

constexpr int nicknameField = 0, messageField = 1, longestMessage = 50;

bool IsNickname(const std::string& name) {
    const int length = int(Utf::Length16(name));
    return length >= std::max<int>(1, SignInTuning::NicknameMinLength) && length <= SignInTuning::NicknameMaxLength &&
           name.find(' ') == name.npos;
}

void EnableOk(InputPopup& popup, const std::string&) {
    popup.btnOk.SetInteractable(IsNickname(popup.InputString(nicknameField)) &&
                                !popup.InputString(messageField).empty());
}

void MaskWords(InputPopup& popup, const std::string& text) {
    std::string masked = text;
    for (const std::string& word : WordFilterControl::Words()) masked = MaskWord(masked, word);
    if (masked != text) popup.SetInputString(messageField, masked);
    EnableOk(popup, masked);
}

std::string NameOf(const StoreGift& gift) {
    constexpr int texts[]{10700119, 10700125, 10700134};
    return FormatOrLog(LocaleControl::GetString(texts[int(gift.type)]), Format("{0:N0}", gift.quantity));
}

InputPopup::TextCallback Filtering(int field) {
    return [field](InputPopup& popup, const std::string& text) {
        popup.SetInputString(field, InputControl::Filtering(text));
    };
}

}

void StoreSendAssist::Begin(const StoreGift& gift) {
    gift_ = gift;
    if (UserControl::Diamond() < gift.price)
        return void(Own(ViewControl::OpenDiamondShortagePopup(Answer([this] { Complete(true); }))));
    auto params = PopupTexts{.icon = 61701001, .title = 61702001, .ok = 61704001}.ToParams<StoreSendPopup::Params>();
    params.productPath = gift.productPath;
    params.packPath = gift.packPath;
    params.goods = NameOf(gift);
    params.price = gift.price;
    params.isAutoDisableIfEmpty = true;
    params.defaultInputValues = {
        {.characterLimit = SignInTuning::NicknameMaxLength, .placeHolder = LocaleControl::GetString(61703002)},
        {.characterLimit = longestMessage, .placeHolder = LocaleControl::GetString(61703004)}};
    params.updateCallback = {&EnableOk, &MaskWords};
    params.endEditCallback = {Filtering(nicknameField), Filtering(messageField)};
    params.tryConfirmCallback = [find = Answer(&StoreSendAssist::FindRecipient)](InputPopup&) {
        find();
        return false;
    };
    params.onSendClicked = Answer(&StoreSendAssist::Send);
    popup_ = OpenPopup<StoreSendPopup>("Custom/Popup_Store_Send", params, &StoreSendAssist::Finish);
}

void StoreSendAssist::FindRecipient() {
    const std::string name = popup_->InputString(nicknameField);
    if (name == UserControl::Nickname()) return OpenRefusal(LocaleControl::GetString(61803002), Answer([] {}));
    if (otherUser_ && otherUser_->nickname == name) return OnFound(ResponseCode::OK, otherUser_);
    Hide(popup_);
    ShowLoading();
    UserControl::GetUserInfo(name, Answer(&StoreSendAssist::OnFound));
}

void StoreSendAssist::OnFound(int code, const Ptr<User>& user) {
    otherUser_ = code == ResponseCode::OK ? user : nullptr;
    if (!otherUser_) return OpenRefusal(LocaleControl::GetString(61803001), Answer([] {}));
    popup_->RefreshConfirm(ViewControl::ToProfilePath(otherUser_->profileCode.value_or(-1)), otherUser_->nickname,
                           popup_->InputString(messageField));
}

void StoreSendAssist::Send() {
    constexpr std::array senders{&StoreControl::SendGiftRhythmPoint, &StoreControl::SendGiftHeadPhone,
                                 &StoreControl::SendGiftCardPack};
    Hide(popup_);
    ShowLoading();
    senders.at(size_t(gift_.type))(gift_.code, gift_.price, otherUser_->objectID, popup_->InputString(messageField),
                                   Answer(&StoreSendAssist::OnSent));
}

void StoreSendAssist::OnSent(int code) {
    if (code == ResponseCode::OK) return ShowResult();
    const auto finish = Answer(&StoreSendAssist::Finish);
    if (code == ResponseCode::NOT_ENOUGH_DIAMOND)
        return OpenRefusal(FormatOrLog(LocaleControl::GetString(64103001), Format("{0:N0}", int(Client::diamondPaid)),
                                       Format("{0:N0}", int(Client::diamondFree))),
                           finish);
    Hide(popup_);
    Own(code == ResponseCode::NOT_AVAILABLE_PRODUCT ? ViewControl::OpenDisableSendGift(finish)
                                                    : Checkout::OpenBuyResultPopup(code, finish));
}

void StoreSendAssist::ShowResult() {
    Checkout::TrackSpending(Checkout::InDiamonds(gift_.price).front(), Checkout::OccasionOf(gift_.eventCode),
                            "gift_" + gift_.analyticsData);
    popup_->RefreshResult(
        FormatOrLog(LocaleControl::GetString(62003001), UserControl::Nickname(), otherUser_->nickname, NameOf(gift_)),
        popup_->InputString(messageField));
}

void StoreSendAssist::OpenRefusal(const std::string& message, Delegate<void()> closed) {
    Popup::Params params = PopupTexts{.icon = 61801001, .title = 61802001, .ok = 61804001}.ToParams();
    params.message = message;
    Hide(popup_);
    Own(ViewControl::OpenNoticePopup(params, [closed](bool) { closed(); }));
}

}
