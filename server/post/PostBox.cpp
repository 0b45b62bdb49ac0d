#include "server/post/PostBox.h"

#include "server/goods/Goods.h"
#include "server/store/Tickets.h"

namespace serving {

namespace {

enum class MessageType { Card, Notice, Event, Gift };

// A message whose ticket has been taken stays unlisted with this status, so that its card can be chosen at once.
constexpr int choiceIsOpen = 1;
constexpr int bestGrade = 4;
constexpr const char* takenTag = "takeAttachment";

const std::string currentOfOwner = " FROM messages WHERE owner = ? AND status = 0 AND (NOT isLimited OR expiredAt > ?)";

PaymentCategory AttachmentOf(const Json& message) { return PaymentCategory(message["provideItem"].AsInt()); }

/// The code of a ticket counts from its best grade.
constexpr std::string_view ticketGrades = "RSABC";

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
    for (Json& message : messages.Items())
        if (message["sender"].IsNull())
            message.Set("description", context.content.Packed().WithAddresses(message["description"].AsText()));
    return messages;
}

Json PostBox::Find(int64_t id) const {
    Context& context = owner_.GetContext();
    return context.database.Row("SELECT *" + currentOfOwner + " AND objectID = ?", {owner_.Id(), context.now, id});
}

std::optional<Code> PostBox::LackOfRoomFor(const Json& message) const {
    constexpr int mostTickets = 999;
    const PaymentCategory category = AttachmentOf(message);
    const int quantity = message["quantity"].AsInt();
    if (!Goods(owner_, takenTag).HasRoomFor(category, quantity)) return Code::EXCEED_MAX_CARD_INVENTORY;
    if (category != PaymentCategory::SELECT_ARTIST && category != PaymentCategory::SELECT_GROUP) return {};

    const Json held =
        owner_.GetContext().database.Row("SELECT count FROM items WHERE owner = ? AND category = ? AND code = ?",
                                         {owner_.Id(), category, TicketCode(message["provideItemSub"])});
    if (FromJson<int64_t>(held["count"]) + quantity > mostTickets) return Code::EXCEED_MAX_SELECT_CARD_INVENTORY;
    return {};
}

Json PostBox::Grant(const Json& message) {
    return Goods(owner_, takenTag)
        .Grant(AttachmentOf(message), message["quantity"].AsInt(), TicketCode(message["provideItemSub"]))
        .Granted();
}

Json PostBox::Take(int64_t id) {
    Context& context = owner_.GetContext();
    const Json message = Find(id);
    Require(!message["provideItem"].IsNull(), Code::NOT_AVAILABLE_PRODUCT);
    const int ticket = TicketCode(message["provideItemSub"]);
    if (AttachmentOf(message) == PaymentCategory::LIMITED_CARD_SELECT) {
        context.Push("limitedSelectCard", Json::Array({Goods::Choice(context, bestGrade - ticket)}));
        return Json::Array();
    }
    if (const auto lack = LackOfRoomFor(message)) throw Refusal{*lack};

    context.database.Run("DELETE FROM messages WHERE owner = ? AND status = ?", {owner_.Id(), choiceIsOpen});
    if (AttachmentOf(message) == PaymentCategory::SELECT_CARD) {
        context.database.Run("UPDATE messages SET status = ? WHERE objectID = ?", {choiceIsOpen, id});
        context.Push("selectCardAvailable",
                     Json::Array({Json::Object({{"itemCode", PaymentCategory::SELECT_CARD}, {"code", ticket}})}));
    } else {
        Delete(id);
    }
    return Grant(message);
}

Json PostBox::TakeAll() {
    Json granted = Json::Array();
    std::optional<Code> lack;
    const Json messages = List();
    for (const Json& message : messages.Items()) {
        if (message["provideItem"].IsNull() || AttachmentOf(message) == PaymentCategory::LIMITED_CARD_SELECT) continue;
        if (const auto lacking = LackOfRoomFor(message)) {
            lack = lacking;
            continue;
        }
        Delete(message["objectID"].AsLong());
        Json goods = Grant(message);
        for (Json& one : goods.Items()) granted.Add(std::move(one));
    }
    if (lack && granted.Size() == 0) throw Refusal{*lack};
    return granted;
}

Json PostBox::TakeChoice(int64_t id, int cardCode) {
    const Json opened = owner_.GetContext().database.Row(
        "SELECT * FROM messages WHERE owner = ? AND objectID = ? AND status = ?", {owner_.Id(), id, choiceIsOpen});
    const Json offered = Find(id);
    Delete(id);
    if (!opened["objectID"].IsNull())
        return ChooseCardByTicket(owner_, TicketCode(opened["provideItemSub"]), cardCode, takenTag);

    Require(offered["provideItem"] == Json(PaymentCategory::LIMITED_CARD_SELECT), Code::NOT_AVAILABLE_PRODUCT);
    return Goods(owner_, takenTag).GrantChoice(cardCode, bestGrade - TicketCode(offered["provideItemSub"])).Granted();
}

void PostBox::Delete(int64_t id) {
    owner_.GetContext().database.Run("DELETE FROM messages WHERE objectID = ? AND owner = ?", {id, owner_.Id()});
}

}
