/*
 * Describes the row types in a constant array of TableKind, so that rows can be created, filled
 * from JSON and asked for their key through void pointers. KindOf is the one place that knows the
 * concrete type: it turns a row type into a set of type-erased functions. A caller gets an entry
 * from All or Find, and ReadRow then runs that entry's newRow and shape on a JSON object.
 */
#include "world/schema/Catalogue.h"

#include "world/schema/AppRows.h"
#include "world/schema/CardRows.h"
#include "world/schema/EventRows.h"
#include "world/schema/LeagueRows.h"
#include "world/schema/MusicRows.h"
#include "world/schema/StoreRows.h"

namespace kestrava {

using namespace orrery;

template <class Row>
static constexpr TableKind KindOf(const char* name, const char* fileName) {
    // A plain `new` with a deleter compiles in a fraction of the time that 72 kinds of make_shared take.
    const auto newRow = [] {
        // The void pointer has forgotten the type, so the deleter must cast back to Row for its
        // strings and vectors to be freed.
        void* const row = new Row;
        return std::shared_ptr<void>(row, +[](void* old) { delete static_cast<Row*>(old); });
    };
    // Keys of 16 and 32 bits widen without loss. A row with a text key doesn't compile here, so
    // one based on IAssetStr can't be listed. The pointer must be to a row of this same entry.
    const auto keyOf = [](const void* row) -> int64_t { return static_cast<const Row*>(row)->Key(); };
    // The values follow the order of TableKind's members. typeid doesn't evaluate Row().Key(), so
    // no row is built to learn the key's type.
    return {name, fileName, typeid(Row().Key()), typeid(Row), &RecordShape::Of<Row>, newRow, keyOf};
}

// The type's own spelling becomes the table's name, so renaming a row type also changes what Find
// and the manifest must call it.
#define TABLE(Row, fileName) KindOf<Row>(#Row, fileName)

// Being constexpr, the array is ready before any dynamic initialization runs. All hands the
// entries out in this order.
static constexpr TableKind tables[] = {
    TABLE(URLs, "url.bin"),
    TABLE(ComebackAttendanceData, "cad.bin"),
    TABLE(GameConfigData, "gcd.bin"),
    TABLE(LanguageData, "lgd.bin"),
    TABLE(LocaleData, "lcd.bin"),
    TABLE(LocalePopupData, "lpd.bin"),
    TABLE(ExtraResourceData, "erd.bin"),
    TABLE(ThemeData, "tmd.bin"),
    TABLE(ThemeTypeData, "ttd.bin"),
    TABLE(ArtistData, "atd.bin"),
    TABLE(MajorGroupData, "mgd.bin"),
    TABLE(GroupData, "grd.bin"),
    TABLE(ProfileData, "prd.bin"),
    TABLE(MusicData, "msd.bin"),
    TABLE(CardGradeBonusData, "cgd.bin"),
    TABLE(CardBalanceData, "cbd.bin"),
    TABLE(CardData, "cdd.bin"),
    TABLE(CardSellData, "csd.bin"),
    TABLE(CardIntensifyData, "cid.bin"),
    TABLE(SelectCardData, "scd.bin"),
    TABLE(CommonData, "cmm.bin"),
    TABLE(InputCharRangeData, "icd.bin"),
    TABLE(HiddenGameData, "hgd.bin"),
    TABLE(LeagueWeeklyInfoData, "lwi.bin"),
    TABLE(LeagueWeeklyRewardData, "lwr.bin"),
    TABLE(TolvanStageRewardData, "slr.bin"),
    TABLE(NpcData, "npd.bin"),
    TABLE(AttendanceData, "add.bin"),
    TABLE(AttendanceConsecutiveData, "acd.bin"),
    TABLE(SpecialUserData, "sur.bin"),
    TABLE(MyRecordData, "mrc.bin"),
    TABLE(WorldRecordData, "wrc.bin"),
    TABLE(LiveThemeData, "ltd.bin"),
    TABLE(LiveThemeGifData, "ltg.bin"),
    TABLE(LiveThemeCardData, "ltc.bin"),
    TABLE(LiveThemeSoundData, "lto.bin"),
    TABLE(LiveThemePackageData, "ltp.bin"),
    TABLE(CollectionAchievementData, "cac.bin"),
    TABLE(CollectionPointData, "cap.bin"),
    TABLE(LobbyBgData, "lbg.bin"),
    TABLE(LobbyBgStoreData, "lbs.bin"),
    TABLE(StarPassData, "sps.bin"),
    TABLE(StarPassStoreData, "spi.bin"),
    TABLE(PremiumPassRewardData, "ppr.bin"),
    TABLE(FreePassRewardData, "fpr.bin"),
    TABLE(PassMissionData, "pms.bin"),
    TABLE(ArtistPackData, "atp.bin"),
    TABLE(ArtistStoreData, "ats.bin"),
    TABLE(HelpData, "gde.bin"),
    TABLE(MyStoreData, "mse.bin"),
    TABLE(MyStoreInfoData, "msI.bin"),
    TABLE(CardPackYearData, "cpy.bin"),
    TABLE(CardStoreData, "cds.bin"),
    TABLE(CardInvenExpandStoreData, "ces.bin"),
    TABLE(HeadphoneStoreData, "hps.bin"),
    TABLE(RhythmPointStoreData, "rps.bin"),
    TABLE(RecommendStoreData, "rcs.bin"),
    TABLE(SpecialStoreData, "dcs.bin"),
    TABLE(CashPurchaseEventData, "ced.bin"),
    TABLE(UpdateNoticeData, "und.bin"),
    TABLE(WordFilterData, "wfd.bin"),
    TABLE(PopupStoreData, "sts.bin"),
    TABLE(CollectEventData, "cet.bin"),
    TABLE(MissionDetailData, "mdd.bin"),
    TABLE(MissionData, "mss.bin"),
    TABLE(EventMissionData, "emd.bin"),
    TABLE(EventManagementData, "emt.bin"),
    TABLE(PopupHelpData, "php.bin"),
    TABLE(DiamondStoreData, "dis.bin"),
    TABLE(PointRewardData, "pre.bin"),
    TABLE(StoreMenuData, "smp.bin"),
    TABLE(StoreHomeData, "shomep.bin"),
};

std::shared_ptr<void> TableKind::ReadRow(const Json& object) const {
    std::shared_ptr<void> row = newRow();
    // If Read throws, the shared pointer frees the half-filled row, and the caller gets no row at
    // all.
    shape().Read(object, row.get(), Reading::Strict);
    return row;
}

std::span<const TableKind> TableKind::All() { return tables; }

const TableKind* TableKind::Find(std::string_view name) {
    // Compares the text, not the pointers. The result points into the static array, so it stays
    // valid and nobody frees it.
    for (const TableKind& table : tables)
        if (table.name == name) return &table;
    return nullptr;
}

}
