#include "features/goods/ProvideAssist.h"

#include "app/frame/SceneControl.h"
#include "app/view/popups/InstallAssist.h"
#include "client/Client.h"
#include "client/records/PlayerRecords.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cards/tickets/Ticket.h"
#include "features/events/StarPassControl.h"
#include "features/goods/ads/ADAssist.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/LeagueRewardControls.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/goods/LiveThemeCardGetPopup.h"
#include "features/stage/GameControl.h"
#include "foundation/BusKeys.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using Shown = RewardPopup::TYPE;

constexpr int soundText = 181417027, livePhotoText = 181417028;
constexpr int useInStore = 631610031, useAtCards = 631610032, useAfterLeague = 631610033;

template <class T>
T TakeFirst(std::vector<T>& sheet) {
    T first = std::move(sheet.front());
    sheet.erase(sheet.begin());
    return first;
}

/// For whoever is not offered to use it at once.
RewardPopup::Params WithPlace(RewardPopup::Params params, int place) {
    if (!params.isStore) params.message += (params.message.empty() ? "" : "\n") + LocaleControl::GetString(place);
    return params;
}

RewardPopup::Bonus BonusLine(int text, int points) { return {LocaleControl::GetString(text), points > 0, points}; }

RewardPopup::Bonus LeagueLine(int points) {
    RewardPopup::Bonus line{.isValid = points > 0, .bonus = points, .leagueClass = int16_t(LeagueControl::LeagueClass)};
    if (const auto league = LeagueWeeklyRewardControl::FindClass(LeagueControl::LeagueClass)) {
        line.text = league->BonusText();
        line.classColor = Color::Of(league->ClassColor());
    }
    return line;
}

/// Sounds or live photos, by the cards that they belong to. It empties the sheet.
std::vector<RewardPopup::LiveThemeItem> TakeLiveItems(std::vector<int16_t>& sheet, Ptr<LiveThemeCardEntry> (*find)(int),
                                                      int text) {
    std::vector<RewardPopup::LiveThemeItem> items;
    for (const int16_t code : std::exchange(sheet, {}))
        if (const Ptr<LiveThemeCardEntry> card = find(code); card && card->ArtistData && card->LiveTheme)
            items.push_back({card->ArtistData->Name(),
                             FormatOrLog(LocaleControl::GetString(text), card->LiveTheme->LocaleName()),
                             text == livePhotoText ? card->LiveThemeImageSmall : nullptr});
    return items;
}

}

RewardPopup::Params ProvideAssist::ParamsFor(RewardPopup::TYPE type, int value) const {
    RewardPopup::Params params;
    params.icon = Info().icon;
    params.title = Info().title;
    if (value > 0) params.message = Info().message;  // what is not counted speaks for itself
    params.btnOkText = Info().btnOkText;
    params.isStore = Info().isStore;
    params.type = type;
    params.value = value;
    return params;
}

RewardPopup::Params ProvideAssist::UsableParams(RewardPopup::TYPE type, int value,
                                                void (ProvideAssist::*use)(const Ref<Popup>&)) {
    RewardPopup::Params params = ParamsFor(type, value);
    params.btnCancelText = LocaleControl::GetString(21700003);
    params.btnUseText = LocaleControl::GetString(21700013);
    params.callbackClickedUse = Answer(use);
    return params;
}

void ProvideAssist::OpenReward(RewardPopup::Params params, void (ProvideAssist::*then)()) {
    OpenPopup(RewardPopup::layout, std::move(params), then);
}

void ProvideAssist::OpenCounted(RewardPopup::Params params) {
    if (params.value < 1) NextKind();
    else OpenReward(std::move(params));
}

void ProvideAssist::OpenNotice(int text, int count) {
    if (count < 1) return NextKind();
    Popup::Params params = ParamsFor({});
    params.message = FormatOrLog(LocaleControl::GetString(text), count);
    OpenPopup("System/Popup_Notice_1Btn", params, &ProvideAssist::NextKind);
}

