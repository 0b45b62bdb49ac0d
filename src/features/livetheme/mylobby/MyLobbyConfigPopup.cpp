#include "features/livetheme/mylobby/MyLobbyConfigPopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MyLobbyConfigPopup> myLobbyConfigPopup{"MyLobbyConfigPopup"};

void MyLobbyConfigPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    liveThemeItemObj->SetActive(params.liveThemeOpen);
    emblemItemObj->SetActive(params.liveThemeOpen);
    liveThemeObj->SetActive(params.liveThemeState);
    noLiveThemeObj->SetActive(!params.liveThemeState);

    const auto show = [](const Toggles& toggles, const Option& option) {
        for (int index = 0; const auto& toggle : toggles) toggle->SetOnWithoutNotify(index++ == (option.index != 0));
    };
    show(liveThemeToggles, params.liveTheme);
    show(emblemToggles, params.emblem);
    show(lobbyTypeToggles, params.lobbyType);
}

bool MyLobbyConfigPopup::OnClickOverride(GameObject& clicked) {
    if (!btnOk.Is(clicked)) return true;
    const Params& params = GetParam<Params>();
    params.liveTheme.onChange(liveThemeToggles.at(1)->IsOn());
    params.emblem.onChange(emblemToggles.at(1)->IsOn());
    params.lobbyType.onChange(lobbyTypeToggles.at(1)->IsOn());
    return true;
}

}
