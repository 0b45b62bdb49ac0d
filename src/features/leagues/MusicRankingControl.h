#pragma once

#include "client/records/StageRecords.h"
#include "features/leagues/Ranking.h"
#include "foundation/tasks/CancellableSignal.h"
#include "orrery/base/OrderedMap.h"

namespace kestrava {

/// The best players of a song in a season, as the ranking server lists them.
struct MusicRank {
    enum class Type { Empty, Summary, Full };  // a summary has the first alone

    struct Item : User {
        int highscore = 0;
        int64_t updatedAt = 0;
        RECORD(objectID, specialUserCode, nickname, Keyed(profileCode, "profileCode", "profileImage"), leaderCard,
               highscore, updatedAt)
    };

    /// Takes over what is newer in `other`, and keeps the best `cut`.
    void Migrate(const MusicRank& other, int cut);

    Type type = Type::Empty;
    int64_t nextUpdate = 0;
    Records<Item> ranking;
    RECORD(type, nextUpdate, ranking)
};

/// The world ranking of each song, with the player's own score worked in: the server's list may be some minutes old.
class MusicRankingControl {
public:
    using Signal = Ptr<CancellableSignal>;

    class MusicRanking : public Ranking {
    public:
        MusicRanking(Ptr<MusicRank::Item> item, int rawIndex) : RawIndex(rawIndex) { UpdateRaw(std::move(item)); }

        void UpdateRaw(Ptr<MusicRank::Item> item);

        int RawIndex;  // in the server's list
        Ptr<MusicRank::Item> Raw;
    };

    class Data {
    public:
        Data(int16_t code, MusicRank raw) : Code(code), Raw(std::move(raw)) { Rebuild(); }

        Ptr<MusicRanking> WorldRanker() const { return List.empty() ? nullptr : List.front(); }
        /// The first, or the player when `record` has beaten it in this season.
        Ptr<MusicRanking> CalcWorldRanker(const Ptr<User>& user, const Ptr<Record>& record) const;

        void Rebuild();
        void MergeMyRecord(const Record& record, int seasonCode);
        void Migrate(const Data& other);
        void MigrateForMyRank(const MusicRanking& mine);
        void UpdateMyRankInfo_ForClient();

        // One file for each player and song (MusicRankingCache.cpp). A cancelled signal ends them silently.
        void SaveCacheAsync(Signal signal, Delegate<void()> callback = {}) const;
        static void LoadCacheAsync(Signal signal, int16_t code, Delegate<void(Ptr<Data>)> callback);
        static void DeleteCache(int16_t code);

        int16_t Code;
        MusicRank Raw;
        std::vector<Ptr<MusicRanking>> List;
        Ptr<MusicRanking> MyRanking;
    };

    static inline PerRun<OrderedMap<int16_t, Ptr<Data>>> Map;

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }
    static Ptr<Data> Get(int16_t code) { return Map.value_or(code); }

    /// It always downloads, and always calls back: with an empty list when anything has gone wrong.
    static void LoadRankData(int16_t code, int seasonCode, bool needRequest, MusicRank::Type type,
                             Delegate<void(Ptr<Data>)> callback);

    /// 1 when the challenger on the right is better, -1 when the holder is: by score, the earlier time, the smaller id.
    static int CalcNewRanker(int leftScore, int rightScore, int64_t leftTime, int64_t rightTime, int64_t leftID,
                             int64_t rightID);

private:
    static inline PerRun<bool> isOpened_;
};

}
