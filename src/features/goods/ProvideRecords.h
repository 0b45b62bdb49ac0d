#pragma once

#include "client/records/CardRecords.h"
#include "client/records/StoreRecords.h"

#include <map>

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class CardItem;
struct PopupTexts;
struct ProfileContext;

struct LiveThemeCardContext {
    int16_t code = 0;
    int64_t objectID = 0;
    RECORD(code, objectID)
};

struct SoundContext {
    int16_t code = 0;
    RECORD(code)
};

using VideoContext = SoundContext;

struct MyLobbyBgContext {
    int16_t bgCode = 0;
    RECORD(bgCode)
};

/// One thing that the server has granted, with its details read. Those that cannot be read are logged and left out.
class ProvideData {
public:
    ProvideData(Ptr<RecentProvide> record) : Account(std::move(record)) {}

    Ptr<RecentProvide> Account;

    const std::string& Tag() const { return Account->tag; }
    PaymentCategory PaymentCat() const { return Account->item.value_or(PaymentCategory::NONE); }
    int Quantity() const { return Account->quantity; }
    const Json& Context() const { return Account->context; }

    Records<Card> ToCard() const;
    Records<ConsumableItemCount> ToConsumableItem() const;
    Records<ProfileContext> ToProfile() const;
    Records<LiveThemeCardContext> ToLiveThemeCard() const;
    Records<SoundContext> ToSound() const;
    Records<VideoContext> ToVideo() const { return ToSound(); }
    Records<MyLobbyBgContext> ToMyLobbyBg() const;
    Records<PointRewardSelectContext> ToPointRewardSelect() const;
    Records<ArtistPackContext> ToAritstPack() const;

    std::string ToString() const;
};

/// The cards of one pack, or those that are shown together on a sheet.
struct CardRaw {
    std::vector<Ptr<CardItem>> CardItems;
    PaymentCategory PaymentCat{};
    Ptr<DownloadPath> iconPath;
    std::string CardRawProductName;  // for analytics
};

/// The material cards of one kind.
struct MaterialCardRaw {
    std::vector<Ptr<CardItem>> CardItems;
    int code = 0;
    std::string MaterialCardRawProductName;
};

struct MaterialCardInfo {
    int count = 0;
    Ptr<DownloadPath> path;
};

/// All that was granted for one occasion.
struct Provide {
    explicit Provide(ProvideData first) : Data(std::move(first)) {}

    ProvideData Data;
    std::vector<CardRaw> CardPack;
    // Each of these holds one entry at most.
    std::vector<CardRaw> NormalCardSheet, PremiumCardSheet, SuperCardSheet, SpecialCardSheet, EventCardSheet;
    Records<ConsumableItemCount> SelectCardSheet, JumpUpTicketSheet;
    std::vector<Records<ProfileContext>> ProfileSheet;
    std::vector<MaterialCardRaw> MaterialCardSheet;
    Records<LiveThemeCardContext> LiveThemeCardSheet;
    std::vector<int16_t> SoundSheet, VideoSheet;
    Records<PointRewardSelectContext> PointRewardSelect;
    std::map<int, MaterialCardInfo> MaterialCardInfoSheet;
    std::vector<Records<ArtistPackContext>> ArtistPackSheet;
    bool IsArtistPackPackage = false;

    int CardInventoryExpand = 0;
    int PaidDiamond = 0, FreeDiamond = 0;
    int PaidRhythmPoint = 0, FreeRhythmPoint = 0;
    int BurningTimeBonusRhythmPoint = 0, ComebackBonusRhythmPoint = 0, LeagueBonusRhythmPoint = 0;
    int PaidHeadphone = 0, FreeHeadphone = 0;
    int PaidTolvanCoin = 0, FreeTolvanCoin = 0;
    int NicknameChanger = 0, ThemeChanger = 0;
    int SelectCardCount = 0, JumpUpTicketCount = 0, ProfileCount = 0;
    int MaterialCard = 0, ThemeMusicBonusBuff = 0;  // of the last record
    int16_t MyLobbyCode = -1;
    int16_t PrevTierLevel = 0;  // before the points below
    int TierPoint = 0;
};

/// The kinds of goods as they are shown, in this order.
enum class ProvideType {
    Unlock,
    Card,
    Diamond,
    Rhythm,
    Ticket,
    NicknameChanger,
    CardInventoryExpand,
    Special,  // coins
    ThemeChanger,
    SelectCard,
    MaterialCard,
    JumpUpTicket,
    Profile,
    LiveThemeCard,
    Sound,
    Video,
    MyLobbyBg,
    TierPoint,
    PointRewardSelect,
    ArtistPack,
    ArtistPackPackage,
    All,
};

/// Asks for one kind of goods to be shown, and with which words.
struct ProvideParam {
    ProvideType type = ProvideType::All;
    std::string icon{}, title{}, message{}, btnOkText{};
    bool isStore = false;  // what can be used at once has a button for that
    bool gradeUp = true;   // after cards, the card book tells of its new grades
    bool showAd = false;   // rhythm points can be had a second time

    static ProvideParam Of(const PopupTexts& texts, ProvideType type = ProvideType::All);
};

}
