#include "features/music/select/FavoriteMusicPopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<FavoriteMusicPopup> favoriteMusicPopup{"FavoriteMusicPopup",
                                                             {{"OnTab", &FavoriteMusicPopup::OnTab}}};

void FavoriteMusicPopup::Result::Clear() {
    Popup::Result::Clear();
    isChanged = false;
    sortType = -1;
    text.clear();
}

void FavoriteMusicPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    for (const auto& [code, label] : params.sortInfo) AddMenu(code, label);
    tabButtons.at(IsMusicType(params.sortType))->SetOnWithoutNotify(true);
    OnTab();
}

void FavoriteMusicPopup::AddMenu(int code, const std::string& label) {
    GameObject& menu = (IsMusicType(code) ? musicMenus : albumMenus).Add();
    menu.Find("Text")->Get<Text>()->text = label;
    menu.Find("Chosen")->SetActive(code == GetParam<Params>().sortType);
    menu.Find("Filter")->SetActive(GetOrderType(code) == ORDER_TYPE::FILTER);
    menu.Get<Button>()->Clicked.Add({this, [this, code] { Choose(code); }});
}

void FavoriteMusicPopup::OnTab() {
    const bool showsGroups = tabButtons.at(0)->IsOn();
    albumContents->SetActive(showsGroups);
    musicContents->SetActive(!showsGroups);
}

void FavoriteMusicPopup::Choose(int code) {
    const Params& params = GetParam<Params>();
    Result& result = GetResult<Result>();
    result.isChanged = code != params.sortType || !params.isSameType;
    result.sortType = code;
    result.text = params.sortInfo.at(code);
    result.isOk = true;
    params.isClose();
    Close();
}

}
