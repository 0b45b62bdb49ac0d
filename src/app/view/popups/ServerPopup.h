#pragma once

#include "app/view/popups/Popup.h"
#include "data/VersionControl.h"
#include "orrery/canvas/controls/InputField.h"

namespace kestrava {

/// A developer picks the server here. It can't be left before that.
class ServerPopup : public Popup {
public:
    using SERVER_TYPE = VersionControl::SERVER_TYPE;

    struct Server : Members {
        ButtonCache button{this, "button"};
        Bound<GameObject> selectedBox{this, "selectedBox"};
    };

    List<Server> servers{this, "servers"};  // by server type
    Bound<InputField> serverUrlText{this, "serverUrlText"};
    Bound<InputField> rankingUrlText{this, "rankingUrlText"};
    Bound<GameObject> musicRankingImageCheck{this, "musicRankingImageCheck"};
    Bound<GameObject> maintenanceGameobject{this, "maintenanceGameobject"};
    Bound<GameObject> maintenanceImageCheck{this, "maintenanceImageCheck"};

    SERVER_TYPE SelectServer() const { return selectServer_.value_or(SERVER_TYPE::Dev); }
    // As they stood at the last pick.
    const std::string& ServerUrlText() const { return serverUrl_; }
    const std::string& RankingUrlText() const { return rankingUrl_; }
    std::vector<bool> CheckInfo() const { return {isCheckMusicRanking_, isCheckMaintenance_}; }

    void OnSelect(GameObject& button);
    void OnCheckMusicRanking();
    void OnCheckServerMaintenance();

protected:
    void OnBuildContents() override;

private:
    void ShowChoice();

    std::optional<SERVER_TYPE> selectServer_;
    std::string serverUrl_, rankingUrl_;
    bool isCheckMusicRanking_ = false;
    bool isCheckMaintenance_ = false;
};

}
