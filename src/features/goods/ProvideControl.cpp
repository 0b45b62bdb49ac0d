#include "features/goods/ProvideControl.h"

#include "client/records/PlayerRecords.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cardbook/CollectionControls.h"
#include "features/events/StarPassControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/player/UserControl.h"

namespace kestrava {

namespace {

/// For the goods that are only counted until they are shown.
int Provide::* CounterOf(PaymentCategory category) {
    using enum PaymentCategory;
    switch (category) {
    case CARD_INVENTORY_EXPAND: return &Provide::CardInventoryExpand;
    case DIAMOND: return &Provide::PaidDiamond;
    case FREE_DIAMOND: return &Provide::FreeDiamond;
    case RHYTHM_POINT: return &Provide::PaidRhythmPoint;
    case FREE_RHYTHM_POINT: return &Provide::FreeRhythmPoint;
    case HEADPHONE: return &Provide::PaidHeadphone;
    case FREE_HEADPHONE: return &Provide::FreeHeadphone;
    case TOLVANCOIN: return &Provide::PaidTolvanCoin;
    case FREE_TOLVANCOIN: return &Provide::FreeTolvanCoin;
    case NICKNAME_CHANGER: return &Provide::NicknameChanger;
    case THEME_CHANGER: return &Provide::ThemeChanger;
    default: return nullptr;
    }
}

}

void ProvideControl::Open() {
    Close();
    isOpened_ = true;
}

void ProvideControl::Close() {
    isOpened_ = false;
    Clear();
    EndShowing();
}

void ProvideControl::Clear() {
    ProvideList.clear();
    ViewQueue.clear();
}

void ProvideControl::Grant(const kestrava::Rewards& list, const Param& param, Callback callback,
                           const std::string& tag) {
    Clear();
    AddRewards(list, tag);
    Open(param, std::move(callback), tag);
}

void ProvideControl::Open(const Param& param, Callback callback, const std::string& tag) {
    AddParams(param);
    Open(std::move(callback), tag);
}

void ProvideControl::AddParams(const Param& param) {
    if (param.type != TYPE::All) return ViewQueue.push_back(param);
    for (int type = int(TYPE::Card); type < int(TYPE::All); ++type)
        ViewQueue.push_back({TYPE(type), param.icon, param.title, param.message, param.btnOkText, param.isStore});
}

Rewards ProvideControl::CreateList(const kestrava::Rewards& records) {
    kestrava::Rewards list = records;
    std::erase(list, nullptr);
    return list;
}

Rewards ProvideControl::CreateMeaageList(const kestrava::Rewards& records) {
    kestrava::Rewards list = CreateList(records);
    std::erase_if(list, [](const auto& record) { return record->tag.find("takeAttachment") == std::string::npos; });
    return list;
}

Ptr<Provide> ProvideControl::FindProvide(const std::string& tag) {
    return ProvideList.contains(tag) ? ProvideList.at(tag) : nullptr;
}

Provide& ProvideControl::Under(const std::string& key, const Data& data) {
    Ptr<Provide>& totals = ProvideList[key];
    if (!totals) totals = New<Provide>(data);
    return *totals;
}

void ProvideControl::AddRewards(const kestrava::Rewards& list, const std::string& tag, int) {
    for (const Data data : CreateList(list)) AddReward(data, tag);
}

void ProvideControl::AddReward(const Data& data, const std::string& tag) {
    using enum PaymentCategory;
    if (!isOpened_ || (!tag.empty() && data.Tag() != tag)) return;
    const PaymentCategory category = data.PaymentCat();
    if (const auto counter = CounterOf(category)) TotalsOf(data, tag).*counter += data.Quantity();
    if (PaymentCard::IsCardPackNormal(category)) AddCardPack_Normal(data, tag);
    if (PaymentCard::IsCardPackPremium(category)) AddCardPack_Premium(data, tag);
    if (PaymentCard::IsCardPackYear(category)) AddCardPack_Year(data, tag);
    if (PaymentCard::IsSingleCard(category)) AddCardPack_Special(data, tag);
    switch (category) {
    case CARD_PACK_MATERIAL: return AddCardPack_Material(data, tag);
    case SELECT_CARD:
    case SELECT_ARTIST:
    case SELECT_GROUP: return AddSelectCard(data, tag);
    case JUMPUP_TICKET: return AddJumpUpTicket(data, tag);
    case PROFILE: return AddProfile(data, tag);
    case MYLOBBY_BG: return AddMyLobbyBgItem(data, tag);
    case LIVE_THEME_CARD: return AddLiveThemeCard(data, tag);
    case VIDEO: return AddVideo(data, tag);
    case SOUND: return AddSound(data, tag);
    case TIER_POINT: return AddTierPoint(data, tag);
    case LIMITED_CARD_SELECT: return AddPointRewardSelect(data, tag);
    case ARTIST_PACK:
    case ARTIST_PACK_PACKAGE: return AddArtistPack(category == ARTIST_PACK_PACKAGE, data, tag);
    default: return;
    }
}

int ProvideControl::AddResultRhythmPoint(const std::string& sourceTag, const std::string& destinationTag) {
    const Ptr<Provide> source = FindProvide(sourceTag), destination = FindProvide(destinationTag);
    if (!source || !destination) return 0;
    if (sourceTag == "burningTime") destination->BurningTimeBonusRhythmPoint += source->Data.Quantity();
    if (sourceTag == "combackBonus") destination->ComebackBonusRhythmPoint += source->Data.Quantity();
    if (sourceTag == "leagueBonus") destination->LeagueBonusRhythmPoint += source->Data.Quantity();
    return source->FreeRhythmPoint;
}

void ProvideControl::AddCardBookThemeBonusBuff(const Data& data, const std::string& tag) {
    TotalsOf(data, tag).ThemeMusicBonusBuff = data.Quantity();
    CollectionAchievementDataControl::AddThemeBuffBonusScore(data.Quantity());
}

void ProvideControl::AddSelectCard(const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    totals.SelectCardCount += data.Quantity();
    for (const Ptr<ConsumableItemCount>& ticket : data.ToConsumableItem()) {
        ticket->paymentCategory = data.PaymentCat();
        ticket->count = data.Quantity();
        totals.SelectCardSheet.push_back(ticket);
        UserControl::AddSelectCardCount(data.PaymentCat(), ticket->code, data.Quantity());
    }
}

void ProvideControl::AddJumpUpTicket(const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    totals.JumpUpTicketCount += data.Quantity();
    totals.JumpUpTicketSheet = data.ToConsumableItem();
    if (!totals.JumpUpTicketSheet.empty())
        UserControl::AddJumpUpTicketCount(totals.JumpUpTicketSheet.front()->code, data.Quantity());
}

void ProvideControl::AddProfile(const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    totals.ProfileCount += data.Quantity();
    totals.ProfileSheet.push_back(data.ToProfile());
    UserControl::AddProfile(totals.ProfileSheet.back());
}

void ProvideControl::AddMyLobbyBgItem(const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    for (const Ptr<MyLobbyBgContext>& background : data.ToMyLobbyBg()) {
        totals.MyLobbyCode = background->bgCode;
        MyLobbyControl::AddMyLobbBgList(background->bgCode);
    }
}

void ProvideControl::AddLiveThemeCard(const Data& data, const std::string& tag) {
    std::ranges::copy(data.ToLiveThemeCard(), std::back_inserter(TotalsOf(data, tag).LiveThemeCardSheet));
}

void ProvideControl::AddVideo(const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    for (const Ptr<VideoContext>& video : data.ToVideo()) {
        totals.VideoSheet.push_back(video->code);
        LiveThemeControl::AddLiveThemeVideo(video->code);
    }
}

void ProvideControl::AddSound(const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    for (const Ptr<SoundContext>& sound : data.ToSound()) {
        totals.SoundSheet.push_back(sound->code);
        LiveThemeControl::AddLiveThemeSound(sound->code);
    }
}

void ProvideControl::AddTierPoint(const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    const bool isFirst = totals.TierPoint == 0;
    totals.TierPoint += data.Quantity();
    if (!StarPassControl::DisplayData) return;
    const int16_t before = StarPassControl::DisplayData->AddTierPointLevel(data.Quantity());
    if (isFirst) totals.PrevTierLevel = before;
}

void ProvideControl::AddPointRewardSelect(const Data& data, const std::string& tag) {
    // Not under "all": whoever takes a message with such a choice opens it.
    std::ranges::copy(data.ToPointRewardSelect(), std::back_inserter(Under(tag, data).PointRewardSelect));
}

void ProvideControl::AddArtistPack(bool isPackage, const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    totals.IsArtistPackPackage = isPackage;
    totals.ArtistPackSheet.push_back(data.ToAritstPack());
    for (const auto& pack : totals.ArtistPackSheet.back())
        ArtistPackDataControl::ChangePurchased(pack->artistPackCode, true);
}

}