void ProvideAssist::OpenUnlock() {
    RewardPopup::Params params = ParamsFor(Shown::Unlock);
    params.stageDifficult = GameControl::SelectedDifficult();
    params.itemName = GameControl::UnlockMission::Opens(params.stageDifficult);
    OpenReward(std::move(params));
}

void ProvideAssist::OpenHeadphone() {
    OpenCounted(ParamsFor(Shown::Headphone, Totals().PaidHeadphone + Totals().FreeHeadphone));
}
void ProvideAssist::OpenTolvanCoin() {
    OpenCounted(ParamsFor(Shown::TolanCoin, Totals().PaidTolvanCoin + Totals().FreeTolvanCoin));
}
void ProvideAssist::OpenJumpUpTicket() {
    RewardPopup::Params params = ParamsFor(Shown::JumpUpTicket, Totals().JumpUpTicketCount);
    params.isStore = false;  // it cannot be used there either
    OpenCounted(WithPlace(std::move(params), useAfterLeague));
}
void ProvideAssist::OpenNicknameChanger() { OpenNotice(70603001, Totals().NicknameChanger); }
void ProvideAssist::OpenCardInventoryExpand() { OpenNotice(36013214, Totals().CardInventoryExpand); }

void ProvideAssist::OpenDiamond() {
    RewardPopup::Params params = ParamsFor(Shown::Diamond, Totals().PaidDiamond + Totals().FreeDiamond);
    params.showAd = grant_->tag == "adminReward" && ADControl::IsEnabled(ADType::Offerwall);
    params.adText = LocaleControl::GetString(21700223);
    params.callbackClickedAd = Answer([this] { grant_->isUsing = true; });
    OpenCounted(std::move(params));
}

void ProvideAssist::OpenRhythmPoint() {
    const Provide& totals = Totals();
    RewardPopup::Params params = ParamsFor(Shown::RhythmPoint, totals.PaidRhythmPoint + totals.FreeRhythmPoint);
    params.burningTime = BonusLine(100703017, totals.BurningTimeBonusRhythmPoint);
    params.comeback = BonusLine(100703020, totals.ComebackBonusRhythmPoint);
    params.leagueBonus = LeagueLine(totals.LeagueBonusRhythmPoint);
    params.showAd = Info().showAd && ADControl::IsEnabled(ADType::Reward);
    params.callbackClickedAd = Answer(&ProvideAssist::WatchForMore);
    OpenCounted(std::move(params));
}

void ProvideAssist::WatchForMore(const Ref<Popup>& popup) {
    constexpr int AD_REWARD_MSG = 17;
    Hide(popup);
    ADAssist::Open(ADType::Reward, AD_REWARD_MSG, Answer([this, popup](bool isWatched) {
        if (!isWatched || !popup) return;
        grant_->isUsing = true;
        popup->OnOk();
    }));
}

void ProvideAssist::OpenThemeChanger() {
    const int count = Totals().ThemeChanger;
    OpenCounted(WithPlace(UsableParams(Shown::ThemeChanger, count, &ProvideAssist::UseInInventory), useAtCards));
}

void ProvideAssist::UseInInventory(const Ref<Popup>&) {
    grant_->isUsing = true;
    const Delegate<void()> closeAll = Answer([] { Popup::CloseAll(false); });
    if (SceneControl::SceneId == SCENE_TYPE::Inventory) return closeAll();
    ShowLoading();
    SceneControl::OpenScene(SCENE_TYPE::Inventory, closeAll);
}

void ProvideAssist::OpenSelectCards() {
    static constexpr int lastCode = 4;
    auto& sheet = Totals().SelectCardSheet;
    std::erase_if(sheet, [](const Ptr<ConsumableItemCount>& ticket) {
        return ticket->code < 0 || ticket->code > lastCode || ticket->count < 1;
    });
    if (sheet.empty()) return NextKind();
    const Ptr<ConsumableItemCount> ticket = TakeFirst(sheet);
    RewardPopup::Params params = UsableParams(Shown::SelectCard, int(ticket->count), &ProvideAssist::UseTicket);
    const Ticket kind{ticket->paymentCategory, ticket->code};
    if (UserControl::FindSelectCardCount(kind.paymentType, kind.selectCardCode) < kind.UsedCount())
        params.isStore = false;  // without the offer to use it: a choice takes several
    if (const auto row = kind.Row()) {
        params.itemPath = row->ProductImagePath;
        params.itemName = row->Name();
    }
    const bool isUsedNext = Client::selectCardCode >= 0;  // a message's ticket, taken by itself
    OpenReward(isUsedNext ? params : WithPlace(params, useInStore), &ProvideAssist::OpenSelectCards);
}

