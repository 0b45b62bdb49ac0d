#include "features/cards/enhance/IntensifyAssist.h"

#include "data/texts/LocaleControl.h"
#include "features/cards/enhance/CardIntensifyPopup.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

using Outcome = CardIntensifyPopup::Outcome;

struct Mode {
    const char* layout;
    int title, tryText;
};

constexpr Mode ratingUp{"Custom/Popup_Card_Intensify_R", 120202003, 50504003},
    gradeUp{"Custom/Popup_Card_Intensify", 120202002, 120204005},
    powerUp{"Custom/Popup_Card_Intensify", 120202001, 120204004};

/// The server tells only where the card has ended: on the way there it has the middling values of each level.
Ptr<CardItem> NextLevel(const CardItem& card, const Ptr<CardItem>& last) {
    if (card.Level() + 1 >= last->Level()) return last;
    const auto next = New<CardItem>(New<Card>(*card.Raw));
    ++next->Raw->level;
    if (const Ptr<CardBalanceData> range = next->FindBalanceData()) {
        next->Raw->score = int16_t((range->maxScore + range->minScore) / 2);
        next->Raw->energy = int16_t((range->maxEnergy + range->minEnergy) / 2);
    }
    return next;
}

float ShareOfTier(float score) {
    return InventoryControl::ModRCardTierValue(InventoryControl::ScoreRCard(score)) /
           float(InventoryControl::TierRange());
}

int TierOf(float score) { return InventoryControl::ScoreRCardTier(int(score)); }

Outcome OutcomeOf(const CardItem& before, const Ptr<CardItem>& after, const Ptr<CardItem>& material, bool isSuccess) {
    const auto from = float(before.Score()), to = float(after->Score());
    const int deltaScore = after->Score() - before.Score();
    return {.isSuccess = isSuccess,
            .material = ViewData::GetLargeCardViewData(material, nullptr),
            .card = ViewData::GetLargeCardViewData(after, nullptr),
            .stat = *ViewData::GetCardStatInfoViewData(after),
            .deltaScore = deltaScore,
            .deltaEnergy = after->Energy() - before.Energy(),
            .gauge = {.deltaScore = deltaScore,
                      .barValuePrev = ShareOfTier(from),
                      .scoreColorPrev = TierOf(from),
                      .timeDelay = 1,
                      .timeLength = 1,
                      .ScoreFunc = [=](float progress) { return from + (to - from) * progress; },
                      .barValueFunc = ShareOfTier,
                      .scoreColorFunc = TierOf}};
}

}

void IntensifyAssist::Close() {
    if (Instance()) Instance()->Complete(RESULT::None);
}

void IntensifyAssist::Begin(const Params& params) {
    param_ = params;
    if (UserControl::RhythmPoint() < params.estimate.price) return Complete(RESULT::NotEnough);
    if (!params.selectedCardItem || params.materialCardItemList.empty()) return Complete(RESULT::None);

    CardItem::PathList paths;
    params.selectedCardItem->ExtractLargeImagePath(paths);
    for (const Ptr<CardItem>& material : params.materialCardItemList)
        ViewData::ExtractLargeImagePath(paths, *material->Card, material->Grade());
    LoadPictures(paths, &IntensifyAssist::OpenStage);
}

void IntensifyAssist::OpenStage() {
    const Ptr<CardItem>& target = param_.selectedCardItem;
    const Mode& mode = target->IsRCard() ? ratingUp : target->IsMaxLevel() ? gradeUp : powerUp;
    auto params = PopupTexts{.icon = 120201001, .title = mode.title, .ok = 120204001, .cancel = 120204002}
                      .ToParams<CardIntensifyPopup::Params>();
    params.tryText = LocaleControl::GetString(mode.tryText);
    params.nextText = LocaleControl::GetString(120204003);
    params.soundSucceed = AssetSounds::SOUND_POWERUPSUCCESS;
    params.soundFailed = AssetSounds::SOUND_POWERUPFAIL;
    params.isMaxLevel = target->IsMaxLevel();
    params.selectedCardParams = ViewData::GetLargeCardViewData(target, nullptr);
    params.materialCardParams = ViewData::GetLargeCardViewData(param_.materialCardItemList.front(), nullptr);
    params.materialCount = int(param_.materialCardItemList.size());
    params.estimate = param_.estimate;
    params.onEventTry = Answer(&IntensifyAssist::Request);
    popup_ = OpenPopup<CardIntensifyPopup>(mode.layout, params, &IntensifyAssist::OnStageClosed);
}

void IntensifyAssist::Request() {
    const Ptr<CardItem>& target = param_.selectedCardItem;
    std::vector<int> prices;
    for (const Ptr<CardItem>& material : param_.materialCardItemList)
        prices.push_back(MaterialChoice::PriceOf(*target, *material));
    before_ = *target->Raw;
    InventoryControl::Intensify(target, param_.materialCardItemList, prices, param_.rates,
                                Answer(&IntensifyAssist::OnAnswered));
}

void IntensifyAssist::OnAnswered(int code, const std::vector<CardIntensifyResult>& results) {
    hasChanged_ = code == ResponseCode::OK || !results.empty();
    if (!popup_) return Complete(hasChanged_ ? RESULT::Refresh : RESULT::None);
    if (code == ResponseCode::NOT_ENOUGH_RHYTHM_POINT) {
        HideUntilShown(popup_);
        return void(Own(ViewControl::OpenRhythmPointShortagePopup(Answer([this] { Complete(RESULT::None); }))));
    }
    if (code != ResponseCode::OK) return popup_->GiveUp();

    std::vector<Outcome> outcomes;
    Ptr<CardItem> card = New<CardItem>(New<Card>(before_));
    for (size_t i = 0; i < std::min(results.size(), param_.materialCardItemList.size()); ++i) {
        const bool isSuccess = results[i] == CardIntensifyResult::SUCCESS;
        if (!isSuccess && results[i] != CardIntensifyResult::FAILED) continue;
        const Ptr<CardItem> after = isSuccess ? NextLevel(*card, param_.selectedCardItem) : card;
        outcomes.push_back(OutcomeOf(*card, after, param_.materialCardItemList[i], isSuccess));
        card = after;
    }
    if (outcomes.empty()) popup_->OnOk();
    else popup_->ShowOutcomes(std::move(outcomes));
}

void IntensifyAssist::OnStageClosed() {
    if (!hasChanged_) return Complete(RESULT::None);
    const RESULT result = param_.selectedCardItem->IsMaxLevel() ? RESULT::MaxLevel : RESULT::Refresh;
    ViewControl::OpenCardBookGradeupPopup(Answer([this, result] { Complete(result); }), true);
}

}
