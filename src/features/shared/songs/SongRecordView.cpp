#include "features/shared/songs/SongRecordView.h"

#include "app/view/ViewControl.h"
#include "data/TimeControl.h"
#include "data/tables/ConfigControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/ArenaControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/RecordControl.h"
#include "features/leagues/WorldRecordControl.h"
#include "features/music/MusicEntry.h"
#include "features/player/SpecialUserControl.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "features/stage/GameControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

namespace {

const Register<SelectMusicRecordView> selectMusicRecordView{"SelectMusicRecordView"};

/// With the emblem and the card of that row, if there is one.
SelectMusicRecordView::Params RecordOfNobody(const Ptr<Ranking>& row) {
    return {.emblemPath = row ? ViewControl::ToEmblemPath(row->GetEmblemGroupCode()) : nullptr,
            .nickname = LocaleControl::GetString(80303001),
            .noRecord = LocaleControl::GetString(80303002),
            .cardParams = ViewData::GetSmallCardViewData(row ? row->CardItem() : nullptr, nullptr, false)};
}

}

void SelectMusicRecordView::OnBuild() {
    AddView("rank", *profile);
    if (card) AddView("rank", *card);
    HideLoading();
}

void SelectMusicRecordView::Refresh(const Params& params) {
    const bool showsScore = params.score > 0 || params.noRecord.empty();
    profile->UpdateFace(params.profilePath);
    nickname->SetNickName(SpecialUserControl::GetNickNameParam(params.nickname, params.specialUserCode));
    score->Object().SetActive(showsScore);
    score->text = Format("{0:N0}", params.score);
    noRecord->Object().SetActive(!showsScore);
    noRecord->text = params.noRecord;
    if (emblem) emblem->UpdateEmblem(params.emblemPath);
    if (card) card->Refresh(params.cardParams);
}

void SongRecords::LoadWorldRecord(int16_t musicCode, bool needRequest, Delegate<void(RankData)> callback) {
    MusicRankingControl::LoadRankData(musicCode, RecordControl::GetCurrentWorldRecordCode(), needRequest,
                                      MusicRank::Type::Summary, std::move(callback));
}

Ptr<Ranking> SongRecords::WorldRanker(const RankData& rankData, const MusicEntry& music) {
    const auto season = WorldRecordControl::FindSeasonData(RecordControl::GetCurrentWorldRecordCode());
    if (!rankData || !season) return nullptr;
    const Ptr<Ranking> ranker = rankData->CalcWorldRanker(UserControl::Me, GameControl::GetRecord(music.Code()));
    return ranker && Qualifies(ranker->Score, music) && season->IsDisplayed(ranker->UpdatedTime()) ? ranker : nullptr;
}

bool SongRecords::Qualifies(int64_t score, const MusicEntry& music) {
    const auto ruleEnds = DateTime::TryParse(ConfigControl::GetSafe("", GameConfig::WORLDRECORD_VER));
    return score >= music.WorldrecordQualifyingScore() || TimeControl::CurrentTime() >= ruleEnds.value_or(DateTime());
}

Ptr<Ranking> SongRecords::BestOwnRow() {
    const Ptr<Ranking> weekly = LeagueControl::MyRanking, arena = ArenaControl::MyRanking;
    return arena && (!weekly || arena->GetRecordScore(0) > weekly->GetRecordScore(0)) ? arena : weekly;
}

SelectMusicRecordView::Params SongRecords::OfWorld(const Ptr<Ranking>& ranker) {
    SelectMusicRecordView::Params params = RecordOfNobody(ranker);
    if (!ranker) return params;
    params.profilePath = ViewControl::ToProfilePath(ranker->ProfileCode());
    params.specialUserCode = ranker->SpecialUserCode();
    params.nickname = ranker->Name();
    params.score = ranker->Score;
    return params;
}

SelectMusicRecordView::Params SongRecords::OfPlayer(int16_t musicCode) {
    SelectMusicRecordView::Params params = RecordOfNobody(BestOwnRow());
    params.noRecord = LocaleControl::GetString(630300010);
    if (const Ptr<Record> record = GameControl::GetRecord(musicCode)) params.score = record->highscore;
    if (!UserControl::IsOpened()) return params;
    params.profilePath = ViewControl::ToProfilePath(UserControl::ProfileCode());
    params.specialUserCode = int16_t(UserControl::MySpecialUserType());
    params.nickname = UserControl::Nickname();
    return params;
}

}