void ProvideAssist::UseTicket(const Ref<Popup>& popup) {
    grant_->isUsing = true;
    popup->OnOk();
}

void ProvideAssist::OpenMaterialCard() {
    if (Totals().MaterialCardSheet.empty()) return NextKind();
    const MaterialCardRaw kind = TakeFirst(Totals().MaterialCardSheet);
    const MaterialCardInfo& info = Totals().MaterialCardInfoSheet.at(kind.code);
    const std::string& name = kind.MaterialCardRawProductName;
    TrackingControl::TrackEvent("08_connecting", "CardPackOpen", {name}, {{"total_value", 1}, {name, 1}});
    RewardPopup::Params params = UsableParams(Shown::MaterialCard, info.count, &ProvideAssist::UseInInventory);
    params.itemPath = info.path;
    OpenReward(WithPlace(params, useAtCards), &ProvideAssist::OpenMaterialCard);
}

void ProvideAssist::OpenProfile() {
    if (Totals().ProfileSheet.empty()) return NextKind();
    RewardPopup::Params params = ParamsFor(Shown::Profile);
    params.profileMsg = LocaleControl::GetString(70001001);
    for (const Ptr<ProfileContext>& profile : TakeFirst(Totals().ProfileSheet))
        AssetControl::AddPathSafe(params.profileList, ViewControl::ToProfilePath(profile->profileCode));
    if (params.profileList.empty()) return OpenProfile();
    ShowLoading();
    AssetControl::PreloadTexture(params.profileList,
                                 Answer([this, params] { OpenReward(params, &ProvideAssist::OpenProfile); }));
}

void ProvideAssist::OpenLiveThemeCard() {
    if (Totals().LiveThemeCardSheet.empty()) return NextKind();
    const Ptr<LiveThemeCardContext> card = TakeFirst(Totals().LiveThemeCardSheet);
    const Ptr<ThemeCardItem> seat = LiveThemeControl::FindSeat(card->code);
    if (!seat) {
        Log::Warning(Format("the tables have no live card {0}", card->code));
        return OpenLiveThemeCard();
    }
    LiveThemeControl::AddLiveThemeCard(seat, card->objectID);
    LiveThemeCardGetPopup::Params params;
    params.title = Info().title;
    params.btnOkText = Info().btnOkText;
    params.cardParam = ViewData::GetLargeLiveThemeViewData(*seat);
    AssetControl::PathList paths;
    for (const auto& path : {params.cardParam.photoPath, params.cardParam.signaturePath})
        AssetControl::AddPathSafe(paths, path);
    ShowLoading();
    AssetControl::PreloadTexture(paths, Answer([this, params] {
        if (!params.cardParam.backgroundViedeoPath.empty()) ShowLoading();  // the popup ends it when its film is ready
        OpenPopup("Custom/Popup_LiveThemeCard_Get", params, &ProvideAssist::OpenLiveThemeCard);
    }));
}

void ProvideAssist::OpenSound() {
    RewardPopup::Params params = ParamsFor(Shown::Sound);
    params.soundList = TakeLiveItems(Totals().SoundSheet, LiveThemeCardDataControl::FindAsSoundID, soundText);
    if (params.soundList.empty()) NextKind();
    else OpenReward(std::move(params));
}

void ProvideAssist::OpenVideo() {
    RewardPopup::Params params = ParamsFor(Shown::Video);
    params.videoList = TakeLiveItems(Totals().VideoSheet, LiveThemeCardDataControl::FindAsVideoID, livePhotoText);
    if (params.videoList.empty()) return NextKind();
    ShowLoading();
    AssetControl::PreloadTexture({params.videoList.front().cardPath}, Answer([this, params] { OpenReward(params); }));
}

