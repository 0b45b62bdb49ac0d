/*
 * Keeps a player's messages, and the goods attached to them, in the messages table. Each way of
 * sending builds a JSON object and ends in Send, the one place that inserts. List reads what has
 * not expired and fills in the addresses of pictures. Take checks the message and the room for
 * cards, deletes the message and has Goods grant what it held. Goods in turn calls KeepCards for
 * packs without room.
 */
#include "server/PostBox.h"

#include "server/Goods.h"

namespace serving {

namespace {

// Stored with each message, so reordering would change what old rows mean.
enum class MessageType { Card, Notice, Event, Gift };

// Takes the owner and then the present time, before any further parameters. A limited message
// whose expiredAt equals that time is already gone.
const std::string currentOfOwner = " FROM messages WHERE owner = ? AND (NOT isLimited OR expiredAt > ?)";

/// The code of a ticket counts from its best grade.
constexpr std::string_view ticketGrades = "RSABC";

// "R" gives 0, "A" 2 and "C" 4. A letter that is not found also gives 4, as the minimum cuts npos
// down to the last index; what is no text gives 0.
int TicketCode(const Json& grade) {
    return grade.IsText() ? int(std::min(ticketGrades.find(grade.AsText()), ticketGrades.size() - 1)) : 0;
}

}

void PostBox::Send(const Json& message) {
    owner_.GetContext().database.Run(
        "INSERT INTO messages (owner, provideItem, provideItemSub, quantity, sender, type, subject, description, "
        "isLimited, expiredAt) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
        {owner_.Id(), message["provideItem"], message["provideItemSub"], message["quantity"], message["sender"],
         message["type"], message["subject"], FromJson<std::string>(message["description"]),
         FromJson<bool>(message["isLimited"]), FromJson<int64_t>(message["expiredAt"])});
}

void PostBox::SendFor(const std::string& occasion) {
    const Context& context = owner_.GetContext();
    // Pictures stay names until the message is read: the server may answer at another address by then.
    const packing::Rows rows(context.now, [](const std::string& name) { return "media:" + name; });
    // More than one line may match, and each becomes a message of its own.
    for (const packing::Line& line : context.content.Packed().GetWorld()["messages"])
        if (line["occasion"] == occasion) Send(rows.OfList(line));
}

void PostBox::SendGift(const Player& sender, PaymentCategory category, int quantity, const std::string& greeting) {
    // As the text of a description, a greeting cannot pass for a picture with a link, or for one of the game's texts.
    Send(Json::Object({{"provideItem", category},
                       {"quantity", quantity},
                       {"sender", sender.Get("nickname")},
                       {"type", MessageType::Gift},
                       {"subject", "Locale@9"},
                       {"description", Json::Object({{"text", greeting}}).ToString()}}));
}

void PostBox::SendReward(int icon, int quantity, int texts) {
    // Each goods row with this icon is sent. Its code becomes a letter, 7 % 5 = 2 giving "A",
    // which TicketCode turns back into 2 on Take.
    for (const Json& goods : owner_.GetContext().content.List("goods").Items())
        if (goods["icon"] == Json(icon))
            Send(Json::Object({{"provideItem", goods["category"]},
                               {"provideItemSub",
                                std::string(1, ticketGrades.at(FromJson<size_t>(goods["code"]) % ticketGrades.size()))},
                               {"quantity", quantity},
                               {"type", MessageType::Event},
                               {"subject", "Locale@" + std::to_string(texts)},
                               {"description", "Locale@" + std::to_string(texts + 1)}}));
}

void PostBox::KeepCards(PaymentCategory category, int quantity) {
    Send(Json::Object(
        {{"provideItem", category}, {"quantity", quantity}, {"type", MessageType::Card}, {"subject", "Locale@1"}}));
    owner_.GetContext().Push("exceedMaxCardInventory");
    owner_.GetContext().Push("sendCardPackInPostBox");
}

void PostBox::KeepChoice(int grade) {
    // Counts from the other end than ticketGrades: 0 is "C" and 4 is "R". Any other grade, a
    // negative one included, makes at() throw.
    Send(Json::Object({{"provideItem", PaymentCategory::LIMITED_CARD_SELECT},
                       {"provideItemSub", std::string(1, std::string_view("CBASR").at(size_t(grade)))},
                       {"quantity", 1},
                       {"type", MessageType::Event},
                       {"subject", "Locale@626130001"}}));
    owner_.GetContext().Push("sendCardPackInPostBox");
}

void PostBox::SendMembershipGift(PaymentCategory category, int quantity) {
    Send(Json::Object({{"provideItem", category},
                       {"quantity", quantity},
                       {"type", MessageType::Event},
                       {"subject", "Locale@700020001"}}));
    owner_.GetContext().Push("sendCardPackInPostBox");
}

Json PostBox::List() const {
    Context& context = owner_.GetContext();
    Json messages = context.database.Rows(
        "SELECT objectID, provideItem, provideItemSub, quantity, sender, type, subject, description, status, "
        "isLimited, expiredAt" +
            currentOfOwner + " ORDER BY objectID",
        {owner_.Id(), context.now});
    // No sender means a message of the server's own, whose pictures may be stored as names. A
    // player's gift carries a sender, so its text stays as written.
    for (Json& message : messages.Items())
        if (message["sender"].IsNull())
            message.Set("description", context.content.Packed().WithAddresses(message["description"].AsText()));
    return messages;
}

Json PostBox::Take(int64_t id) {
    Context& context = owner_.GetContext();
    const Json message =
        context.database.Row("SELECT *" + currentOfOwner + " AND objectID = ?", {owner_.Id(), context.now, id});
    Require(!message["provideItem"].IsNull(), Code::NotAvailable);

    const auto category = PaymentCategory(message["provideItem"].AsInt());
    Goods goods(owner_, "takeAttachment");
    // Checked before the message goes: without it, Grant would put a pack that does not fit into a
    // new message and list nothing as granted.
    Require(goods.HasRoomFor(category, message["quantity"].AsInt()), Code::NoRoomForCards);
    Delete(id);
    return goods.Grant(category, message["quantity"].AsInt(), TicketCode(message["provideItemSub"])).Granted();
}

void PostBox::Delete(int64_t id) {
    // The owner is part of the condition, so the id of another player's message deletes nothing.
    owner_.GetContext().database.Run("DELETE FROM messages WHERE objectID = ? AND owner = ?", {id, owner_.Id()});
}

}
