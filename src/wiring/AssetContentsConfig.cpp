#include "app/view/ViewControl.h"
#include "app/view/overlays/Toast.h"
#include "app/view/overlays/TopViewControl.h"
#include "client/NetworkControl.h"
#include "data/AssetContents.h"
#include "data/tables/ConfigControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookTuning.h"
#include "features/cards/CardTuning.h"
#include "features/events/EventTuning.h"
#include "features/leagues/LeagueTuning.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "features/lobby/MessageControl.h"
#include "features/lobby/NewsControl.h"
#include "features/lobby/UpdateNoticeControl.h"
#include "features/play/IngameTuning.h"
#include "features/player/UserControl.h"
#include "features/services/HelpControl.h"
#include "features/services/TrackingControl.h"
#include "features/signin/SignInTuning.h"
#include "features/stage/StageTuning.h"
#include "native/SystemControl.h"

namespace kestrava {

namespace {

using enum GameConfig;

/// The first value is that of `key`, the others those of the keys that follow it.
template <class... Values>
void Read(GameConfig key, Values&... values) {
    int number = int(key);
    ((values = ConfigControl::GetSafe(values, GameConfig(number++))), ...);
}

void ReadAll(GameConfig first, std::span<int> values) {
    for (int number = int(first); int& value : values) Read(GameConfig(number++), value);
}

void ApplyToSystem() {
    Read(TIMER_RESTART, SystemControl::RestartDelay);
    Read(BASE_SOUND_FILE_COUNT, SystemControl::BaseSoundFile);
    Read(SAVE_SOUND_FILE_COUNT, SystemControl::SaveSoundFile);
    Read(SAVE_NEWS_FILE_PERIOD, SystemControl::SaveNewsFile);
    Read(TIMER_TIME_SYNC, NetworkControl::TimeSyncCheckRange);
    SystemControl::SetTitleBgAsset(ConfigControl::GetSafe(0, TITLE_BG_ENABLE));
    TrackingControl::SetiOSDebugEventOn(
        ConfigControl::GetSafe(TrackingControl::iOSDebugEventOn(), ENABLE_IOS_DEBUG_EVENT));
    LocaleControl::ApplyConfig();
    LocaleControl::RecheckDeviceLanguage();
}

void ApplyToViews() {
    Read(TOAST_SHOW_TIME, Toast::ShowTime);
    Read(TOAST_TOUCHABLE, Toast::Touchable);
    Read(LOADING_TIP_COUNT, ViewControl::LoadingTipCount);
    Read(LOADING_TIP_STAR_COUNT, ViewControl::LoadingTipStarCount);
    ViewControl::SetLoadingTipTerm(ConfigControl::GetSafe(ViewControl::LoadingTipTerm(), LOADING_TIP_TERM));
    Read(HELP_ENABLE, HelpControl::IsEnableHelp);
    if (const Ref<TopViewControl> topBar = TopViewControl::Instance())
        topBar->RefreshHelpButton(HelpControl::IsEnableHelp);
}

void ApplyToPlayer() {
    using T = SignInTuning;
    Read(NICKNAME_MINIMUM_LENGTH, T::NicknameMinLength, T::NicknameMaxLength);
    Read(MIN_PASSWORD_COUNT, T::PasswordMinLength, T::PasswordMaxLength);
    Read(TOLVAN_ACCOUNT_ID_MINIMUM_LENGTH, T::TolvanAccountID_MinLength, T::TolvanAccountID_MaxLength);
    Read(TOLVAN_ACCOUNT_PASSWORD_MINIMUM_LENGTH, T::TolvanAccountPassword_MinLength,
         T::TolvanAccountPassword_MaxLength);
    Read(SEQUENTIAL_LOGIN_POPUP_SKIP_TIME, T::sequentialLoginPopupSkipTime);
    Read(SEQUENTIAL_LOGIN_MAX_WAIT_TIME, T::sequentialLoginMaxWaitTime);
    Read(GOOGLE_LOGIN_VALUE, T::GoogleLoginValue, T::FacebookLoginValue, T::AppleLoginValue);
    Read(TOLVAN_ACCOUNT_JOIN_EVENT_POPUP, T::IsTolvanAccountJoinEventPopup);
    Read(ENABLE_TOLVAN_ACCOUNT_JOIN, T::IsEnableTolvanAccountJoin);

    Read(HEADPHONE_RECHARGE_PERIOD, UserControl::HeadphoneChargeTermMs);
    Read(INIT_MAX_CARD_INVENTORY, UserControl::InitMaxCardInvenCount);
    Read(MAX_EXPAND_CARD_INVENTORY, UserControl::MaxCardInvenExpandCount);
    Read(MAX_RECHARGABBLE_HEADPHONE, UserControl::MaxRechagableHeadphone);
    Read(NICKNAME_CHANGE_DIAMOND_COST, UserControl::NicknameChangeDiamondCost);
}

void ApplyToCards() {
    using T = CardTuning;
    Read(MAX_CARD_LEVEL, T::MaxCardLevel, T::MaxRCardLevel, T::MaxThemeLevel);
    Read(MAX_CARD_SCORE_VALUE, T::MaxCardScore, T::MaxCardEnergy);
    Read(MIN_R_CARD_SCORE_VALUE, T::MinRCardScore, T::MaxRCardScore, T::MaxRCardTierRange);
    Read(MAX_MATERIAL_CARD, T::MaxMaterial);
    ReadAll(INTENSIFY_PERCENT_1, T::IntensifyPercent);

    constexpr int grades = 6, mostThemeLevels = 100;  // a wild number in the table must not eat the memory
    T::GradeThemeBonus.assign(grades * (std::clamp<int>(T::MaxThemeLevel, -1, mostThemeLevels) + 1), 0);
    ReadAll(GROUP_GRADE_THEME_BONUS_NO0, T::GradeThemeBonus);
    T::ThemeAbilityValues = {};
    ReadAll(THEME_ABILITY_VALUE_FIRST, T::ThemeAbilityValues);
    T::ExtraThemeBonus = ConfigControl::GetSafe(T::DefaultExtraThemeBonus, EXTRA_THEME_BONUS);

    Read(CARD_BOOK_UPATE_NOTICE, CardBookTuning::UpdateNotice);
    Read(CARD_BOOK_BADGE_GO, CardBookTuning::BadgeGo);
    Read(CARDBOOK_ADD_LIMITED_THEMEPOINT_ON, CardBookTuning::IsAddLimitedThemePoint);
    Read(ARTIST_PACK_SYSTEM, CardBookTuning::IsOnArtistPack);
}

void ApplyToPlay() {
    using T = IngameTuning;
    Read(JUDGEMENT_SCORE_MISS, T::JudgementScoreMiss, T::JudgementScoreGood, T::JudgementScorePerfect,
         T::JudgementScoreSuperPerfect);
    Read(CARD_BALANCE_VALUE, T::CardBalanceValue);
    Read(NOTE_BALANCE_VALUE, T::NoteBalanceValue);
    Read(DIFFICULT_BONUS_EASY, T::DifficultyBonusEasy, T::DifficultyBonusNormal, T::DifficultyBonusHard);
    Read(FEVER_LEVEL_SCORE_1, T::FeverLevel_1_Score, T::FeverLevel_2_Score, T::FeverLevel_3_Score,
         T::FeverLevel_4_Score);
    Read(FEVER_LEVEL_ENTER_COUNT, T::FeverLevelEnterCount);
    Read(FEVER_LEVEL_ENTER_1, T::FeverLevel_1_Enter, T::FeverLevel_2_Enter, T::FeverLevel_3_Enter,
         T::FeverLevel_4_Enter, T::FeverLevel_5_Enter);
    Read(LIFE_GAUGE, T::LifeGaugeMax);
    Read(LIFE_EASY_PENALTY, T::LifeGaugeEasyPenalty, T::LifeGaugeEasyRecover, T::LifeGaugeEasyCardPenalty,
         T::LifeGaugeEasyCardRecover);
    Read(LIFE_NORMAL_PENALTY, T::LifeGaugeNormalPenalty, T::LifeGaugeNormalRecover, T::LifeGaugeNormalCardPenalty,
         T::LifeGaugeNormalCardRecover);
    Read(LIFE_HARD_PENALTY, T::LifeGaugeHardPenalty, T::LifeGaugeHardRecover, T::LifeGaugeHardCardPenalty,
         T::LifeGaugeHardCardRecover);
    Read(LIFE_JUDGEMENT_GOOD, T::JudgementLifeGood, T::JudgementLifePerfect, T::JudgementLifeSuperPerfect);
    Read(MAX_DELAY_MILLISECONDS, T::DelayMillisecondsMax);
}

void ApplyToStage() {
    using T = StageTuning;
    Read(RP_BONUS, T::RPBonus, T::RPBonusRevision);
    Read(RP_BONUS_EASY, T::RPBonusEasy, T::RPBonusNormal, T::RPBonusHard);
    Read(RELEASE_BONUS_DAYS, T::ReleaseBonusDays, T::BirthdayBonusDays);
    Read(RELEASE_BONUS_VALUE, T::ReleaseBonusValue, T::BirthdayBonusValue);

    Read(LEAGUE_WEEKLY_MAX_MEMBER_COUNT, LeagueTuning::MaxCount);
    Read(LEAGUE_WEEKLY_FORCED_PROMOTE, LeagueTuning::ForcedPromote);
    Read(MUSIC_RANKING_DISPLAY, LeagueTuning::DisplayCount);
    Read(MUSIC_RANKING_REFRESH_SUMMARY_SECONDS, LeagueTuning::RefreshSummarySeconds);
    Read(MUSIC_RANKING_REFRESH_VIEW_SECONDS, LeagueTuning::RefreshViewSeconds);
    Read(KESTRAVA_LEAGUE_RANKING_SEPARATE, LeagueTuning::RankingSeparate);
}

void ApplyToLobby() {
    Read(NEWS_REFRESH_TIME, NewsControl::RefreshTime);
    Read(MESSAGE_REFRESH_TIME, MessageControl::RefreshTime);
    Read(UPDATE_NOTICE_REFRESH_TIME, UpdateNoticeControl::RefreshTime);
    Read(LOBBY_EVENT_BANNER_ICON, NewsControl::LobbyEventIcon);
    ReadAll(COLLECT_EVENT_EASY, EventTuning::CollectNoteCount);
    Read(ICON_GIFT_BOX_CODE, EventTuning::GiftBoxCode);
    Read(LIVE_THEME_BOOK_OPEN, LiveThemeTuning::IsLiveThemeOpen);
    Read(DEFAULT_BG_LIST, LiveThemeTuning::DefaultBG);
    Read(LOBBY_BG_SLIDE_APPEAR_TIME, LiveThemeTuning::SlideAppearTime);
    Read(LOBBY_BG_SLIDE_MAX_COUNT, LiveThemeTuning::MaxEquipBGCount);
}

}

void AssetContents::ApplyGameConfig() {
    ApplyToSystem();
    ApplyToViews();
    ApplyToPlayer();
    ApplyToCards();
    ApplyToPlay();
    ApplyToStage();
    ApplyToLobby();
}

}
