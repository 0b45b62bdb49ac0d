#pragma once

#include "client/records/LeagueRecords.h"
#include "orrery/base/time/DateTime.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

struct CardItem;

/// The player of a row. It shares the server's record, so the own row follows a change of name or picture.
class Person {
public:
    using PathList = std::vector<Ptr<DownloadPath>>;

    explicit Person(Ptr<User> user) { SetData(std::move(user)); }

    /// Without a known leader card the last one stays.
    void SetData(Ptr<User> user);

    int64_t ObjectID() const { return Data ? Data->objectID : -1; }
    std::string Name() const { return Data ? Data->nickname : ""; }
    int16_t SpecialUserCode() const { return Data ? Data->specialUserCode : int16_t(0); }
    int ProfileCode() const { return Data ? Data->profileCode.value_or(-1) : -1; }
    int16_t EmblemGroupCode() const;

    void ExtractPath(PathList& paths) const;  // face, emblem and card
    void ExtractProfilePath(PathList& paths) const;

    Ptr<User> Data;
    Ptr<kestrava::CardItem> CardItem;
};

/// One of the songs that count for a row.
struct RecordInfo {
    int16_t MusicID = -1;  // -1: an empty slot
    int Score = 0;

    bool operator==(const RecordInfo&) const = default;
};

/// A row of any ranking: who, at which place, with what score and which songs. Without a person it is a free slot.
class Ranking {
public:
    Ranking() = default;
    explicit Ranking(Ptr<kestrava::User> user) { UpdateUser(std::move(user)); }

    /// Of a running week, in the weekly league or the arena.
    template <size_t songs>
    static Ranking OfWeek(const Ptr<kestrava::User>& user, const WeekRanking<songs>& wire) {
        Ranking row(user);
        row.UpdatedTimeMs = wire.updatedAt;
        row.SetRecords(wire.musicID, wire.score);
        return row;
    }
    static Ptr<Ranking> Of(const Ptr<LeagueWeeklyInfo::Ranking>& wire);
    static Ptr<Ranking> Of(const Ptr<SettledRanking>& wire);

    /// Whether `left` stands higher in a league: by score, then the later one, then the larger id.
    static bool Compare(const Ptr<Ranking>& left, const Ptr<Ranking>& right);
    /// The server's wide numbers as a row holds them: without fraction, and cut off at the limits.
    static int Narrow(double number);

    void UpdateUser(Ptr<kestrava::User> user);
    /// A row under an earlier nickname is not the player's own.
    bool IsMe() const;

    int64_t ObjectID() const { return User ? User->ObjectID() : -1; }
    std::string Name() const { return User ? User->Name() : ""; }
    int16_t SpecialUserCode() const { return User ? User->SpecialUserCode() : int16_t(0); }
    int ProfileCode() const { return User ? User->ProfileCode() : -1; }
    Ptr<kestrava::CardItem> CardItem() const { return User ? User->CardItem : nullptr; }
    int16_t GetEmblemGroupCode() const { return User ? User->EmblemGroupCode() : int16_t(-1); }
    DateTime UpdatedTime() const;
    /// What the player is told: nobody has a place without a point.
    int Place() const { return Score > 0 ? Rank : -1; }

    std::optional<RecordInfo> TopRecord() const;
    // -1 where there is no such entry.
    int GetRecordScore(int index) const { return HasRecord(index) ? RecordList[size_t(index)].Score : -1; }
    int GetRecordMusic(int index) const { return HasRecord(index) ? RecordList[size_t(index)].MusicID : -1; }

    void ExtractPath(Person::PathList& paths) const;
    void ExtractProfilePath(Person::PathList& paths) const;
    void ExtractAlbumPath(Person::PathList& paths) const;

    Ptr<Person> User;
    int Rank = 0;  // from 0; negative: not placed
    int Score = 0;
    bool IsArena = false;
    std::vector<RecordInfo> RecordList;  // the best first
    int64_t UpdatedTimeMs = -1;

private:
    void SetRecords(std::span<const int16_t> songs, std::span<const int> scores);
    bool HasRecord(int index) const { return index >= 0 && index < std::ssize(RecordList); }
};

using RankingRows = std::vector<Ptr<Ranking>>;

}
