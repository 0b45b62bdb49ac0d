#pragma once

#include "server/base/Context.h"

namespace serving {

enum class Currency { Diamond, RhythmPoint, Headphone, Coin };

/// One player's row and belongings, within one transaction.
class Player {
public:
    Player(Context& context, int64_t id) : context_(context), id_(id) {}

    /// With the headphones and the messages of a good start.
    static Player Create(Context& context, int64_t login, const std::string& nickname, Language language,
                         Channel channel);
    /// Refuses when there is no such player.
    static Player Find(Context& context, int64_t id);
    /// Refuses a name that is taken, too short or long, or holds what the tables forbid.
    static void CheckNickname(Context& context, const std::string& nickname);
    static bool IsLanguage(Language language);
    static bool HasBadWord(const Content& content, const std::string& text);

    int64_t Id() const { return id_; }
    Context& GetContext() const { return context_; }

    // `column` is one of the table `players`, and never comes from outside.
    Json Get(const std::string& column) const;
    int Count(const std::string& column) const { return Get(column).AsInt(); }
    void Set(const std::string& column, const Json& value);
    void Add(const std::string& column, int64_t amount);

    /// Paid units first, as the client counts. Refuses when there are too few.
    void Pay(Currency currency, int amount);
    /// Adds the free headphones that have come back by now.
    void Recharge();
    bool HasFinishedTutorial() const { return Count("tutorialStep") > 0; }

    bool Owns(PaymentCategory category, int code) const;
    Json Owned(PaymentCategory category) const;  // the codes
    void AddItem(PaymentCategory category, int code, int count = 1);

    // As the wire wants them: for others, for the player, and as the result of a sign-in.
    Json AsUser() const;
    Json AsPlayer() const;
    Json AsLoginResult() const;

private:
    Context& context_;
    int64_t id_;
};

}
