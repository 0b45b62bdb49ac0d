#pragma once

#include "features/leagues/Ranking.h"

namespace kestrava {

class MusicEntry;

/// The star league: one song a day, and all players in one ranking. Its week ends with that of the weekly league.
class KestravaLeagueControl {
public:
    using Callback = Delegate<void(int code)>;

    /// What was fetched holds until the next day of the league begins.
    class OfADay {
    public:
        OfADay();
        bool IsExpired() const;

        const DateTime FetchedAt;
        const TimeSpan RemainingTime;  // of the week, at that time
    };

    class RankData : public OfADay {
    public:
        explicit RankData(Ptr<KestravaLeagueRank> reply);

        int64_t Rank() const { return model->rank; }  // from 0; negative: not placed yet
        double TotalScore() const { return model->totalScore; }
        double Rate() const { return model->rate; }
        bool IsReceivedReward() const { return model->isReceived; }  // a reward waits

        Ptr<KestravaLeagueRank::RankInfo> GetRankInfo(int index) const;
        Ptr<Ranking> GetRanking(int index) const;
        /// It shows the leader card of the player's row in the weekly league.
        Ptr<Ranking> GetMyRanking() const;

        const Ptr<KestravaLeagueRank> model;
        int SlotMe = 0;
        RankingRows RankingList;
    };

    class MusicData : public OfADay {
    public:
        using MusicInfo = KestravaLeagueMusic::MusicInfo;

        explicit MusicData(Ptr<KestravaLeagueMusic> reply);

        int Today() const { return model->curday; }  // from 1
        const Records<MusicInfo>& MusicInfoArray() const { return model->musicList; }
        // Absent, or 0, when the week has no such day.
        Ptr<MusicInfo> TodayMusicInfo() const;
        Ptr<MusicEntry> TodayMusicData() const;
        int PlayCount() const;

        void ChangeMusic(const kestrava::ChangeMusic& changed);

        const Ptr<KestravaLeagueMusic> model;
        std::vector<Ptr<MusicEntry>> MusicDataArray;  // absent for an unknown song

    private:
        bool HasDay(int day) const { return day >= 1 && day <= std::ssize(MusicDataArray); }
    };

    /// How a week has ended.
    struct RewardData {
        Ptr<KestravaLeagueReward> model;
        Rewards RewardList;
    };

    static inline PerRun<Ptr<MusicData>> Music;  // absent while it is being fetched
    static inline PerRun<Ptr<RankData>> Rank;
    static inline PerRun<Ptr<RewardData>> Reward;  // the last that was taken

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    static void GetRank(Callback callback, int option = 0);  // of NetworkHandler
    static void GetMusic(Callback callback);
    /// The server picks another song for today.
    static void ChangeMusic(Delegate<void(int code, Ptr<kestrava::ChangeMusic>)> callback);
    static void ChangeMusic(const kestrava::ChangeMusic& changed);
    /// The caller grants it.
    static void GetReward(Delegate<void(int code, Ptr<RewardData>)> callback);

private:
    static inline PerRun<bool> isOpened_;
};

}