void ProvideAssist::OpenMyLobbyBgItem() {
    RewardPopup::Params params = ParamsFor(Shown::MyLobby);
    params.myLobbyData = MyLobbyControl::FindBgStoreDataFromBgCode(Totals().MyLobbyCode);
    if (params.myLobbyData) OpenReward(std::move(params));
    else NextKind();
}

void ProvideAssist::OpenTierPoint() {
    if (Totals().TierPoint < 1) return NextKind();
    auto params = PopupTexts{.icon = 181450025, .title = 181450026, .ok = 181450028}.ToParams<RewardPopup::Params>();
    params.type = Shown::TierPoint;
    params.starPassUpCountTier = FormatOrLog(LocaleControl::GetString(181450027), Totals().TierPoint);
    OpenReward(std::move(params), &ProvideAssist::OpenTierReward);
}

void ProvideAssist::OpenTierReward() {
    const auto& pass = StarPassControl::DisplayData;
    if (!pass || pass->CurrentStarPassTier() <= Totals().PrevTierLevel) return NextKind();
    const std::string tier = std::to_string(pass->CurrentStarPassTier());
    ViewControl::StarPassTierBuyReward(tier, tier, Answer(&ProvideAssist::NextKind));
}

void ProvideAssist::OpenArtistPack() {
    auto& sheet = Totals().ArtistPackSheet;
    std::erase_if(sheet, [](const auto& packs) { return packs.empty(); });
    if (Totals().IsArtistPackPackage || sheet.empty()) return NextKind();
    RewardPopup::Params params = UsableParams(Shown::ArtistPack, 1, &ProvideAssist::UseArtistPack);
    params.btnCancelText = Info().btnOkText;
    params.btnUseText = LocaleControl::GetString(181500001);
    params.artistPackCode = TakeFirst(sheet.front())->artistPackCode;
    params.artistStoreData = ArtistStoreDataControl::ArtistCodeFindData(params.artistPackCode);
    OpenReward(std::move(params), &ProvideAssist::OpenArtistPack);
}

// The grant waits for it, so that its caller hears once, when the screen is its own again.
void ProvideAssist::UseArtistPack(const Ref<Popup>& popup) {
    const int16_t code = popup->GetParam<RewardPopup::Params>().artistPackCode;
    Discard(popup);
    InstallArtistPackAssist::Open(code, Answer([this, code](bool isInstalled) {
        if (isInstalled) EquipArtistPack(code);
        else OpenArtistPack();
    }));
}

void ProvideAssist::EquipArtistPack(int16_t code) {
    ShowLoading();
    ArtistPackDataControl::EquipArtistPack(code, true, false, Answer([this, code](bool isEquipped) {
        if (const auto pack = ArtistPackDataControl::Find(code); isEquipped && pack && pack->SignatureUse())
            for (const auto key :
                 {BusKey::AutographLobbyRefresh, BusKey::AutographSelectMusicRefresh, BusKey::AutographResultRefresh})
                MainBus::Notify(key);
        OpenArtistPack();
    }));
}

void ProvideAssist::OpenArtistPackPackage() {
    if (!Totals().IsArtistPackPackage || Totals().ArtistPackSheet.empty()) return NextKind();
    RewardPopup::Params params = ParamsFor(Shown::ArtistPackPackage);
    for (const Ptr<ArtistPackContext>& granted : TakeFirst(Totals().ArtistPackSheet)) {
        const auto product = ArtistStoreDataControl::ArtistCodeFindData(granted->artistPackCode);
        const auto pack = ArtistPackDataControl::Find(granted->artistPackCode);
        if (!product || !pack) continue;
        params.artistPackVoiceOn |= pack->VoiceUse();
        params.artistPackSignOn |= pack->SignatureUse();
        params.artistPackNameList.push_back(LocaleControl::GetString(product->ProductName()));
    }
    OpenReward(std::move(params), &ProvideAssist::OpenArtistPackPackage);
}

}
