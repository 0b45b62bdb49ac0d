#include "features/cardbook/scene/CardBookPopups.h"

#include "app/view/Pictures.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cards/CardControl.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "features/shared/cards/CardBookStatusView.h"
#include "foundation/OrreryExtension.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardBookDetailCellView> cardBookDetailCellView{
    "CardBookDetailCellView",
    {{"OnClickBadge", &CardBookDetailCellView::OnClickBadge}},
};
static const Register<CardBookAllCellView> cardBookAllCellView{"CardBookAllCellView"};
static const Register<CardBookDetailPopup> cardBookDetailPopup{
    "CardBookDetailPopup", {{"OnMyFavoriteGroupFIVE", &CardBookDetailPopup::OnMyFavoriteGroupFIVE}}};
static const Register<CardBookAllPopup> cardBookAllPopup{"CardBookAllPopup"};

static std::string OutOf(int part, int whole) { return FormatOrLog(LocaleControl::GetString(180802001), part, whole); }

static void ShowScenery(RawImage& image, const CardBookPage& page,
                        const Ptr<DownloadPath>& (LobbyBgEntry::*picture)() const) {
    const auto scenery = LobbyBgDataControl::SceneryOf(page.Group->Code());
    ShowOrStandIn(image, scenery ? std::invoke(picture, *scenery) : nullptr);
}

void CardBookRowView::SetCards(Slots slots, bool isMe,
                               void (CardCollectionView::*draw)(const CardCollectionView::Params&)) {
    std::erase(slots, nullptr);
    slots_ = std::move(slots);
    for (size_t index = cards.size(); index < slots_.size(); ++index)
        cards.Add().button->Clicked.Add({this, [this, index] { onClickCard(slots_.at(index)); }});
    cards.Fill(slots_, [&](CardCollectionView& card, const Ptr<CardBookSlot>& slot) {
        (card.*draw)(CardCollectionView::Params::Of(*slot, isMe));
    });
}

void CardBookDetailCellView::SetItem(const CardBookPage& page, bool isMe) {
    constexpr size_t mostBadges = 4;
    const CardBookTheme& item = *page.ThemeList.at(size_t(dataIndex));
    themeName->text = item.Data->Name();
    ShowScenery(*scenery, page, &LobbyBgEntry::BgImageSmall);
    badges.Resize(std::min(item.Data->CardBookMarkList.size(), mostBadges));
    for (size_t index = 0; index < badges.size(); ++index) {
        ShowOrStandIn(*badges.ObjectAt(index).GetBelow<RawImage>(), item.Data->CardBookMarkList[index]);
        badges.at(index).interactable = index < item.Data->CardBookGoList.size() && item.Data->CardBookGoList[index];
    }
    themeUpdatedAni->Object().SetActive(item.IsUpdated());
    if (item.IsUpdated()) OrreryExtension::ForcePlay(themeUpdatedAni, true);
    line->SetActive(dataIndex + 1 < std::ssize(page.ThemeList));
    SetCards(item.CardList, isMe, &CardCollectionView::RefreshWithMark);
}

void CardBookAllCellView::SetItem(const CardBookPage& page, bool isMe) {
    emblem->UpdateEmblem(page.GroupEmblemImagePath());
    groupName->text = page.Group->Name();
    count->text = OutOf(page.Count, page.MaxCount());
    SetCards(page.Slots(), isMe, &CardCollectionView::Refresh);
    for (CardCollectionView& card : cards) card.button->interactable = !card.IsValid;
}

void CardBookListPopup::OnBuildContents() {
    Popup::OnBuildContents();
    list->SetDelegate(*this);
    list->ReloadData();
}

// The list stays where it is.
void CardBookListPopup::OnRefresh() {
    Popup::OnRefresh();
    if (list->Range().y > 0) list->ReloadData(list->ScrollPosition() / list->Range().y);
    else list->ReloadData();
}

float CardBookListPopup::HeightFor(int cardCount) const {
    return defaultSpace + cellIntervalY * float(maxColumn > 0 ? std::max(cardCount - 1, 0) / maxColumn : 0);
}

