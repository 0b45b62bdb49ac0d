/*
 * Gives names to numbered configuration entries through one list macro, which takes as its
 * argument the macro to apply to each pair of name and number. The enumeration is one expansion of
 * that list; another macro passed in the same way can produce the names as text, so the two cannot
 * drift apart. A new key is one more KEY(name, number) entry, and its number has to be checked by
 * hand, since C++ accepts two enumerators of equal value. The list is one logical line: each of
 * its lines but the last must end in a backslash, and a // comment inside would swallow the rest.
 */
#pragma once

/// Every key of the configuration table that has a name: listed once, for the enumeration and for messages.
#define GAME_CONFIG_KEYS(KEY)                                                                                                                                    \
    KEY(HEADPHONE_RECHARGE_PERIOD, 3)                                                                                                                            \
    KEY(INIT_MAX_CARD_INVENTORY, 4)                                                                                                                              \
    KEY(MAX_EXPAND_CARD_INVENTORY, 5) KEY(MAX_RECHARGABBLE_HEADPHONE, 6) KEY(NICKNAME_CHANGE_DIAMOND_COST, 7) KEY(                                               \
        LEAGUE_WEEKLY_MAX_MEMBER_COUNT,                                                                                                                          \
        17) KEY(TOAST_SHOW_TIME, 33) KEY(TOAST_TOUCHABLE,                                                                                                        \
                                         34) KEY(INITIAL_DOWNLOAD_SIZE,                                                                                          \
                                                 36) KEY(EXTRA_THEME_BONUS,                                                                                      \
                                                         38) KEY(MAX_DELAY_MILLISECONDS,                                                                         \
                                                                 39) KEY(RELEASE_BONUS_DAYS,                                                                     \
                                                                         40) KEY(BIRTHDAY_BONUS_DAYS,                                                            \
                                                                                 41) KEY(RELEASE_BONUS_VALUE, 42)                                                \
        KEY(BIRTHDAY_BONUS_VALUE, 43) KEY(GOOGLE_LOGIN_VALUE, 50) KEY(FACEBOOK_LOGIN_VALUE, 51) KEY(APPLE_LOGIN_VALUE, 52) KEY(                                  \
            SPECIAL_STORE_ARTIST_SELECT_R,                                                                                                                       \
            200) KEY(SPECIAL_STORE_ARTIST_SELECT_S,                                                                                                              \
                     201) KEY(SPECIAL_STORE_ARTIST_SELECT_A,                                                                                                     \
                              202) KEY(SPECIAL_STORE_ARTIST_SELECT_B,                                                                                            \
                                       203) KEY(SPECIAL_STORE_ARTIST_SELECT_C, 204)                                                                              \
            KEY(SPECIAL_STORE_GROUP_SELECT_R, 205) KEY(SPECIAL_STORE_GROUP_SELECT_S, 206) KEY(                                                                   \
                SPECIAL_STORE_GROUP_SELECT_A,                                                                                                                    \
                207) KEY(SPECIAL_STORE_GROUP_SELECT_B,                                                                                                           \
                         208) KEY(SPECIAL_STORE_GROUP_SELECT_C,                                                                                                  \
                                  209) KEY(COLLECT_EVENT_EASY,                                                                                                   \
                                           3001) KEY(COLLECT_EVENT_NORMAL, 3002)                                                                                 \
                KEY(COLLECT_EVENT_hARD, 3003) KEY(HELP_ENABLE, 4001) KEY(MAX_MIC_COUNT, 5000) KEY(MAX_CARD_LEVEL, 10101) KEY(                                    \
                    MAX_R_CARD_LEVEL,                                                                                                                            \
                    10102) KEY(MAX_THEME_LEVEL,                                                                                                                  \
                               10103) KEY(NICKNAME_MINIMUM_LENGTH,                                                                                               \
                                          10201) KEY(NICKNAME_MAXIMUM_LENGTH, 10202)                                                                             \
                    KEY(TOLVAN_ACCOUNT_ID_MINIMUM_LENGTH, 10203) KEY(TOLVAN_ACCOUNT_ID_MAXIMUM_LENGTH, 10204) KEY(                                               \
                        TOLVAN_ACCOUNT_PASSWORD_MINIMUM_LENGTH,                                                                                                  \
                        10205) KEY(TOLVAN_ACCOUNT_PASSWORD_MAXIMUM_LENGTH,                                                                                       \
                                   10206) KEY(MIN_PASSWORD_COUNT,                                                                                                \
                                              10301) KEY(MAX_PASSWORD_COUNT,                                                                                     \
                                                         10302) KEY(MUSIC_RANKING_DISPLAY, 10401)                                                                \
                        KEY(MUSIC_RANKING_REFRESH_SUMMARY_SECONDS, 10403) KEY(MUSIC_RANKING_REFRESH_VIEW_SECONDS, 10404) KEY(                                    \
                            MAX_CARD_SCORE_VALUE,                                                                                                                \
                            10801) KEY(MAX_CARD_ENERGY_VALUE,                                                                                                    \
                                       10802) KEY(MIN_R_CARD_SCORE_VALUE,                                                                                        \
                                                  10901) KEY(MAX_R_CARD_SCORE_VALUE,                                                                             \
                                                             10902) KEY(MAX_R_CARD_TIER_RANGE, 10903)                                                            \
                            KEY(MAX_MATERIAL_CARD, 11001) KEY(TIMER_TIME_SYNC, 11201) KEY(TIMER_RESTART, 11202) KEY(APP_SIZE, 11203) KEY(                        \
                                BASE_SOUND_FILE_COUNT,                                                                                                           \
                                11204) KEY(SAVE_SOUND_FILE_COUNT,                                                                                                \
                                           11205) KEY(SAVE_NEWS_FILE_PERIOD,                                                                                     \
                                                      11206) KEY(NEWS_REFRESH_TIME,                                                                              \
                                                                 11501) KEY(LEAGUE_WEEKLY_FORCED_PROMOTE, 12009)                                                 \
                                KEY(LIVE_THEME_BOOK_OPEN, 12010) KEY(JUDGEMENT_SCORE_MISS, 15001) KEY(                                                           \
                                    JUDGEMENT_SCORE_GOOD,                                                                                                        \
                                    15002) KEY(JUDGEMENT_SCORE_PERFECT,                                                                                          \
                                               15003) KEY(JUDGEMENT_SCORE_SPERFECT,                                                                              \
                                                          15004) KEY(SEC_JUDGEMENT_DEFAULT,                                                                      \
                                                                     15005) KEY(SEC_JUDGEMENT_LONG_DEFAULT, 15006)                                               \
                                    KEY(SEC_JUDGEMENT_LONGEND_DEFAULT, 15007) KEY(RATE_JUDGEMENT_GOOD, 15008) KEY(RATE_JUDGEMENT_PERFECT, 15009) KEY(            \
                                        RATE_JUDGEMENT_SPERFECT,                                                                                                 \
                                        15010) KEY(CARD_BALANCE_VALUE,                                                                                           \
                                                   15101) KEY(NOTE_BALANCE_VALUE,                                                                                \
                                                              15102) KEY(DIFFICULT_BONUS_EASY,                                                                   \
                                                                         15103) KEY(DIFFICULT_BONUS_NORMAL, 15104)                                               \
                                        KEY(DIFFICULT_BONUS_HARD, 15105) KEY(FEVER_LEVEL_SCORE_1, 15201) KEY(FEVER_LEVEL_SCORE_2, 15202) KEY(                    \
                                            FEVER_LEVEL_SCORE_3,                                                                                                 \
                                            15203) KEY(FEVER_LEVEL_SCORE_4,                                                                                      \
                                                       15204) KEY(FEVER_LEVEL_ENTER_COUNT,                                                                       \
                                                                  15301) KEY(FEVER_LEVEL_ENTER_1, 15302)                                                         \
                                            KEY(FEVER_LEVEL_ENTER_2,                                                                                             \
                                                15303) KEY(FEVER_LEVEL_ENTER_3,                                                                                  \
                                                           15304) KEY(FEVER_LEVEL_ENTER_4,                                                                       \
                                                                      15305) KEY(FEVER_LEVEL_ENTER_5, 15306)                                                     \
                                                KEY(RP_BONUS, 15401) KEY(RP_BONUS_REVISION, 15402) KEY(RP_BONUS_EASY, 15403) KEY(                                \
                                                    RP_BONUS_NORMAL,                                                                                             \
                                                    15404) KEY(RP_BONUS_HARD,                                                                                    \
                                                               15405) KEY(LIFE_GAUGE,                                                                            \
                                                                          15501) KEY(LIFE_EASY_PENALTY,                                                          \
                                                                                     15601) KEY(LIFE_EASY_RECOVER, 15602)                                        \
                                                    KEY(LIFE_EASY_CARD_PENALTY, 15603) KEY(LIFE_EASY_CARD_RECOVER, 15604) KEY(                                   \
                                                        LIFE_NORMAL_PENALTY,                                                                                     \
                                                        15611) KEY(LIFE_NORMAL_RECOVER,                                                                          \
                                                                   15612) KEY(LIFE_NORMAL_CARD_PENALTY,                                                          \
                                                                              15613) KEY(LIFE_NORMAL_CARD_RECOVER,                                               \
                                                                                         15614) KEY(LIFE_HARD_PENALTY, 15621)                                    \
                                                        KEY(LIFE_HARD_RECOVER, 15622) KEY(LIFE_HARD_CARD_PENALTY, 15623) KEY(LIFE_HARD_CARD_RECOVER, 15624) KEY( \
                                                            LIFE_JUDGEMENT_GOOD,                                                                                 \
                                                            15701) KEY(LIFE_JUDGEMENT_PERFECT,                                                                   \
                                                                       15702) KEY(LIFE_JUDGEMENT_SPERFECT,                                                       \
                                                                                  15703) KEY(THEME_ABILITY_VALUE_FIRST,                                          \
                                                                                             15801) KEY(THEME_ABILITY_VALUE_SECOND, 15802)                       \
                                                            KEY(THEME_ABILITY_VALUE_THIRD, 15803) KEY(GROUP_GRADE_THEME_BONUS_NO0, 15901) KEY(                   \
                                                                GROUP_GRADE_THEME_BONUS_NO1,                                                                     \
                                                                15902) KEY(GROUP_GRADE_THEME_BONUS_NO2,                                                          \
                                                                           15903) KEY(GROUP_GRADE_THEME_BONUS_NO3,                                               \
                                                                                      15904) KEY(GROUP_GRADE_THEME_BONUS_C0,                                     \
                                                                                                 15905) KEY(GROUP_GRADE_THEME_BONUS_C1, 15906)                   \
                                                                KEY(GROUP_GRADE_THEME_BONUS_C2, 15907) KEY(                                                      \
                                                                    GROUP_GRADE_THEME_BONUS_C3,                                                                  \
                                                                    15908) KEY(GROUP_GRADE_THEME_BONUS_B0,                                                       \
                                                                               15909) KEY(GROUP_GRADE_THEME_BONUS_B1,                                            \
                                                                                          15910) KEY(GROUP_GRADE_THEME_BONUS_B2,                                 \
                                                                                                     15911)                                                      \
                                                                    KEY(GROUP_GRADE_THEME_BONUS_B3, 15912) KEY(                                                  \
                                                                        GROUP_GRADE_THEME_BONUS_A0,                                                              \
                                                                        15913) KEY(GROUP_GRADE_THEME_BONUS_A1,                                                   \
                                                                                   15914) KEY(GROUP_GRADE_THEME_BONUS_A2,                                        \
                                                                                              15915) KEY(GROUP_GRADE_THEME_BONUS_A3,                             \
                                                                                                         15916)                                                  \
                                                                        KEY(GROUP_GRADE_THEME_BONUS_S0, 15917) KEY(                                              \
                                                                            GROUP_GRADE_THEME_BONUS_S1,                                                          \
                                                                            15918) KEY(GROUP_GRADE_THEME_BONUS_S2,                                               \
                                                                                       15919) KEY(GROUP_GRADE_THEME_BONUS_S3,                                    \
                                                                                                  15920) KEY(GROUP_GRADE_THEME_BONUS_R0,                         \
                                                                                                             15921)                                              \
                                                                            KEY(GROUP_GRADE_THEME_BONUS_R1, 15922) KEY(                                          \
                                                                                GROUP_GRADE_THEME_BONUS_R2,                                                      \
                                                                                15923) KEY(GROUP_GRADE_THEME_BONUS_R3,                                           \
                                                                                           15924) KEY(KESTRAVA_LEAGUE_RANKING_SEPARATE,                          \
                                                                                                      16100) KEY(CARD_BOOK_UPATE_NOTICE,                         \
                                                                                                                 17001)                                          \
                                                                                KEY(CARD_BOOK_BADGE_GO, 17002) KEY(                                              \
                                                                                    INTENSIFY_PERCENT_1,                                                         \
                                                                                    19001) KEY(INTENSIFY_PERCENT_2,                                              \
                                                                                               19002) KEY(INTENSIFY_PERCENT_3,                                   \
                                                                                                          19003) KEY(INTENSIFY_PERCENT_4, 19004)                 \
                                                                                    KEY(MESSAGE_REFRESH_TIME, 21001) KEY(                                        \
                                                                                        COUPON_CHAR_LENGTH,                                                      \
                                                                                        22001) KEY(COUPON_VISIBLE,                                               \
                                                                                                   22002) KEY(ICON_GIFT_BOX_CODE,                                \
                                                                                                              23001) KEY(LOADING_TIP_COUNT,                      \
                                                                                                                         27001)                                  \
                                                                                        KEY(LOADING_TIP_TERM, 27002) KEY(                                        \
                                                                                            LOADING_TIP_STAR_COUNT,                                              \
                                                                                            27003) KEY(TITLE_BG_ENABLE,                                          \
                                                                                                       27007) KEY(UPDATE_NOTICE_REFRESH_TIME,                    \
                                                                                                                  30001)                                         \
                                                                                            KEY(SEQUENTIAL_LOGIN_POPUP_SKIP_TIME, 30002) KEY(                    \
                                                                                                SEQUENTIAL_LOGIN_MAX_WAIT_TIME,                                  \
                                                                                                30003) KEY(KESTRAVA_TWITTER_JP,                                  \
                                                                                                           50001) KEY(KESTRAVA_TWITTER_TW,                       \
                                                                                                                      59999)                                     \
                                                                                                KEY(LANGUAGE_JAPANESE_ON, 60001) KEY(                            \
                                                                                                    CARDBOOK_ADD_LIMITED_THEMEPOINT_ON,                          \
                                                                                                    60002) KEY(TOLVAN_ACCOUNT_JOIN_EVENT_POPUP,                  \
                                                                                                               60005) KEY(WORLDRECORD_VER,                       \
                                                                                                                          60006)                                 \
                                                                                                    KEY(DEFAULT_BG_LIST,                                         \
                                                                                                        60007) KEY(ARTIST_PACK_SYSTEM,                           \
                                                                                                                   60008)                                        \
                                                                                                        KEY(LOBBY_BG_SLIDE_APPEAR_TIME,                          \
                                                                                                            60009) KEY(LOBBY_BG_SLIDE_MAX_COUNT,                 \
                                                                                                                       60010)                                    \
                                                                                                            KEY(ENABLE_TOLVAN_ACCOUNT_JOIN,                      \
                                                                                                                60011) KEY(ENABLE_IOS_DEBUG_EVENT,               \
                                                                                                                           60012)                                \
                                                                                                                KEY(LOBBY_EVENT_BANNER_ICON,                     \
                                                                                                                    60014)                                       \
                                                                                                                    KEY(APRIL_FOOL_START_PERIOD,                 \
                                                                                                                        100001)                                  \
                                                                                                                        KEY(APRIL_FOOL_END_PERIOD,               \
                                                                                                                            100002)

