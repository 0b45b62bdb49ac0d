#pragma once

#include "features/leagues/MusicRankingControl.h"
#include "features/shared/cards/CardSmallView.h"
#include "features/shared/players/Emblem.h"
#include "features/shared/players/NickName.h"
#include "features/shared/players/Profile.h"

namespace kestrava {

class MusicEntry;

/// Who holds a record of a song, with which score and card.
class SelectMusicRecordView : public View {
public:
    struct Params {
        Ptr<DownloadPath> profilePath, emblemPath;
        int16_t specialUserCode = 0;
        std::string nickname;
        int score = 0;
        std::string noRecord;  // instead of a score of 0
        CardSmallViewParams cardParams;
    };

    Bound<Profile> profile{this, "profile"};
    Bound<NickName> nickname{this, "nickname"};
    Bound<Text> score{this, "score"}, noRecord{this, "noRecord"};
    Optional<Emblem> emblem{this, "emblem"};
    Optional<CardSmallView> card{this, "card"};
    Optional<GameObject> loading{this, "loading"};

    using View::Refresh;
    void Refresh(const Params& params);
    void ShowLoading() { loading->SetActive(true); }
    void HideLoading() { loading->SetActive(false); }

    void OnBuild() override;
};

/// The two records that the screens before a stage show of its song.
class SongRecords {
public:
    using RankData = Ptr<MusicRankingControl::Data>;

    /// The first of this season.
    static void LoadWorldRecord(int16_t musicCode, bool needRequest, Delegate<void(RankData)> callback);
    /// Absent when nobody's score counts as a world record.
    static Ptr<Ranking> WorldRanker(const RankData& rankData, const MusicEntry& music);
    /// Until a day that the configuration names, only a score that reaches the song's qualifying score is one.
    static bool Qualifies(int64_t score, const MusicEntry& music);
    /// The player's row of the weekly league or the arena, whichever has the better song. Absent without either.
    static Ptr<Ranking> BestOwnRow();

    static SelectMusicRecordView::Params OfWorld(const Ptr<Ranking>& ranker);
    static SelectMusicRecordView::Params OfPlayer(int16_t musicCode);
};

}
