#pragma once

#include "app/view/parts/FlowTitle.h"
#include "features/shared/cards/CardBookStatusView.h"
#include "features/shared/cards/CardSmallView.h"
#include "features/shared/players/Emblem.h"
#include "features/shared/players/NickName.h"
#include "features/shared/players/Profile.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "widgets/canvas/ButtonCache.h"

namespace kestrava {

/// Face, nickname and league class.
class InfoBasicView : public View {
public:
    enum class EVENT { Edit, RewardInfo };

    struct Params {
        Ptr<DownloadPath> profilePath;
        int16_t specialUserCode = 0;
        std::string nickname;
        bool isEditVisible = true, isInfoVisible = true, isLeagueVisible = true;
        int trophyIndex = -1;  // the league class; -1: none
        bool useTrophyLight = false;
        std::string className;
    };

    Bound<Profile> profile{this, "profile"};
    Bound<NickName> nickname{this, "nickname"};
    Optional<GameObject> btnEdit{this, "btnEdit"};
    Optional<GameObject> btnInfo{this, "btnInfo"};
    Bound<LeagueClassView> leagueClass{this, "leagueClass"};

    using View::Refresh;
    void Refresh(const Params& params);
    void OnEdit() { DoEvent(EVENT::Edit); }
    void OnRewardInfo() { DoEvent(EVENT::RewardInfo); }
};

/// The leader card of the week's league entry, with its group.
class InfoOfficialView : public View {
public:
    struct Params {
        std::string groupHeader, groupName;
        Ptr<DownloadPath> emblemPath;
        std::string leaderCardHeader, artistName, themeName;
        CardSmallView::Params cardParams;
    };

    Bound<Text> groupHeader{this, "groupHeader"};
    Bound<FlowTitle> groupName{this, "groupName"};
    Bound<Emblem> emblem{this, "emblem"};
    Bound<Text> leaderCardHeader{this, "leaderCardHeader"};
    Bound<Text> artistName{this, "artistName"};
    Bound<Text> themeName{this, "themeName"};
    Bound<CardSmallView> card{this, "card"};
    Optional<GameObject> noRecord{this, "noRecord"};

    using View::Refresh;
    void Refresh(const Params& params);
};

/// The group of which the player has collected most.
class InfoCardBookView : public View {
public:
    enum class EVENT { CardBook };

    struct Params {
        std::string header, groupName;
        std::optional<CardBookStatusView::Param> statusParams;
        std::string btnText;
    };

    Bound<Text> header{this, "header"};
    Bound<FlowTitle> groupName{this, "groupName"};
    Bound<CardBookStatusView> status{this, "status"};
    ButtonCache btnCardBook{this, "btnCardBook"};

    using View::Refresh;
    void Refresh(const Params& params);
    void OnCardBook() { DoEvent(EVENT::CardBook); }
};

/// How the player is signed in, and what can be done about it.
class InfoAccountView : public View {
public:
    enum class TYPE { Guest, RegularTolvanAccount, RegularGoogle, RegularFacebook, RegularApple };
    enum class EVENT {
        Login,
        Logout,
        Leave,
        TolvanAccountMyGame,
        TolvanAccountUpdateInfo,
        TolvanAccountJoin,
        RegularSignout
    };

    /// The texts go by the index of a block's headers and buttons. One for which there is none keeps its own.
    struct Params {
        TYPE type = TYPE::Guest;
        std::vector<std::string> headers, btnText;
        bool isTolvanIDReward = false;
    };
    struct Block : Members {
        Bound<GameObject> gameObject{this, "gameObject"};
        List<ButtonCache> buttons{this, "buttons"};
        List<Optional<Text>> headers{this, "headers"};
    };

    List<Block> blocks{this, "blocks"};  // of a guest, of the maker's account, of all other links
    Bound<GameObject> tolvanIDNewIcon{this, "tolvanIDNewIcon"};

    using View::Refresh;
    void Refresh(const Params& params);
    void OnButton(EVENT event) { DoEvent(event); }
};

void FromText(std::string_view text, InfoAccountView::EVENT& event);

}
