#include "features/livetheme/mylobby/MyLobbyConfigPopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MyLobbyConfigPopup> myLobbyConfigPopup{"MyLobbyConfigPopup"};

void MyLobbyConfigPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    liveThemeItemObj->SetActive(params.liveThemeOpen);
    emblemItemObj->SetActive(params.liveThemeOpen);
    liveTheme->Object().SetActive(params.liveThemeState);
    noLiveThemeObj->SetActive(!params.liveThemeState);

    liveTheme->SetOnWithoutNotify(params.liveTheme.index == 0);
    emblem->SetOnWithoutNotify(params.emblem.index == 0);
    lobbyTypeToggles.at(params.lobbyType.index != 0)->SetOnWithoutNotify(true);
}

bool MyLobbyConfigPopup::OnClickOverride(GameObject& clicked) {
    if (!btnOk.Is(clicked)) return true;
    const Params& params = GetParam<Params>();
    params.liveTheme.onChange(!liveTheme->IsOn());
    params.emblem.onChange(!emblem->IsOn());
    params.lobbyType.onChange(lobbyTypeToggles.at(1)->IsOn());
    return true;
}

}
