#include "app/frame/SceneControl.h"
#include "app/view/Pictures.h"
#include "client/records/PlayerRecords.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/cardbook/GradeUpPopup.h"
#include "features/cardbook/GroupControl.h"
#include "features/cardbook/scene/CardBookAssist.h"
#include "features/cardbook/scene/CardBookGroupView.h"
#include "features/cardbook/scene/CardCollectionView.h"
#include "features/cards/CardControl.h"
#include "features/player/UserControl.h"
#include "features/services/HelpAssist.h"
#include "features/shared/goods/ArtistPackView.h"
#include "features/store/ArtistPackAssist.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

/// A book with every kind of grade in it: all of one group at R, half of another, and the rest below.
void FillBook() {
    Records<CardBookCardData> records;
    for (const auto& [code, card] : CardControl::Map()) {
        const int group = card->model->group, pattern = code * 7 + code / 10;
        const auto grade =
            group == 14 || (group == 11 && pattern % 2) ? CardGrade::R : CardGrade(pattern % (group - 10));
        if (group == 14 || pattern % 5)
            records.push_back(New<CardBookCardData>(code, std::min(grade, group == 15 ? CardGrade::S : grade)));
    }
    CardBookControl::SharedInfo = CardBookControl::MyInfo = New<CardBookContents>(true, records);
    const auto page = CardBookControl::GetGroupItem(CardBookControl::MyInfo->GroupList, 15);
    page->IsNew = true;
    for (const auto& slot : page->Slots()) slot->SetNewMark(slot->Grade() == CardGrade::A, true);
    UserControl::SetCardFavoriteGroupList({11, 13, 15, 12});
    CardBookControl::CheckCardGroupNewMark();
    CardBookControl::CheckCollectionNewMark();
}

void EnterBook(Easel& easel) {
    HelpAssist::SetCompleted(HelpControl::STATE::CardBook, true);
    SceneControl::OpenScene(SCENE_TYPE::CardBook);
    easel.pilot.WaitFor("AllCards");
    easel.pilot.Advance(1);
}

void OpenFilledPage(Easel& easel, int group) {
    FillBook();
    CardBookAssist::OpenPage(CardBookControl::GetMajorGroupItem(CardBookControl::MyInfo->GroupList, group), {});
    easel.pilot.Advance(1);
}

void OpenGradeUp(Easel& easel, const std::string& layout) {
    auto params = PopupTexts{180301001, 180302001, 180303001, 180304001}.ToParams<GradeUpPopup::Params>();
    for (int grade = 4; const auto& [code, group] : GroupControl::Map())
        params.items.push_back({group->EmblemImagePath(), CardGrade(grade--)});
    ViewControl::OpenPopup(layout, params);
    easel.pilot.Advance(0.5f);
}

/// One of each state: on sale for a while, over, in use, owned.
ArtistPackView::ParamList PackOffers() {
    constexpr int menu = 8000;
    const auto offers = ArtistPackAssist::SetParams(menu, {}, {}, {});
    offers.at(0)->endAt = TimeControl::CurrentTimeMs() + 2'000'000'000;
    offers.at(0)->badgeType = 4;
    offers.at(1)->endAt = 1;
    offers.at(2)->purchased = true;
    UserControl::SetArtistPackCode(offers.at(2)->artistPackID);
    for (const auto& offer : offers) offer->UpdatePeriod();
    return offers;
}

const Sample cardBookSamples[] = {
    {"Scenes/CardBookScene",
     [](Easel& easel) {
    FillBook();
    EnterBook(easel);
}},
    {"Scenes/CardBookScene#empty",
     [](Easel& easel) {
    CardBookControl::SharedInfo = CardBookControl::MyInfo = New<CardBookContents>(true, Records<CardBookCardData>());
    EnterBook(easel);
}},
    {"Scenes/CardBookScene#groups",
     [](Easel& easel) {
    FillBook();
    EnterBook(easel);
    easel.pilot.Tap("Tabs/groups");
}},
    {"Scenes/CardBookScene#another player's, with more groups than a page holds",
     [](Easel& easel) {
    FillBook();
    CardBookControl::SharedInfo->Person = New<User>();
    CardBookControl::SharedInfo->Person->nickname = "星降る夜のハヤブサたちへ";
    for (const auto& page : CardBookControl::SharedInfo->Pages())
        CardBookControl::SharedInfo->GroupList.push_back(page);
    EnterBook(easel);
}},
    {"Custom/Popup_CardBook_Detail", [](Easel& easel) { OpenFilledPage(easel, 15); }},
    {"Custom/Popup_CardBook_Detail#at the last level", [](Easel& easel) { OpenFilledPage(easel, 14); }},
    {"Custom/Popup_CardBook_SelectSubGroup", [](Easel& easel) { OpenFilledPage(easel, 11); }},
    {"Custom/Popup_CardBook_All",
     [](Easel&) {
    FillBook();
    CardBookAssist::OpenAllCards({});
}},
    {"Custom/Popup_CardBook_GradeUp", [](Easel& easel) { OpenGradeUp(easel, "Custom/Popup_CardBook_GradeUp"); }},
    {"Custom/Popup_CardBook_GradeUp_Single",
     [](Easel& easel) { OpenGradeUp(easel, "Custom/Popup_CardBook_GradeUp_Single"); }},
    {"Custom/Popup_MyCollection_Index",
     [](Easel&) {
    FillBook();
    ViewControl::OpenMyCollectionPopupOrCardBookScene({}, {});
}},
    {"Custom/Popup_ChangeGroup", [](Easel&) { ChangeGroupAssist::Open(true, 13, {}); }},
    {"Custom/Popup_ChangeGroup#for a profile picture", [](Easel&) { ChangeGroupAssist::Open(true, {}); }},
    {"Custom/Popup_SelectSubGroup",
     [](Easel& easel) {
    ChangeGroupAssist::Open(true, 12, {});
    easel.pilot.Tap("Tiles/1");
}},
    {"Widgets/CardBookGroupCellView",
     [](Easel& easel) {
    FillBook();
    easel.OpenCentred<CardBookGroupCellView>("Widgets/CardBookGroupCellView", 236, 416)
        .Refresh(CardBookGroupCellView::Param::Of(CardBookControl::MyInfo->BestCardBook, true));
}},
    {"Widgets/CardCollectionView",
     [](Easel& easel) {
    easel.OpenCentred<CardCollectionView>("Widgets/CardCollectionView", 92)
        .Refresh(CardCollectionView::Params::Of(*CardControl::Map().begin()->second, CardGrade::S));
}},
    {"Widgets/ArtistPackView",
     [](Easel& easel) {
    auto& view = easel.OpenCentred<ArtistPackView>("Widgets/ArtistPackView", 842, 480);
    view.SetArtistPackStore(PackOffers());
    view.Refresh();
}},
    {"Widgets/ArtistPackView#empty",
     [](Easel& easel) { easel.OpenCentred<ArtistPackView>("Widgets/ArtistPackView", 842, 480).Refresh(); }},
    {"Widgets/ArtistPackItem",
     [](Easel& easel) {
    easel.OpenCentred<ArtistPackItem>("Widgets/ArtistPackItem", 404, 200).Refresh(PackOffers().at(0), {});
}},
    {"Widgets/ArtistPackPackageRewardView",
     [](Easel& easel) {
    std::vector<std::string> names;
    for (const auto& offer : PackOffers()) names.push_back(offer->productName);
    easel.OpenCentred<ArtistPackPackageRewardView>("Widgets/ArtistPackPackageRewardView", 512)
        .SetData(true, true, names);
}},
};

}

}
