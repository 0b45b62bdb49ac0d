#include "server/player/Player.h"

#include "orrery/base/text/Utf.h"
#include "server/post/PostBox.h"
#include "world/schema/AppRows.h"
#include "world/schema/ForbiddenWords.h"

namespace serving {

namespace {

struct Purse {
    const char* paid;
    const char* free;
    Code shortage;
};

constexpr Purse purses[] = {{"diamond", "freeDiamond", Code::NOT_ENOUGH_DIAMOND},  // by Currency
                            {"rhythmPoint", "freeRhythmPoint", Code::NOT_ENOUGH_RHYTHM_POINT},
                            {"headphone", "freeHeadphone", Code::NOT_ENOUGH_HEADPHONE},
                            {"tolvanCoin", "freeTolvanCoin", Code::NOT_ENOUGH_TOLVANCOIN}};

constexpr int mostHeld = 999'999'999;  // the client adds paid and free units in 32 bits

bool CanBeTyped(const Content& content, char32_t character) {
    return std::ranges::any_of(content.All<InputCharRangeData>(), [&](const InputCharRangeData& range) {
        return std::stoul(range.min, nullptr, 16) <= character && character <= std::stoul(range.max, nullptr, 16);
    });
}

}

Player Player::Create(Context& context, int64_t login, const std::string& nickname, Language language,
                      Channel channel) {
    Require(!context.database.Finds("SELECT 1 FROM players WHERE objectID = ?", {login}), Code::DUPLICATE_ACCOUNT);
    Require(IsLanguage(language) && channel >= Channel::ORRERY3D && channel <= Channel::COMMON, Code::EXCEPT);
    CheckNickname(context, nickname);
    context.database.Run(
        "INSERT INTO players (objectID, nickname, language, channel, maxCardInvenCount, freeHeadphone, "
        "lastHeadphoneCharge, lastLogin, createdAt) VALUES (?, ?, ?, ?, ?, ?, ?7, ?7, ?7)",
        {login, nickname, language, channel, context.content.Integer(GameConfig::INIT_MAX_CARD_INVENTORY),
         context.content.Integer(GameConfig::MAX_RECHARGABBLE_HEADPHONE), context.now});
    const Player player(context, login);
    PostBox(player).SendFor("welcome");
    return player;
}

bool Player::IsLanguage(Language language) {
    using enum Language;
    return (language >= koKR && language <= arAR) || (language >= idID && language <= thTH);
}

Player Player::Find(Context& context, int64_t id) {
    Require(context.database.Finds("SELECT 1 FROM players WHERE objectID = ?", {id}), Code::NOT_EXIST_USER);
    return Player(context, id);
}

void Player::CheckNickname(Context& context, const std::string& nickname) {
    const Content& content = context.content;
    const int length = int(Utf::Length16(nickname));
    Require(length >= content.Integer(GameConfig::NICKNAME_MINIMUM_LENGTH) &&
                length <= content.Integer(GameConfig::NICKNAME_MAXIMUM_LENGTH),
            Code::BAD_NICKNAME);
    for (const char32_t character : Utf::To32(nickname)) Require(CanBeTyped(content, character), Code::BAD_NICKNAME);
    Require(!HasBadWord(content, nickname), Code::BAD_NICKNAME);
    Require(!context.database.Finds("SELECT 1 FROM players WHERE nickname = ?", {nickname}), Code::DUPLICATE_NICKNAME);
}

bool Player::HasBadWord(const Content& content, const std::string& text) {
    return std::ranges::any_of(content.All<WordFilterData>(),
                               [&](const WordFilterData& word) { return MaskWord(text, word.keyword) != text; });
}

Json Player::Get(const std::string& column) const {
    return context_.database.Value("SELECT " + column + " FROM players WHERE objectID = ?", {id_});
}

void Player::Set(const std::string& column, const Json& value) {
    context_.database.Run("UPDATE players SET " + column + " = ? WHERE objectID = ?", {value, id_});
}

void Player::Add(const std::string& column, int64_t amount) {
    Set(column, std::min<int64_t>(Count(column) + amount, mostHeld));
}

void Player::Pay(Currency currency, int amount) {
    const Purse& purse = purses[int(currency)];
    const int paid = Count(purse.paid), held = paid + Count(purse.free);
    Require(amount >= 0 && amount <= held, purse.shortage);
    Add(purse.paid, -std::min(paid, amount));
    Add(purse.free, std::min(paid, amount) - amount);

    if (currency != Currency::Headphone) return;
    const int cap = context_.content.Integer(GameConfig::MAX_RECHARGABBLE_HEADPHONE);
    if (held >= cap && held - amount < cap) Set("lastHeadphoneCharge", context_.now);
}

void Player::Recharge() {
    const int64_t period = context_.content.Integer(GameConfig::HEADPHONE_RECHARGE_PERIOD);
    const int64_t room =
        context_.content.Integer(GameConfig::MAX_RECHARGABBLE_HEADPHONE) - Count("headphone") - Count("freeHeadphone");
    if (period <= 0 || room <= 0) return;

    const int64_t last = Get("lastHeadphoneCharge").AsLong(), due = (context_.now - last) / period;
    if (last > context_.now) Set("lastHeadphoneCharge", context_.now);  // the clock ran ahead, and has been set right
    if (due <= 0) return;
    Add("freeHeadphone", std::min(due, room));
    Set("lastHeadphoneCharge", due < room ? last + due * period : context_.now);
}

bool Player::Owns(PaymentCategory category, int code) const {
    return context_.database.Finds("SELECT 1 FROM items WHERE owner = ? AND category = ? AND code = ? AND count > 0",
                                   {id_, category, code});
}

Json Player::Owned(PaymentCategory category) const {
    return context_.database.Column(
        "SELECT code FROM items WHERE owner = ? AND category = ? AND count > 0 ORDER BY code", {id_, category});
}

void Player::AddItem(PaymentCategory category, int code, int count) {
    context_.database.Run(
        "INSERT INTO items VALUES (?, ?, ?, ?) ON CONFLICT DO UPDATE SET count = count + excluded.count",
        {id_, category, code, count});
}

Json Player::AsUser() const {
    return context_.database.Row(
        "SELECT objectID, nickname, specialUserCode, profileImage, leaderCard FROM players WHERE objectID = ?", {id_});
}

Json Player::AsPlayer() const { return context_.database.Row("SELECT * FROM players WHERE objectID = ?", {id_}); }

Json Player::AsLoginResult() const {
    const Json player = AsPlayer();
    return Json::Object({{"specialUserCode", player["specialUserCode"]},
                         {"nickname", player["nickname"]},
                         {"authObjectID", id_},
                         {"createdAt", player["createdAt"]},
                         {"user", player}});
}

}