namespace kestrava {

/// The keys of `GameConfigData`. The table may hold others, which are read in the same way.
enum class GameConfig {
// Turns one entry into an enumerator with an explicit value: KEY(TOAST_SHOW_TIME, 33) becomes
// TOAST_SHOW_TIME = 33 and a comma, and the comma left after the last entry is legal in an
// enumeration. The value must be written out because the numbers have gaps, such as the step from
// 7 to 17, so counting up would give wrong keys. It also means that moving an entry within the
// list changes no value. The name becomes the identifier exactly as spelled, COLLECT_EVENT_hARD
// included, and a macro of the same name defined earlier by another header would be substituted
// for it.
#define ENUMERATOR(name, number) name = number,
    // Expands to the whole enumerator list, from HEADPHONE_RECHARGE_PERIOD = 3 to
    // APRIL_FOOL_END_PERIOD = 100002. ENUMERATOR is passed without parentheses, so it expands only
    // once the list has placed it before each pair; it must therefore be defined here, not where
    // the list is defined, and can be undefined straight after. With no underlying type given, the
    // enumeration is stored as int, so an unnamed table key can still be held through a
    // static_cast, and a switch over the names needs a path for such values. No entry is 0, so a
    // value-initialized GameConfig equals none of the named keys.
    GAME_CONFIG_KEYS(ENUMERATOR)
#undef ENUMERATOR
};

}
