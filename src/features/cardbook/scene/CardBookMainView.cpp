#include "features/cardbook/scene/CardBookMainView.h"

#include "app/view/Pictures.h"
#include "data/ExtraResourceControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookPages.h"
#include "features/cardbook/GroupControl.h"
#include "features/cards/CardControl.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardBookMainFavoriteGroupCellView> favoriteGroupCellView{"CardBookMainFavoriteGroupCellView"};
static const Register<CardBookCollectionPointCellView> collectionPointCellView{"CardBookCollectionPointCellView"};
static const Register<CardBookCollectionPointView> collectionPointView{"CardBookCollectionPointView"};
static const Register<CardBookMainView> cardBookMainView{"CardBookMainView",
                                                         {{"OnFreePlace", &CardBookMainView::OnFreePlace}}};

void CardBookMainFavoriteGroupCellView::SetFavoriteGroupCell(const CardBookPage& page) {
    groupCode_ = page.Group->Code();
    const auto backdrop = LobbyBgDataControl::SceneryOf(groupCode_);
    ShowOrStandIn(*scenery, backdrop ? backdrop->BgImageSmall() : nullptr);
    ShowOrStandIn(*emblem, page.Group->EmblemImagePath());
    artistName->text = page.GroupName();
    newMark->SetActive(page.IsNew);
}

void CardBookCollectionPointCellView::SetMission(const Ptr<CollectionAchievementEntry>& achievement,
                                                 MISSION_TYPE type) {
    Object().SetActive(type != MISSION_TYPE::NONE);
    if (!achievement) return;
    pointText->text = FormatOrLog(achievement->MissionLocale(), Format("{0:N0}", achievement->PointValue()));
    rewardView->Show(ExtraResourceControl::FindPath(achievement->RewardIcon()), achievement->RewardQuantity());
    completedObj->SetActive(type == MISSION_TYPE::Completed);
    btnReceive.SetActive(type != MISSION_TYPE::Completed);
    btnReceive.SetInteractable(type == MISSION_TYPE::Reward);
    for (const auto& effect : receiveEffect) effect->SetActive(type == MISSION_TYPE::Reward);
}

void CardBookCollectionPointView::SetCollection(const Params& params) {
    using enum CardBookCollectionPointCellView::MISSION_TYPE;
    const auto rung = CollectionAchievementDataControl::CurrentLevel(params.track);
    const bool isAllClear = CollectionAchievementDataControl::TrackOf(params.track).AllClear;
    achievement->SetMission(rung, !rung                                       ? NONE
                                  : isAllClear                                ? Completed
                                  : params.progressPoint < rung->PointValue() ? progress
                                                                              : Reward);
    totalPoint->text =
        FormatOrLog(LocaleControl::GetString(180802001), Format("<size=30>{0:N0}</size>", params.progressPoint),
                    Format("{0:N0}", params.totalPoint));
    bonus->SetActive(params.buffScore > 0);
    totalBuffScore->text = FormatOrLog(LocaleControl::GetString(181414013), Format("{0:N0}", params.buffScore));
}

void CardBookCollectionPointView::SetFan(const std::vector<Ptr<CardEntry>>& cards, CardGrade lowest) {
    for (size_t index = 0; index < fan.size(); ++index) {
        fan.at(index)->Object().SetActive(index < cards.size());
        if (index < cards.size())
            fan.at(index)->Refresh(CardCollectionView::Params::Of(*cards[index], CardGrade(size_t(lowest) + index)));
    }
}

void CardBookMainView::OnBuild() {
    for (int slot = 0; const auto& cell : favoriteGroups_Five)
        cell->Object().Get<Button>()->Clicked.Add({this, [this, slot = slot++] { OnSelectFavoriteGroup(slot); }});
    cardCollectionPoint->achievement->btnReceive.button->Clicked.Add(Method<&CardBookMainView::OnCardReward>(this));
    themeCollectionPoint->achievement->btnReceive.button->Clicked.Add(Method<&CardBookMainView::OnThemeReward>(this));
}

void CardBookMainView::SetFavoriteGroup(const std::vector<Ptr<CardBookPage>>& pages) {
    for (size_t slot = 0; slot < favoriteGroups_Five.size(); ++slot) {
        favoriteGroups_Five_BG_Obj.at(slot)->SetActive(slot >= pages.size());
        favoriteGroups_Five.at(slot)->Object().SetActive(slot < pages.size());
        if (slot < pages.size()) favoriteGroups_Five.at(slot)->SetFavoriteGroupCell(*pages[slot]);
    }
}

void CardBookMainView::OnSelectFavoriteGroup(int slot) {
    DoEvent(EVENT::SelectFavoriteGroup, int(favoriteGroups_Five.at(size_t(slot))->GroupCode()));
}

}
