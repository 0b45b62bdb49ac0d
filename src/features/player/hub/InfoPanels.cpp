#include "features/player/hub/InfoPanels.h"

#include "features/player/SpecialUserControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<InfoBasicView> infoBasicView{
    "InfoBasicView",
    {
        {"OnEdit", &InfoBasicView::OnEdit},
        {"OnRewardInfo", &InfoBasicView::OnRewardInfo},
    },
};
static const Register<InfoOfficialView> infoOfficialView{"InfoOfficialView"};
static const Register<InfoCardBookView> infoCardBookView{
    "InfoCardBookView",
    {
        {"OnCardBook", &InfoCardBookView::OnCardBook},
    },
};
static const Register<InfoAccountView> infoAccountView{"InfoAccountView", {{"OnButton", &InfoAccountView::OnButton}}};

static void ShowUnlessEmpty(Text& label, const std::string& text) {
    label.Object().SetActive(!text.empty());
    label.text = text;
}

void InfoBasicView::Refresh(const Params& params) {
    profile->UpdateFace(params.profilePath);
    nickname->SetNickName(SpecialUserControl::GetNickNameParam(params.nickname, params.specialUserCode));
    btnEdit->SetActive(params.isEditVisible);
    btnInfo->SetActive(params.isInfoVisible);

    leagueClass->Object().SetActive(params.isLeagueVisible);
    const bool hasClass = params.trophyIndex != -1;
    leagueClass->SetIndex(params.trophyIndex);
    leagueClass->SetUseLight(hasClass && params.useTrophyLight);
    leagueClass->className->text = hasClass ? params.className : "-";
}

void InfoOfficialView::Refresh(const Params& params) {
    const bool hasGroup = !params.groupName.empty();
    ShowUnlessEmpty(*groupHeader, hasGroup ? params.groupHeader : "");
    groupName->Object().SetActive(hasGroup);
    groupName->SetText(params.groupName);
    emblem->Object().SetActive(hasGroup);
    emblem->UpdateEmblem(params.emblemPath, Emblem::DIRECTION::Right);
    leaderCardHeader->text = params.leaderCardHeader;
    ShowUnlessEmpty(*artistName, params.artistName);
    ShowUnlessEmpty(*themeName, params.themeName);
    card->Refresh(params.cardParams);
    noRecord->SetActive(!hasGroup && !params.cardParams.photoPath);
}

void InfoCardBookView::Refresh(const Params& params) {
    header->text = params.header;
    groupName->SetText(params.groupName);
    status->Object().SetActive(params.statusParams.has_value());
    if (params.statusParams) status->Refresh(*params.statusParams);
    btnCardBook.SetText(params.btnText);
}

void InfoAccountView::Refresh(const Params& params) {
    Block& shown = blocks.at(std::min(size_t(params.type), blocks.size() - 1));
    for (const Block& block : blocks) block.gameObject->SetActive(&block == &shown);
    for (size_t i = 0; i < std::min(shown.headers.size(), params.headers.size()); ++i)
        shown.headers.at(i)->text = params.headers[i];
    for (size_t i = 0; i < std::min(shown.buttons.size(), params.btnText.size()); ++i)
        shown.buttons.at(i).SetText(params.btnText[i]);
    tolvanIDNewIcon->SetActive(params.isTolvanIDReward);
}

void FromText(std::string_view text, InfoAccountView::EVENT& event) {
    const int index = OneOf(text, {"Login", "Logout", "Leave", "MyGame", "UpdateInfo", "Join", "Signout"});
    event = InfoAccountView::EVENT(index);
}

}
