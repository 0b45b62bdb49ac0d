/*
 * Gives a player goods of every category it knows and gathers a list of them for the client. Grant
 * is the centre: it sends each category down the first branch that fits, while GrantIcon and Draw
 * look up a row in the content and then call it. A random box goes back through Draw, so its
 * contents are granted like any others. Cards that find no room go to the post box instead. One
 * object collects all its grants under a single tag.
 */
#include "server/goods/Goods.h"

#include "server/base/Chance.h"
#include "server/post/PostBox.h"

namespace serving {

using enum PaymentCategory;

namespace {

/// The goods that are one number of the player's row.
const char* ColumnOf(PaymentCategory category) {
    // These are column names for Player::Add. Null means that the category is kept in some other
    // way.
    switch (category) {
    case DIAMOND: return "diamond";
    case FREE_DIAMOND: return "freeDiamond";
    case RHYTHM_POINT: return "rhythmPoint";
    case FREE_RHYTHM_POINT: return "freeRhythmPoint";
    case HEADPHONE: return "headphone";
    case FREE_HEADPHONE: return "freeHeadphone";
    case TOLVANCOIN: return "tolvanCoin";
    case FREE_TOLVANCOIN: return "freeTolvanCoin";
    case NICKNAME_CHANGER: return "nicknameChanger";
    case THEME_CHANGER: return "themeChanger";
    case CARD_INVENTORY_EXPAND: return "maxCardInvenCount";
    default: return nullptr;
    }
}

// Kept as items with a count, apart for each code.
bool IsTicket(PaymentCategory category) {
    return category == SELECT_CARD || category == SELECT_ARTIST || category == SELECT_GROUP ||
           category == JUMPUP_TICKET;
}

bool IsOwnedOnce(PaymentCategory category) {
    return category == PROFILE || category == MYLOBBY_BG || category == LIVE_THEME_CARD || category == VIDEO ||
           category == SOUND || category == ARTIST_PACK || category == ARTIST_PACK_PACKAGE;
}

// Made on first use, because givers are static objects in other source files and may be
// constructed before anything here.
std::map<PaymentCategory, Goods::Giver::Function>& Givers() {
    static std::map<PaymentCategory, Goods::Giver::Function> givers;
    return givers;
}

}

// A second giver for the same category replaces the first.
Goods::Giver::Giver(PaymentCategory category, Function give) { Givers()[category] = give; }

Goods& Goods::Grant(PaymentCategory category, int quantity, int code) {
    // Nothing is given or listed for zero or less, and the chain of calls goes on.
    if (quantity <= 0) return *this;
    // Asked first, so a registered giver takes precedence over the branches below.
    if (Givers().contains(category)) {
        List(category, quantity, Givers().at(category)(player_, quantity, code));
    } else if (const char* const column = ColumnOf(category)) {
        player_.Add(column, quantity);
        List(category, quantity);
    } else if (IsTicket(category)) {
        player_.AddItem(category, code, quantity);
        List(category, quantity,
             Json::Array({Json::Object({{"category", category}, {"code", code}, {"count", quantity}})}));
    } else if (IsOwnedOnce(category)) {
        GrantOnce(category, code);
    } else if (category == RANDOM_BOX) {
        // Each box is drawn by itself, so two boxes can hold different things. What is listed is
        // the contents, not the box.
        for (int box = 0; box < quantity; ++box) Draw("mystery box");
    } else if (category == LIMITED_CARD_SELECT) {
        // Kept in the post box one by one; for this category the code is the grade that Draw
        // passes on. Nothing is added to the list here.
        for (int choice = 0; choice < quantity; ++choice) PostBox(player_).KeepChoice(code);
    } else if (!TakesRoom(category)) {
        // Stops loudly on an unknown category, since the goods would otherwise be lost without a
        // trace.
        throw std::logic_error("Goods::Grant knows no way to give category " + std::to_string(int(category)));
    } else if (!HasRoomFor(category, quantity)) {
        // All or nothing: if the whole quantity does not fit, all of it goes to the post box.
        PostBox(player_).KeepCards(category, quantity);
    } else if (category == CARD_PACK_MATERIAL) {
        GrantMaterial(quantity, code);
    } else {
        GrantPack(category, quantity);
    }
    return *this;
}

void Goods::GrantOnce(PaymentCategory category, int code) {
    static constexpr int diamondsForABackdrop = 15;
    // A package is owned as the artist pack itself, so having either one makes the other a
    // duplicate.
    const PaymentCategory kind = category == ARTIST_PACK_PACKAGE ? ARTIST_PACK : category;
    if (!player_.Owns(kind, code)) {
        player_.AddItem(kind, code);
        List(category, 1, Json::Array({ContextOf(kind, code)}));
    } else if (kind == MYLOBBY_BG) {
        // A backdrop owned already turns into 15 free diamonds, which are listed as diamonds. Any
        // other duplicate gives nothing and is not listed.
        Grant(FREE_DIAMOND, diamondsForABackdrop);
    }
}

Json Goods::ContextOf(PaymentCategory category, int code) const {
    const Context& context = player_.GetContext();
    const char* const key = category == PROFILE       ? "profileCode"
                            : category == MYLOBBY_BG  ? "bgCode"
                            : category == ARTIST_PACK ? "artistPackCode"
                                                      : "code";
    // The rowid exists only once the item is stored, so call this after AddItem.
    const Json id = context.database.Value("SELECT rowid FROM items WHERE owner = ? AND category = ? AND code = ?",
                                           {player_.Id(), category, code});
    return Json::Object({{key, code}, {"objectID", id}, {"owner", player_.Id()}, {"createdAt", context.now}});
}

void Goods::List(PaymentCategory category, int quantity, Json context) {
    granted_.Add(
        Json::Object({{"tag", tag_}, {"item", category}, {"quantity", quantity}, {"context", std::move(context)}}));
}

// The first row with this icon decides the category and code; an icon without a row is an error in
// the content.
Goods& Goods::GrantIcon(int icon, int quantity) {
    for (const Json& row : player_.GetContext().content.List("goods").Items())
        if (row["icon"].AsInt() == icon)
            return Grant(PaymentCategory(row["category"].AsInt()), quantity, FromJson<int>(row["code"]));
    throw packing::WorldError("lists/goods.csv does not say what icon " + std::to_string(icon) + " stands for");
}

// Draws once and multiplies: a row with quantity 3 and times 10 gives 30 of the same goods, not
// ten separate draws.
Goods& Goods::Draw(const std::string& name, int times) {
    const Json& row = DrawRow(player_.GetContext(), name);
    const auto category = PaymentCategory(row["category"].AsInt());
    return Grant(category, row["quantity"].AsInt() * times,
                 FromJson<int>(row[category == LIMITED_CARD_SELECT ? "grade" : "code"]));
}

// All draws share one list. Rows of other names weigh 0, so only those of this draw can be picked.
const Json& Goods::DrawRow(Context& context, const std::string& name) {
    return Pick(context.content.List("draws").Items(), context.random, name,
                [&](const Json& row) { return row["draw"].AsText() == name ? row["weight"].AsInt() : 0; });
}

}
