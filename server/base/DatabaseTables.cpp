// What all features of the server share. Columns have the names that the wire gives them; times are Unix milliseconds.

#include "server/base/Database.h"

namespace serving {

// The root of all steps: its empty `after` is what ends the chain in TakeStep. A player shares the
// objectID of its login, so deleting the login removes the player, and with it the tokens and
// whatever else refers to the player by a cascade. A maker account outlives its player and only
// has `player` set to null; UNIQUE still lets many accounts have null there. NOCASE makes "Ann"
// and "ann" the same name, for ASCII letters only. Columns that are NOT NULL without a default,
// such as channel or freeHeadphone, must be given when a player is inserted.
static const Database::Step accountTables{"accounts", R"(
    CREATE TABLE logins (
        objectID INTEGER PRIMARY KEY AUTOINCREMENT,                       -- also that of the player
        provider INTEGER NOT NULL,
        userID TEXT NOT NULL UNIQUE COLLATE NOCASE,
        passwordHash TEXT NOT NULL,
        guestUserID TEXT,                                                 -- offered while a link is being undone
        guestPasswordHash TEXT);
    CREATE TABLE players (
        objectID INTEGER PRIMARY KEY REFERENCES logins ON DELETE CASCADE,
        nickname TEXT NOT NULL UNIQUE COLLATE NOCASE,
        specialUserCode INTEGER NOT NULL DEFAULT 0,
        profileImage INTEGER,
        leaderCard JSON,
        channel INTEGER NOT NULL,
        language INTEGER NOT NULL,
        tutorialStep INTEGER NOT NULL DEFAULT -1,
        cardInvenExpandCount INTEGER NOT NULL DEFAULT 0,
        maxCardInvenCount INTEGER NOT NULL,
        diamond INTEGER NOT NULL DEFAULT 0,
        freeDiamond INTEGER NOT NULL DEFAULT 0,
        rhythmPoint INTEGER NOT NULL DEFAULT 0,
        freeRhythmPoint INTEGER NOT NULL DEFAULT 0,
        headphone INTEGER NOT NULL DEFAULT 0,
        freeHeadphone INTEGER NOT NULL,
        lastHeadphoneCharge INTEGER NOT NULL,
        tolvanCoin INTEGER NOT NULL DEFAULT 0,
        freeTolvanCoin INTEGER NOT NULL DEFAULT 0,
        nicknameChanger INTEGER NOT NULL DEFAULT 0,
        themeChanger INTEGER NOT NULL DEFAULT 0,
        myLobbyBg INTEGER,
        equipedLobbyBgList JSON NOT NULL DEFAULT '[]',
        artistPack INTEGER,
        leagueClass INTEGER NOT NULL DEFAULT 0,
        lastLogin INTEGER NOT NULL,
        createdAt INTEGER NOT NULL);
    CREATE TABLE tokens (
        number INTEGER PRIMARY KEY AUTOINCREMENT,
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        digest TEXT NOT NULL UNIQUE,
        expiresAt INTEGER NOT NULL);
    CREATE TABLE answers (                                                -- the latest that changed something
        number INTEGER PRIMARY KEY AUTOINCREMENT,
        request TEXT NOT NULL UNIQUE,
        body TEXT NOT NULL);
    CREATE TABLE makerAccounts (
        number INTEGER PRIMARY KEY AUTOINCREMENT,
        id TEXT NOT NULL UNIQUE COLLATE NOCASE,
        passwordHash TEXT NOT NULL,
        mailedPasswordHash TEXT,
        step INTEGER NOT NULL DEFAULT 0,
        email TEXT COLLATE NOCASE,
        birth_year TEXT,
        gender INTEGER,
        mailing BOOL,
        codeDigest TEXT,
        codeExpiresAt INTEGER,
        codeTries INTEGER,
        player INTEGER UNIQUE REFERENCES players ON DELETE SET NULL,
        isRewarded BOOL NOT NULL DEFAULT FALSE);
    CREATE TABLE makerTokens (
        digest TEXT PRIMARY KEY,
        account INTEGER NOT NULL REFERENCES makerAccounts ON DELETE CASCADE,
        isRefresh BOOL NOT NULL,
        expiresAt INTEGER NOT NULL);
)",
                                          ""};

// Steps that name no `after` build on this one. Each card is a row of its own, so a player can
// hold several with the same cardID, whereas an item has one row for each owner, category and
// code, and more of it raises `count`. `items` has no id column; the live themes use SQLite's own
// rowid as its objectID, so the table must not become WITHOUT ROWID. Codes such as cardID and
// musicID have no REFERENCES, as their rows are in Content and not in the database. The index
// stagesByOwner also serves queries by owner alone, its first column.
static const Database::Step belongingTables{"belongings", R"(
    CREATE TABLE cards (
        objectID INTEGER PRIMARY KEY AUTOINCREMENT,
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        cardID INTEGER NOT NULL,
        grade INTEGER NOT NULL,
        level INTEGER NOT NULL,
        score INTEGER NOT NULL,
        energy INTEGER NOT NULL,
        isEquip BOOL NOT NULL DEFAULT FALSE,
        isLock BOOL NOT NULL DEFAULT FALSE);
    CREATE INDEX cardsByOwner ON cards (owner);
    CREATE TABLE items (                                                  -- tickets, profile pictures, backdrops
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        category INTEGER NOT NULL,
        code INTEGER NOT NULL,
        count INTEGER NOT NULL,
        PRIMARY KEY (owner, category, code));
    CREATE TABLE memberships (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        product INTEGER NOT NULL,
        days INTEGER NOT NULL,
        startedAt INTEGER NOT NULL,
        PRIMARY KEY (owner, product));
    CREATE TABLE messages (
        objectID INTEGER PRIMARY KEY AUTOINCREMENT,
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        provideItem INTEGER,
        provideItemSub TEXT,
        quantity INTEGER,
        sender TEXT,
        type INTEGER NOT NULL,
        subject TEXT NOT NULL,
        description TEXT NOT NULL,
        status INTEGER NOT NULL DEFAULT 0,
        isLimited BOOL NOT NULL,
        expiredAt INTEGER NOT NULL);
    CREATE INDEX messagesByOwner ON messages (owner);
    CREATE TABLE stages (                                                 -- all records and rankings follow from these
        objectID INTEGER PRIMARY KEY AUTOINCREMENT,
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        musicID INTEGER NOT NULL,
        difficulty INTEGER NOT NULL,
        completedAt INTEGER,
        score INTEGER,
        stars INTEGER,
        leaderCard JSON);
    CREATE INDEX stagesByOwner ON stages (owner, musicID);
    CREATE INDEX stagesBySong ON stages (musicID, completedAt);
)",
                                            "accounts"};

}
