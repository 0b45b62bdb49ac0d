#include "features/livetheme/book/LiveThemePreviews.h"

#include "app/view/Pictures.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/cards/CardSmallView.h"
#include "features/shared/cards/LiveThemeCardView.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LiveThemePreviewCardPopup> liveThemePreviewCardPopup{"LiveThemePreviewCardPopup"};
static const Register<LiveThemeBackgroundPopup> liveThemeBackgroundPopup{"LiveThemeBackgroundPopup"};

static Ptr<LiveThemeCardEntry> SelectedLiveCard() {
    return LiveThemeCardDataControl::Find(LiveThemeControl::SelectedLiveThemeCardCode);
}

Vec2 LiveThemePreviewCardPopup::PlaceOf(int seat, int memberCount, bool hasSummary, Vec2 interval) {
    constexpr int mostInOneRow = 6;
    constexpr float singleRowY = -50;
    const auto centred = [](int index, int count) { return float(index) - float(count - 1) / 2; };
    if (memberCount <= mostInOneRow) {
        // Three and four stand apart, under their positions.
        const float step = interval.x + (hasSummary && memberCount == 3 ? 10 : 0);
        const float apart = hasSummary && memberCount == 4 ? (seat < 2 ? -16 : 16) : 0;
        return {step * centred(seat, memberCount) + apart, singleRowY};
    }
    const int inFirstRow = (memberCount + 1) / 2;
    if (seat < inFirstRow) return {interval.x * centred(seat, inFirstRow), 0};
    return {interval.x * centred(seat - inFirstRow, memberCount - inFirstRow), interval.y};
}

void LiveThemePreviewCardPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    ShowOrStandIn(*scenery, params.imagePath);
    for (int index = 0; const Seat& seat : params.seats) {
        GameObject& place = cards.Add();
        Rect::Of(place).SetAnchoredPosition(
            PlaceOf(index++, int(params.seats.size()), !params.summary.empty(), cardInterval));
        const Ref<CardSmallView> card = place.GetBelow<CardSmallView>();
        const Ref<LiveThemeCardSmallView> liveCard = place.GetBelow<LiveThemeCardSmallView>();
        card->Object().SetActive(!seat.liveThemeCardParam);
        liveCard->Object().SetActive(seat.liveThemeCardParam.has_value());
        if (seat.liveThemeCardParam) liveCard->Refresh(*seat.liveThemeCardParam);
        else card->Refresh(seat.cardParam);
    }
    const size_t count = params.summary.size();
    const float step = count == 2 ? (summaryInterval.value.x + 6) * 2 : summaryInterval.value.x;
    for (size_t index = 0; index < count; ++index) {
        summary.Add().text = params.summary[index];
        Rect::Of(summary.ObjectAt(index)).SetAnchoredPosition({step * (float(index) - float(count - 1) / 2), 0});
    }
}

void LiveThemeBackgroundPopup::OnBuildContents() {
    Popup::OnBuildContents();
    ShowOrStandIn(*background, GetParam().imagePath);
}

void LiveThemePreviewCardAssist::Prepare() {
    constexpr int texts = 92, firstPosition = 51003001;
    const Ptr<GroupItem> deck = InventoryControl::FindToGroupItem(SelectedLiveCard()->GroupCode());
    params_.icon = LocaleControl::GetString(texts, LocaleType::Icon);
    params_.title = LocaleControl::GetString(texts, LocaleType::Title);
    if (const auto scenery = LobbyBgDataControl::SceneryOf(deck->Group->Code()))
        params_.imagePath = scenery->BgImageLarge();
    for (const PositionType position : deck->Group->Summary)
        if (position <= PositionType::RHYTHM)
            params_.summary.push_back(LocaleControl::GetString(firstPosition + int(position)));

    AssetControl::PathList pictures;
    for (size_t index = 0; index < deck->CardItemList.size(); ++index) {
        LiveThemePreviewCardPopup::Seat& seat = params_.seats.emplace_back();
        seat.cardParam =
            ViewData::GetSmallCardViewData(deck->CardItemList[index], deck->Group->ArtistList.at(index), false);
        if (const auto liveCard = deck->GetLiveThemeCard(int(index))) {
            seat.liveThemeCardParam = ViewData::GetSmallLiveThemeViewData(*liveCard);
            liveCard->PreloadSmall(pictures);
            continue;
        }
        for (const auto& path : {seat.cardParam.photoPath, seat.cardParam.tierPath})
            AssetControl::AddPathSafe(pictures, path);
    }
    LoadPictures(pictures, &LiveThemePreviewCardAssist::ShowDeck);
}

void LiveThemeBackgroundAssist::Prepare() {
    constexpr int texts = 95;
    params_.title = LocaleControl::GetString(texts, LocaleType::Title);
    params_.imagePath = SelectedLiveCard()->ArtistBgImage;
    AssetControl::PathList pictures;
    AssetControl::AddPathSafe(pictures, params_.imagePath);
    LoadPictures(pictures, &LiveThemeBackgroundAssist::ShowPicture);
}

}
