#pragma once

#include "features/goods/ProvideRecords.h"

namespace kestrava {

/// Makes what the server has granted the player's own, and shows it. Cards, tickets and collected things are the
/// player's once they are added; a currency is when its popup closes, so that the top bar counts up with it.
///
///     ProvideControl::Grant(rewards, ProvideControl::Param::Of(texts), Answer(&MissionAssist::OnShown));
class ProvideControl {
public:
    using Rewards = std::optional<kestrava::Rewards>;  // as a sign-in has them, if at all
    using Data = ProvideData;
    using Provide = kestrava::Provide;
    using CardRaw = kestrava::CardRaw;
    using TYPE = ProvideType;
    using Param = ProvideParam;
    /// After the last popup; with true when the player has chosen to use something at once.
    using Callback = Delegate<void(bool isUsing)>;

    /// The pictures of packs among the extra resources.
    enum class CARDPACK_ICON {
        VIP1 = 750,
        VIP5,
        VIP10,
        VIP30,
        Normal5 = 800,
        Normal10,
        Normal30,
        Premium5,
        Premium10,
        Premium30,
        Year,
        Normal1 = 1200,
        Premium1,
    };

    static inline PerRun<std::map<std::string, Ptr<Provide>>> ProvideList;  // by tag; the empty one is "all"
    static inline PerRun<std::vector<Param>> ViewQueue;                     // for the next Open

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    /// The three steps below in one.
    static void Grant(const kestrava::Rewards& list, const Param& param, Callback callback,
                      const std::string& tag = "");

    /// Forgets what was added. What is being shown goes on.
    static void Clear();
    /// Those of that tag, or all for the empty one.
    static void AddRewards(const kestrava::Rewards& list, const std::string& tag, int storeType = -1);
    static void AddReward(const Data& data, const std::string& tag);
    /// Shows what was added under the tag: the kinds that are queued, and then that of `param`. While another grant
    /// is on screen it waits for its turn.
    static void Open(const Param& param, Callback callback, const std::string& tag = "");
    static void Open(Callback callback, const std::string& tag = "");  // ProvideAssist.cpp
    static void AddParams(const Param& param);

    static kestrava::Rewards CreateList(const kestrava::Rewards& records);        // without holes
    static kestrava::Rewards CreateMeaageList(const kestrava::Rewards& records);  // the attachments of messages
    static Ptr<Provide> FindProvide(const std::string& tag);
    /// Makes the points of a bonus a line in the popup of another tag, and says how many they are.
    static int AddResultRhythmPoint(const std::string& sourceTag, const std::string& destinationTag);
    static void AddCardBookThemeBonusBuff(const Data& data, const std::string& tag);

    // Cards (ProvideControlCards.cpp).
    /// Each marked new. One that the tables do not know is left out.
    static std::vector<Ptr<CardItem>> CollectCards(const Data& data);
    static void ExtractCardSheet(std::vector<CardRaw>& sheet, CardRaw raw);
    static void AddCardPack_Normal(const Data& data, const std::string& tag);
    static void AddCardPack_Premium(const Data& data, const std::string& tag);
    static void AddCardPack_Year(const Data& data, const std::string& tag);
    static void AddCardPack_Special(const Data& data, const std::string& tag);
    static void AddCardPack_Material(const Data& data, const std::string& tag);
    static void AddCardPack_Beginner(const Data& data, const std::string& tag);
    static void AddCardPack_Super(const Data& data, const std::string& tag);
    static void AddCardPack_Event(const Data& data, const std::string& tag);

private:
    static void EndShowing();  // ProvideAssist.cpp

    static void AddSelectCard(const Data& data, const std::string& tag);
    static void AddJumpUpTicket(const Data& data, const std::string& tag);
    static void AddProfile(const Data& data, const std::string& tag);
    static void AddMyLobbyBgItem(const Data& data, const std::string& tag);
    static void AddLiveThemeCard(const Data& data, const std::string& tag);
    static void AddVideo(const Data& data, const std::string& tag);
    static void AddSound(const Data& data, const std::string& tag);
    static void AddTierPoint(const Data& data, const std::string& tag);
    static void AddPointRewardSelect(const Data& data, const std::string& tag);
    static void AddArtistPack(bool isPackage, const Data& data, const std::string& tag);

    static std::string KeyOf(const std::string& tag) { return tag.empty() ? "all" : tag; }
    static Provide& Under(const std::string& key, const Data& data);  // made when it is the first
    static Provide& TotalsOf(const Data& data, const std::string& tag) { return Under(KeyOf(tag), data); }

    static inline PerRun<bool> isOpened_;
};

}
