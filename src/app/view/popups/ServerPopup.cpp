#include "app/view/popups/ServerPopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ServerPopup> serverPopup{
    "ServerPopup",
    {
        {"OnSelect", &ServerPopup::OnSelect},
        {"OnCheckMusicRanking", &ServerPopup::OnCheckMusicRanking},
        {"OnCheckServerMaintenance", &ServerPopup::OnCheckServerMaintenance},
    },
};

void ServerPopup::OnBuildContents() {
    Popup::OnBuildContents();
    selectServer_.reset();
    ShowChoice();
}

void ServerPopup::OnSelect(GameObject& button) {
    for (size_t type = 0; type < servers.size(); ++type)
        if (servers.at(type).button.Is(button)) selectServer_ = SERVER_TYPE(type);
    isCheckMaintenance_ = false;
    serverUrl_ = serverUrlText->GetText();
    rankingUrl_ = rankingUrlText->GetText();
    ShowChoice();
}

void ServerPopup::OnCheckMusicRanking() {
    isCheckMusicRanking_ = !isCheckMusicRanking_;
    ShowChoice();
}

void ServerPopup::OnCheckServerMaintenance() {
    isCheckMaintenance_ = !isCheckMaintenance_;
    ShowChoice();
}

void ServerPopup::ShowChoice() {
    constexpr Color grey = Color::Of({120, 120, 120, 255});
    for (size_t type = 0; type < servers.size(); ++type) {
        const bool isPicked = selectServer_ == SERVER_TYPE(type);
        servers.at(type).selectedBox->SetActive(isPicked);
        servers.at(type).button.label->color = isPicked ? Color() : grey;
    }
    maintenanceGameobject->SetActive(selectServer_ >= SERVER_TYPE::Review);
    maintenanceImageCheck->SetActive(isCheckMaintenance_);
    musicRankingImageCheck->SetActive(isCheckMusicRanking_);
    btnOk.SetInteractable(selectServer_.has_value());
}

}
