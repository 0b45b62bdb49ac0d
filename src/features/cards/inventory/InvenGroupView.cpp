#include "features/cards/inventory/InvenGroupView.h"

#include "app/view/Pictures.h"
#include "data/AssetSounds.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/GroupItem.h"
#include "features/cards/InventoryControl.h"
#include "features/services/HelpControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/cards/EachArtist.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<InvenGroupItemView> invenGroupItemView{"InvenGroupItemView",
                                                             {{"OnSeat", &InvenGroupItemView::OnSeat}}};
static const Register<InvenGroupCellView> invenGroupCellView{"InvenGroupCellView"};
static const Register<InvenGroupView> invenGroupView{"InvenGroupView"};

void InvenGroupItemView::Refresh(const GroupItem& entry) {
    const GroupEntry& group = *entry.Group;
    ShowOrStandIn(*emblem, group.EmblemImagePath());
    groupName->text = group.Name();
    selectSubGroup->SetActive(group.MajorGroupCode() >= 1);
    cardHelpButton->SetActive(HelpControl::IsEnableHelp);
    summary.Fill(group.Summary, [](Text& label, PositionType position) { label.text = PositionName(position); });
    AllocateCards(entry);
    const int shownThemeLevel = ThemeControl::Find(entry.ThemeCode) ? entry.ThemeLevel : 0;
    UpdateGrade(entry, shownThemeLevel);
    UpdateTheme(entry, shownThemeLevel);
}

// A page that is still sliding in is not the current one yet, but it is the one that the player means.
void InvenGroupItemView::RaiseAt(InvenEvent event, int index) const {
    const InvenGroupView& pages = *Object().GetAbove<InvenGroupView>();
    pages.PageJumpComplete(Object().GetAbove<InvenGroupCellView>()->dataIndex);
    pages.RaiseAt(event, index);
}

void InvenGroupItemView::AllocateCards(const GroupItem& entry) {
    cardList.Resize(entry.CardItemList.size());
    const float scale = std::min(1.f, seatsWidth / (cardInterval * float(std::max<size_t>(cardList.size(), 1))));
    seats->SetScale(scale);
    for (size_t seat = 0; seat < cardList.size(); ++seat) {
        const Ptr<ArtistEntry>& artist = entry.Group->ArtistList.at(seat);
        cardList.at(seat).Refresh(ViewData::GetSmallCardViewData(entry.CardItemList[seat], artist, false));
        GameObject& place = cardList.ObjectAt(seat);
        place.Find("Free")->SetActive(!entry.CardItemList[seat] && artist);
        Text& name = *place.Find("Artist")->Get<Text>();
        name.text = artist ? artist->Name() : "";
        name.size = nameSize / scale;
        place.Get<Button>()->interactable = bool(artist);
    }
    ShrinkNames();
}

/// All as far as the longest needs: names of several sizes in a row look like a mistake.
void InvenGroupItemView::ShrinkNames() {
    constexpr float least = 0.78f;
    std::vector<Text*> names;
    float share = 1;
    for (size_t seat = 0; seat < cardList.size(); ++seat) {
        Text* const name = names.emplace_back(&*cardList.ObjectAt(seat).Find("Artist")->Get<Text>());
        share = std::min(share, name->GetRect().Width() / std::max(name->PreferredWidth(), 1.f));
    }
    for (Text* const name : names) name->size = name->size * std::max(share, least);
}

void InvenGroupItemView::UpdateGrade(const GroupItem& entry, int shownThemeLevel) {
    const int bonus = entry.GradeBonusValue + entry.ThemeMemberCountBonusValue;
    const bool hasBonus = bonus > 0 || shownThemeLevel > 0;
    gradeText->text = Format("+{0:N0}", bonus);
    gradeLight->SetActive(hasBonus);
    const std::string letter = LetterOf(CardGrade(entry.GradeCode));
    gradeEmpty->SetActive(letter.empty());
    grade->Object().SetActive(!letter.empty());
    if (!letter.empty()) grade->sprite = Skin::Named("grade-" + letter);
}

void InvenGroupItemView::UpdateTheme(const GroupItem& entry, int level) {
    constexpr int levelNames[]{10600101, 10600102, 10600103};
    const bool hasTheme = level >= 1;
    themeEmpty->SetActive(!hasTheme);
    themeLight->SetActive(hasTheme);
    themeLevel->Object().SetActive(hasTheme);
    themeLevel->text = FormatOrLog(LocaleControl::GetString(630700026), level);
    themeText->text = size_t(level - 1) < std::size(levelNames) ? LocaleControl::GetString(levelNames[level - 1]) : "";
    theme->text = hasTheme ? ThemeControl::Find(entry.ThemeCode)->Name() : "";
}

void InvenGroupCellView::RefreshCellView() { Object().GetAbove<InvenGroupView>()->Fill(*this); }

void InvenGroupView::OnBuild() {
    scroller->SetDelegate(*this);
    scroller->Snapped.Add({this, [this](int dataIndex) {
        heading_ = dataIndex;
        if (dataIndex != InventoryControl::GetCurrentGroup().index) SoundFx::Play(AssetSounds::SOUND_SLIDEGROUPLIST);
        PageJumpComplete(dataIndex);
    }});
}

void InvenGroupView::SetData(int maxCount, OnEventListener listener) {
    maxCount_ = maxCount;
    onEventListener_ = std::move(listener);
    scroller->ReloadData();
}

void InvenGroupView::JumpToDataIndex(int dataIndex, bool isTween) {
    if (maxCount_ == 0) return;
    const int page = dataIndex < 0 ? maxCount_ - 1 : dataIndex >= maxCount_ ? 0 : dataIndex;
    heading_ = page;
    const auto report = [this, page, isTween] {
        if (isTween) PageJumpComplete(page);
    };
    scroller->JumpToDataIndex(page, 0.5f, 0.5f, Curve::Out, isTween ? pageTime.value : 0, {this, report});
}

CellView& InvenGroupView::GetCellView(Scroller& list, int dataIndex, int) {
    InvenGroupCellView& page = list.GetCellView(*cell);
    page.dataIndex = dataIndex;
    Fill(page);
    return page;
}

void InvenGroupView::Fill(InvenGroupCellView& page) const {
    if (const Ptr<GroupItem> entry = onEventListener_(page.dataIndex)) page.item->Refresh(*entry);
}

}
