#include "data/texts/LocaleControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/music/MusicControl.h"
#include "features/player/hub/InfoAssist.h"
#include "features/shared/ViewData.h"
#include "features/signin/LoginControl.h"
#include "features/signin/TolvanAccountControl.h"

namespace kestrava {

namespace {

std::vector<std::string> Texts(std::initializer_list<int> codes) {
    std::vector<std::string> texts;
    for (const int code : codes) texts.push_back(code != 0 ? LocaleControl::GetString(code) : "");
    return texts;
}

}

InfoBasicView::Params InfoAssist::OnInfoBasic() const {
    // The player's own entry still bears the name and the picture of before a change, and a new player has none.
    const bool isOther = Entry() && Entry()->ObjectID() != UserControl::ObjectID();
    const Ptr<User> user = isOther ? Entry()->User->Data : Ptr<User>(UserControl::Me);
    const bool hasClass = !LeagueControl::ClassName().empty();
    return {
        .profilePath = ViewControl::ToProfilePath(user->profileCode.value_or(-1)),
        .specialUserCode = user->specialUserCode,
        .nickname = user->nickname,
        .trophyIndex = hasClass ? int(LeagueControl::LeagueClass) : -1,
        .useTrophyLight = LeagueWeeklyInfoControl::HasLight(LeagueControl::LeagueClass),
        .className = LeagueControl::ClassName(),
    };
}

InfoOfficialView::Params InfoAssist::OnInfoOfficial() const {
    InfoOfficialView::Params params{.groupHeader = LocaleControl::GetString(40103002),
                                    .leaderCardHeader = LocaleControl::GetString(40103001)};
    if (!ranking_ || (arenaRanking_ && ranking_->GetRecordScore(0) < arenaRanking_->GetRecordScore(0))) return params;

    const Ptr<LeaderCard>& leader = ranking_->User->Data->leaderCard;
    if (const auto card = leader ? CardControl::Find(leader->cardID) : nullptr) {
        params.groupName = card->Group ? card->Group->Name() : "";
        params.emblemPath = card->Group ? card->Group->EmblemImagePath() : nullptr;
        params.artistName = card->ArtistName();
        params.themeName = card->Theme ? card->Theme->Name() : "";
        params.cardParams = ViewData::SetCardSmall(*card, leader->grade, leader->level, false);
    } else if (const auto song = MusicControl::Find(ranking_->GetRecordMusic(0))) {
        params.groupName = song->DisplayGroupName();
        params.emblemPath = ViewControl::ToEmblemPath(song->GroupCode());
    }
    return params;
}

InfoCardBookView::Params InfoAssist::OnInfoCardBook() {
    InfoCardBookView::Params params{.header = LocaleControl::GetString(181101002),
                                    .btnText = LocaleControl::GetString(181101003)};
    if (!CardBookControl::MyInfo) return params;
    if (const Ptr<CardBookControl::GroupItem>& best = CardBookControl::MyInfo->BestCardBook) {
        params.groupName = best->Group->Name();
        params.statusParams = CardBookStatusView::Param::Of(best, true);
    } else {
        params.groupName = LocaleControl::GetString(180701001);
        params.statusParams = CardBookStatusView::Param();
    }
    return params;
}

InfoAccountView::Params InfoAssist::OnInfoAccount() {
    using enum InfoAccountView::TYPE;
    constexpr int savedText = 114004389;
    const std::vector<std::string> linkButtons = Texts({630000137, 40104001});
    if (LoginControl::IsGuest()) return {Guest, Texts({40103011, 40103012}), linkButtons};
    if (LoginControl::IsMembership())
        return {Guest, {LoginControl::AccountCode(), LocaleControl::GetString(savedText)}, linkButtons};
    if (LoginControl::IsTolvanAccount()) {
        return {RegularTolvanAccount,
                {TolvanAccountControl::GetUserID() + " (" + TolvanAccountControl::GetEmail() + ")",
                 LocaleControl::GetString(savedText)},
                Texts({114004369, 40104001, 114004370, 114004003, 114004022}),
                TolvanAccountControl::GetEnableReward()};
    }
    if (const std::optional<SNSPlatformType> platform = LoginControl::LinkedPlatform())
        return {InfoAccountView::TYPE(int(RegularGoogle) + int(*platform)), Texts({114004023}),
                Texts({114004004, 40104001, 114004003, 114004022, 0, 114004374})};
    return {};
}

}
