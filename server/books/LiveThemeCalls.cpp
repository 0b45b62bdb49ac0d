// What a player does with live themes and artist packs. Owning them is a matter of the table `items`.
#include "server/Samples.h"
#include "server/calls/Call.h"
#include "world/schema/CardRows.h"
#include "world/schema/MusicRows.h"

namespace serving {

namespace {

using enum PaymentCategory;

// Their keys allow one card in an artist's seat, one behind a group's songs, and one lead theme.
const Database::Step liveThemeTables{"live themes", R"(
    CREATE TABLE liveDecks (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        artist INTEGER NOT NULL,
        cardID INTEGER NOT NULL,
        PRIMARY KEY (owner, artist));
    CREATE TABLE liveBackgrounds (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        groupID INTEGER NOT NULL,
        cardID INTEGER NOT NULL,
        PRIMARY KEY (owner, groupID));
    CREATE TABLE liveLeaders (
        owner INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE,
        theme INTEGER NOT NULL);
)"};

Json GetLiveThemes(Call& call) {
    const Player me = call.Me();
    // A table's name cannot be bound to a ?, so it is joined into the text; it must come from the
    // code, as the two names below do, and not from a call.
    const auto uses = [&](const std::string& table, int cardID) {
        return call.database.Finds("SELECT 1 FROM " + table + " WHERE owner = ? AND cardID = ?", {me.Id(), cardID});
    };
    // Null both when the card has no such extra and when the player does not own it.
    const auto ifOwned = [&](PaymentCategory category, std::optional<int16_t> code) {
        return code && me.Owns(category, *code) ? Json(*code) : Json();
    };
    // The rowid given out here is the objectID by which NamedLiveCard later finds the item again.
    const Json owned =
        call.database.Rows("SELECT rowid AS objectID, code FROM items WHERE owner = ? AND category = ? ORDER BY rowid",
                           {me.Id(), LIVE_THEME_CARD});
    Json cards = Json::Array();
    // An owned item whose code has no row in the content is left out of the list.
    for (const Json& item : owned.Items())
        if (const auto* const card = call.content.Find<LiveThemeCardData>(item["code"].AsInt()))
            cards.Add(Json::Object({{"objectID", item["objectID"]},
                                    {"liveThemeCard", card->code},
                                    {"isEquip", uses("liveDecks", card->code)},
                                    {"isBackground", uses("liveBackgrounds", card->code)},
                                    {"liveThemeSound", ifOwned(SOUND, card->liveThemeSoundID)},
                                    {"liveThemeGif", ifOwned(VIDEO, card->liveThemeGifID)}}));
    return Json::Object(
        {{"liveThemeCards", cards},
         {"liveThemeSounds", me.Owned(SOUND)},
         {"liveThemeGifs", me.Owned(VIDEO)},
         {"liveThemeLeader", call.database.Value("SELECT theme FROM liveLeaders WHERE owner = ?", {me.Id()})}});
}

Json SetLeader(Call& call) {
    const Player me = call.Me();
    const auto theme = call.Param<int64_t>(0);
    // Serves both cases: it is all that taking the leader away needs, and it makes room for the
    // INSERT below, which would otherwise break the primary key when a leader is already set.
    call.database.Run("DELETE FROM liveLeaders WHERE owner = ?", {me.Id()});
    if (!call.Param<bool>(1)) return {};
    // A theme has no item of its own. One owned card of it is enough to make it the leader.
    Require(std::ranges::any_of(call.content.All<LiveThemeCardData>(),
                                [&](const LiveThemeCardData& card) {
        return card.liveThemeID == theme && me.Owns(LIVE_THEME_CARD, card.code);
    }),
            Code::NOT_AVAILABLE_PRODUCT);
    call.database.Run("INSERT INTO liveLeaders VALUES (?, ?)", {me.Id(), theme});
    return {};
}

/// The player's own, by the object id that the call names.
const LiveThemeCardData& NamedLiveCard(Call& call) {
    // Owner and category are part of the query, so the id of another player's item, or of an item
    // of another kind, finds nothing and is refused like an unknown one.
    const Json code = call.database.Value("SELECT code FROM items WHERE rowid = ? AND owner = ? AND category = ?",
                                          {call.Param<int64_t>(0), call.Me().Id(), LIVE_THEME_CARD});
    const auto* const card = code.IsNull() ? nullptr : call.content.Find<LiveThemeCardData>(code.AsInt());
    Require(card, Code::NOT_AVAILABLE_PRODUCT);
    return *card;
}

// Both tables hold owner, place and card in this order, with owner and place as their key, so
// REPLACE puts out whichever card had the place. Removal goes by the card instead: if 71 has taken
// the seat of 70, a late request to remove 70 deletes nothing and 71 stays.
Json PutLiveCard(Call& call, const std::string& table, int place, int cardID) {
    if (call.Param<bool>(1))
        call.database.Run("REPLACE INTO " + table + " VALUES (?, ?, ?)", {call.Me().Id(), place, cardID});
    else call.database.Run("DELETE FROM " + table + " WHERE owner = ? AND cardID = ?", {call.Me().Id(), cardID});
    return {};
}

Json EquipLiveCard(Call& call) {
    // Ownership is checked for removal as well as for equipping. The seat follows from the card's
    // artist, so the client does not choose it.
    const LiveThemeCardData& card = NamedLiveCard(call);
    return PutLiveCard(call, "liveDecks", card.artistID, card.code);
}

Json EquipLiveBackground(Call& call) {
    const LiveThemeCardData& card = NamedLiveCard(call);
    // The card knows only its theme, and the theme knows the group whose background it becomes. A
    // theme without a row is refused, even when the card is to be removed.
    const auto* const theme = call.content.Find<LiveThemeData>(card.liveThemeID);
    Require(theme, Code::NOT_AVAILABLE_PRODUCT);
    return PutLiveCard(call, "liveBackgrounds", theme->groupID, card.code);
}

Json GetMyArtistPack(Call& call) {
    return call.database.Rows("SELECT owner, code AS artistPackCode FROM items WHERE owner = ? AND category = ?",
                              {call.Me().Id(), ARTIST_PACK});
}

Json EquipArtistPack(Call& call) {
    const int code = call.Param<int16_t>(0);
    const bool isEquip = call.Param<bool>(1);
    // Taking a pack off needs no check, and the code sent with it is ignored. Putting one on needs
    // both a row in the content and ownership.
    Require(!isEquip || (call.content.Find<ArtistPackData>(code) && call.Me().Owns(ARTIST_PACK, code)),
            Code::ARTIST_PACK_NOT_EXIST);
    // Null stands for no pack, which the column allows.
    call.Me().Set("artistPack", isEquip ? Json(code) : Json());
    return {};
}

const Calls liveThemeCalls{
    {"LiveThemeBook.getList", GetLiveThemes},   {"LiveThemeBook.setLeader", SetLeader},
    {"LiveThemeBook.equipCard", EquipLiveCard}, {"LiveThemeBook.equipBackground", EquipLiveBackground},
    {"Store.getMyArtistPack", GetMyArtistPack}, {"Store.equipArtistPack", EquipArtistPack},
};

/// The first cards of a theme, with their sounds and live photos.
void GiveLiveCards(Player player, int theme, int count) {
    for (const LiveThemeCardData& card : player.GetContext().content.All<LiveThemeCardData>()) {
        // `count` falls only at cards of the theme, because the first test cuts the second short
        // for all others. With a count of 2 the first two such cards see 2 and 1 and are given,
        // and the third sees 0 and is passed over. A theme with fewer cards gives all it has.
        if (card.liveThemeID != theme || count-- <= 0) continue;
        player.AddItem(LIVE_THEME_CARD, card.code);
        if (card.liveThemeSoundID) player.AddItem(SOUND, *card.liveThemeSoundID);
        if (card.liveThemeGifID) player.AddItem(VIDEO, *card.liveThemeGifID);
    }
}

const Listener<SampleMade> sampleLiveThemes{"live themes", [](Player player, const SampleMade& made) {
    // A new player owns no live cards and has no leader.
    if (made.sample == Sample::New) return;
    const bool isRich = made.sample == Sample::Rich;
    GiveLiveCards(player, 121, isRich ? 4 : 5);
    // SetLeader's check is not run here, so the theme must be one whose cards this listener gives:
    // 121 has them already, and 112 gets them below. The plain INSERT expects that no leader is
    // set yet.
    player.GetContext().database.Run("INSERT INTO liveLeaders VALUES (?, ?)", {player.Id(), isRich ? 112 : 121});
    if (!isRich) return;
    GiveLiveCards(player, 111, 6);
    GiveLiveCards(player, 112, 7);
    GiveLiveCards(player, 151, 13);
    player.AddItem(ARTIST_PACK, 1302);
    player.AddItem(MYLOBBY_BG, 131);
}};

}

}