void CardBookDetailPopup::GradeInfo::Set(CardGrade grade, bool isRGrade, bool isMaxLevel, int number) const {
    image->sprite = CardBookStatusView::ShieldOf(grade);
    maxLevel->SetActive(isRGrade && isMaxLevel);
    level->Object().Parent()->SetActive(isRGrade && !isMaxLevel);
    level->text = std::to_string(number);
}

void CardBookDetailPopup::OnRefresh() {
    CardBookListPopup::OnRefresh();
    CardBookPage& page = Page();
    const CardGrade grade = page.GetGrade(GetParam<Params>().isMe);
    emblem->UpdateEmblem(page.Group->EmblemImagePath());
    groupName->SetText(page.Group->Name());
    ShowScenery(*scenery, page, &LobbyBgEntry::BgImageLarge);
    grades.at(0).Set(grade, grade == CardGrade::R, false, page.Level);
    grades.at(1).Set(page.GradeNext, grade == CardGrade::R, page.IsMaxLevel(), page.Level + 1);
    SetGauge(page.Gauge);
    count->text = Format("<size=28>{0}</size> / {1}", page.Point, page.NextPoint);
    countedThings->text = LocaleControl::GetString(grade == CardGrade::R ? 181414029 : 181414028);
    SetPointArea();
    SetFavoriteToggle();
}

void CardBookDetailPopup::SetGauge(float fill) {
    gauge->fillAmount = fill;
    tail->Object().SetActive(fill > 0 && fill < 1);
    tail->SetX(std::max(gauge->GetRect().Width() * fill - tail->Width() / 2, 0.f));
}

void CardBookDetailPopup::SetPointArea() {
    constexpr int worthOfC = 181414020;  // the higher grades' texts come before it
    for (const auto& label : gradePoint) label->text = "";
    for (const auto& [grade, points] : CollectionPointDataControl::BasicGradePoint)
        if (grade >= CardGrade::C && grade <= CardGrade::R)
            gradePoint.at(size_t(CardGrade::R) - size_t(grade))->text =
                FormatOrLog(LocaleControl::GetString(worthOfC - int(grade)), points);
    themePoint->text = OutOf(Page().GetThemePoint(), Page().GetThemeTotalPoint());
}

void CardBookDetailPopup::SetFavoriteToggle() {
    const bool isFavorite = std::ranges::count(CardBookControl::FavoriteGroups(), Page().Group->Code()) > 0;
    favoriteBtn->SetActive(GetParam<Params>().isMe);
    favoriteStar->color = Palette::Named(isFavorite ? "gold" : "faint");
}

void CardBookDetailPopup::OnMyFavoriteGroupFIVE() {
    CardBookControl::SetFavorite(Page().Group->Code(), {this, [this] {
        SetFavoriteToggle();
        OrreryExtension::ForcePlay(favoritePop, true);
    }});
}

float CardBookDetailPopup::GetCellViewSize(Scroller&, int) { return HeightFor(Page().Group->MemberCount()); }

CellView& CardBookDetailPopup::GetCellView(Scroller&, int dataIndex, int) {
    const Params& params = GetParam<Params>();
    CardBookDetailCellView& row = list->GetCellView(*cell);
    row.Object().name = std::to_string(dataIndex);
    row.dataIndex = dataIndex;
    row.onClickCard = params.onClickEventHandler;
    row.onClickBadge = params.callbackClickBadge;
    row.SetItem(Page(), params.isMe);
    return row;
}

void CardBookAllPopup::OnRefresh() {
    CardBookListPopup::OnRefresh();
    const CardBookContents& book = *GetParam<Params>().book;
    count->text = FormatOrLog(LocaleControl::GetString(180501001), book.Count, book.MaxCount);
}

float CardBookAllPopup::GetCellViewSize(Scroller&, int dataIndex) {
    return HeightFor(int(Pages().at(size_t(dataIndex))->Slots().size()));
}

CellView& CardBookAllPopup::GetCellView(Scroller&, int dataIndex, int) {
    CardBookAllCellView& row = list->GetCellView(*cell);
    row.Object().name = std::to_string(dataIndex);
    row.onClickCard = GetParam<Params>().onClickEventHandler;
    row.SetItem(*Pages().at(size_t(dataIndex)), GetParam<Params>().book->IsMine());
    return row;
}

}
