#include "features/cards/themes/ThemeExchangeAssist.h"

#include "features/cards/InventoryControl.h"
#include "features/cards/ListedTexts.h"
#include "features/cards/themes/ThemeExchangePopup.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "features/store/StoreAssist.h"
#include "native/SoundFx.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

// Rows of the table of popups.
constexpr int exchangePopup = 0, noOtherTheme = 1, noChanger = 2, noGroup = 3, specialTheme = 4, nothingToDraw = 8;

bool CanBeDrawn(const Ptr<CardEntry>& card) { return card->Theme && card->Theme->ThemePercentage() > 0; }

}

void ThemeExchangeAssist::Begin(const Ptr<CardItem>& card) {
    targetCardItem_ = card;
    const CardEntry& entry = *card->Card;
    const auto others = CardControl::FindAll([&](const CardEntry& other) {
        return other.ArtistCode() == entry.ArtistCode() && other.ThemeCode() != entry.ThemeCode();
    });
    if (UserControl::ThemeChanger() < 1) return OfferStore();
    if (others.empty()) return Tell(noOtherTheme);
    if (std::ranges::none_of(others, CanBeDrawn)) return Tell(nothingToDraw);
    if (card->IsUnAvailableCard()) return Tell(noGroup);
    if (!entry.ThemeType || entry.ThemeType->Code() == 0) return OnConfirmed(true);
    Own(ViewControl::OpenLocalePopup(specialTheme, Answer(&ThemeExchangeAssist::OnConfirmed)));
}

void ThemeExchangeAssist::OnConfirmed(bool isOk) {
    if (!isOk) return Complete(nullptr);
    auto params = ListedQuestion<ThemeExchangePopup::Params>(exchangePopup);
    params.btnExchangeText = LocaleControl::GetString(exchangePopup, LocaleType::Button, 2);
    params.cardParam = ViewData::GetLargeCardViewData(targetCardItem_, nullptr);
    params.onExchange = Answer(&ThemeExchangeAssist::Exchange);
    popup_ = OpenPopup<ThemeExchangePopup>("Custom/Popup_Theme_Exchange", params, &ThemeExchangeAssist::OnPopupClosed);
}

void ThemeExchangeAssist::Exchange() {
    ShowLoading();
    InventoryControl::ThemeExchange(targetCardItem_, Answer(&ThemeExchangeAssist::OnExchanged));
}

void ThemeExchangeAssist::OnExchanged(int code, const Ptr<CardItem>& card) {
    if (code == ResponseCode::NO_MORE_THEME) return Tell(noOtherTheme);
    if (code == ResponseCode::NOT_ENOUGH_THEME_CHANGER) return OfferStore();
    if (code != ResponseCode::OK) return;
    targetCardItem_ = card;
    SoundFx::Play(AssetSounds::SOUND_CHANGE_THEME);
    popup_->RefreshCard(ViewData::GetLargeCardViewData(card, nullptr), card->Card->ThemeName());
}

void ThemeExchangeAssist::OnPopupClosed(bool isOk) {
    const auto end = Answer([this] { Complete(targetCardItem_); });
    if (isOk) ViewControl::OpenCardBookGradeupPopup(end, true);
    else end();
}

void ThemeExchangeAssist::Tell(int notice) {
    if (popup_) HideUntilShown(popup_);
    Own(ViewControl::OpenLocalePopup(notice, Answer(&ThemeExchangeAssist::OnNoticeClosed)));
}

void ThemeExchangeAssist::OfferStore() {
    if (popup_) HideUntilShown(popup_);
    Popup::Params params = ListedQuestion(noChanger);
    std::swap(params.btnOkText, params.btnCancelText);  // this row has its OK first
    OpenPopup("System/Popup_Notice_2Btn", params, &ThemeExchangeAssist::OnStoreAnswered);
}

void ThemeExchangeAssist::OnStoreAnswered(bool isOk) {
    if (isOk) StoreAssist::OpenFor(PaymentCategory::THEME_CHANGER, Answer(&ThemeExchangeAssist::OnNoticeClosed));
    else if (popup_) Show(popup_);
    else Complete(nullptr);
}

void ThemeExchangeAssist::OnNoticeClosed() {
    if (popup_) Show(popup_);
    else Complete(targetCardItem_);
}

}
