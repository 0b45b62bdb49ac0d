#include "features/cardbook/SelectMyCollectionPopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SelectMyCollectionPopup> selectMyCollectionPopup{"SelectMyCollectionPopup"};

void SelectMyCollectionPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    liveThemeBookBtn.SetText(params.liveThemeBookText);
    liveThemeBookNewMark->SetActive(params.liveThemeBookNewMark);
    cardBookBtn.SetText(params.cardBookText);
    cardBookNewMark->SetActive(params.cardBookNewMark);
}

bool SelectMyCollectionPopup::OnClickOverride(GameObject& clicked) {
    if (liveThemeBookBtn.Is(clicked)) GetParam<Params>().liveThemeBookCallback();
    else if (cardBookBtn.Is(clicked)) GetParam<Params>().cardBookCallback();
    return true;
}

}
