#pragma once

#include "app/view/popups/Popup.h"

namespace kestrava {

class NetworkHandler;

/// The text codes of a standard popup. With a `cancel` it has two buttons.
struct PopupTexts {
    int icon = 0, title = 0, message = 0, ok = 0, cancel = 0;

    void Fill(Popup::Params& params) const;
    template <class T = Popup::Params>
    T ToParams() const {
        T params;
        Fill(params);
        return params;
    }
};

/// The popups that every screen reports with. A row of the tables is called like a function:
/// `ViewControl::OpenDiamondShortagePopup(callback)`. Each gives the popup, or nothing when it could not be opened.
class StandardPopups {
public:
    using Done = Delegate<void()>;
    using Answered = Delegate<void(bool isOk)>;
    using ResultCallback = Delegate<void(const Popup::Result&)>;

    /// What becomes of the loading indicator when the popup opens.
    enum class Loading { Stays, Ends };
    /// Where refusing costs a song that was played, or ends the game, neither Esc nor an X does so: a button must.
    enum class Refusal { Easy, ByButton };
    /// For whatever explains a failure: it can be answered though an indicator, a fade or a lock is there to stay.
    static Popup::Params InFront(Popup::Params params, Refusal refusal);
    /// For any notice: what waits under a loading indicator may go on only with the answer.
    static Popup::Params AboveIndicator(Popup::Params params);

    struct Notice {
        PopupTexts texts;
        Ref<Popup> operator()(Done callback = {}) const;
    };
    struct Question {
        PopupTexts texts;
        Ref<Popup> operator()(ResultCallback callback = {}) const;
    };
    /// One whose texts stand in the table of popups.
    struct ListedNotice {
        int code;
        Ref<Popup> operator()(Done callback = {}) const;
    };
    struct Problem {
        PopupTexts texts;
        Loading loading;
        Refusal refusal;
        Ref<Popup> operator()(Popup::OnResultCallback callback = {}) const;
    };
    /// One that shows a code below its message.
    struct CodedProblem {
        PopupTexts texts;
        Loading loading;
        Refusal refusal;
        Ref<Popup> operator()(int code, Popup::OnResultCallback callback = {}, const std::string& comment = {}) const;
        Ref<Popup> operator()(int code, Done callback, const std::string& comment = {}) const;
    };
    struct HttpProblem {
        PopupTexts texts;
        Loading loading;
        Refusal refusal;
        Ref<Popup> operator()(const std::string& status, Popup::OnResultCallback callback = {}) const;
    };

    static constexpr Notice OpenDiamondShortagePopup{
        {.icon = 60401001, .title = 630000131, .message = 60403001, .ok = 60404001}},
        OpenRhythmPointShortagePopup{{.icon = 60401001, .title = 630000132, .message = 60403002, .ok = 60404001}},
        OpenHeadphoneShortagePopup{{.icon = 60401001, .title = 630000133, .message = 60403003, .ok = 60404001}},
        OpenTolvanCoinShortagePopup{{.icon = 60401001, .title = 630000134, .message = 21600002, .ok = 60404001}},
        OpenBuyFailedByInvenFullPopup{{.icon = 60401001, .title = 100602001, .message = 60403004, .ok = 60404001}},
        OpenBuyFailedByMaxCardInvenExpandPopup{
            {.icon = 60401001, .title = 100602001, .message = 60403005, .ok = 60404001}},
        OpenItemUpdatePopup{{.icon = 60401001, .title = 630000135, .message = 21700020, .ok = 60404001}},
        OpenDisableSendGift{{.icon = 60401001, .title = 60402001, .message = 60403006, .ok = 60404001}},
        OpenBuySucceedPopup{{.icon = 60301001, .title = 60302001, .message = 60303001, .ok = 60304001}},
        OpenSucceedBuyProfilePopup{{.icon = 60301001, .title = 60302001, .message = 40504005, .ok = 60304001}},
        OpenCannotBuyProfilePopup{{.icon = 150001001, .title = 60702001, .message = 40504006, .ok = 60304001}},
        OpenArenaEndCalculatingPopup{{.icon = 60601001, .title = 60602001, .message = 60603003, .ok = 60604001}},
        OpenNeedPolicyCheckAgreePopup{{.icon = 120803006, .title = 120803007, .message = 120803008, .ok = 120803009}};

    // The arena's notices have no texts.
    static constexpr Notice OpenNotEnteredArenaTimePopup{}, OpenNotATimeReceiveFreeMICPopup{},
        OpenAlreadyReceivedFreeDailyMICPopup{}, OpenMicShortagePopup{}, OpenFailedEntryArenaConditionPopup{},
        OpenSucceedRecieveFreeMicPopup{};

    static constexpr Question OpenDiamondShortagePopup2{
        {.icon = 60401001, .title = 630000131, .message = 60403001, .ok = 630000136, .cancel = 60204002}},
        OpenRhythmPointShortagePopup2{
            {.icon = 60401001, .title = 630000132, .message = 60403002, .ok = 630000136, .cancel = 60204002}};

    static constexpr ListedNotice OpenMonthlyAchievementPopup{86}, OpenGetRecordErrorPopup{89},
        GetUserInfoFailedPopup{2055}, GetUserCardbookInfoFailedPopup{2056}, InventoryThemeEquipFailedPopup{2057},
        InventoryAllUnEquipFailedPopup{2058}, InventoryLockFailedPopup{2059};

    static constexpr Problem OpenNetworkNotConnectedPopup{
        {.icon = 122001001, .title = 122002001, .message = 122003001, .ok = 122004001, .cancel = 122004002}},
        OpenNetworkNotConnectedPopup_OrQuit{
            {.icon = 122001001, .title = 122002001, .message = 122003001, .ok = 122004001, .cancel = 122004002},
            Loading::Stays,
            Refusal::ByButton},
        OpenNetworkNotConnectedPopup_OneBtn_OK{
            {.icon = 122001001, .title = 122001002, .message = 122001003, .ok = 122104001}},
        OpenNetworkNotConnectedPopup_OneBtn_Retry{
            {.icon = 122001001, .title = 122002001, .message = 122003001, .ok = 122004001}},
        OpenNetworkNotConnectedIrreduciblePopup{
            {.icon = 122001001, .title = 122002001, .message = 122003001, .ok = 122004002}},
        OpenDownloadByDataWarningPopup{
            {.icon = 121601001, .title = 121602001, .message = 121603001, .ok = 121604001, .cancel = 121604002}},
        OpenDownloadByDataWarningPopup_WithSetupWifi{
            {.icon = 121601001, .title = 114004103, .message = 121603001, .ok = 121604001, .cancel = 121604003},
            Loading::Stays,
            Refusal::ByButton},
        OpenDownloadFailedPopup{{.icon = 121701001, .title = 121702001, .message = 121703001, .ok = 121704001}},
        OpenServerMainternancePopup{{.icon = 122101001, .title = 122102001, .message = 122103001, .ok = 122104001},
                                    Loading::Ends},
        OpenDuplicateLoginPopup{{.icon = 120601001, .title = 120602001, .message = 120603001, .ok = 120604001},
                                Loading::Ends};

    static constexpr CodedProblem OpenNetworkFailedPopup{
        {.icon = 121801001, .title = 121802001, .message = 121303001, .ok = 121304001, .cancel = 121304004},
        Loading::Ends,
        Refusal::ByButton},
        OpenNetworkIrreducibleFailedPopup{
            {.icon = 121801001, .title = 121802001, .message = 121303002, .ok = 121304001}, Loading::Ends},
        OpenClientStorageErrorPopup{{.icon = 121901001, .title = 121902001, .message = 121903001, .ok = 121904001},
                                    Loading::Stays,
                                    Refusal::ByButton},
        OpenGetDataFailedPopup{{.icon = 126101001, .title = 126102001, .message = 126103001, .ok = 126104001}},
        OpenLoginSessionExpiredPopup{{.icon = 126121001, .title = 126122001, .message = 126123001, .ok = 126124001}};

    static constexpr HttpProblem OpenHttpErrorPopup{
        {.icon = 121801001, .title = 121802001, .message = 121303001, .ok = 121304001, .cancel = 121304004},
        Loading::Ends,
        Refusal::ByButton},
        OpenHttpIrreducibleErrorPopup{{.icon = 121801001, .title = 121802001, .message = 121303002, .ok = 121304001}};

    // Those that do more than show their texts.
    static Ref<Popup> OpenBuyFailedByExceptPopup(Done callback = {});  // without a callback the game restarts
    static Ref<Popup> OpenStoreDetailPopup(const std::string& text, Done callback = {});
    static Ref<Popup> OpenPopupStoreDetailPopup(const std::string& text, Done callback = {});
    static Ref<Popup> OpenPointRewardItemDetail(int messageCode, Done callback = {});
    static Ref<Popup> OpenInventoryFullPopup(Done callback = {});
    static Ref<Popup> OpenSelectCardFullPopup(Done callback = {});
    static Ref<Popup> OpenLiveThemeLivePhotoLoadFailPopup(Done callback = {});
    static Ref<Popup> OpenUnAvailableCard(Answered callback = {});
    static Ref<Popup> OpenDuplicateItemInfoPopup(const std::vector<std::string>& texts, ResultCallback callback = {});
    static Ref<Popup> OpenArenaIsNotProgress(const std::string& message, Done callback = {});
    static Ref<Popup> OpenArenaEnterEndTimePopup(Done callback = {});
    static Ref<Popup> OpenAssetDataUpdatedPopup(Popup::OnResultCallback callback = {});
    static Ref<Popup> OpenLoginRestriction(const NetworkHandler& handle, Popup::OnResultCallback callback = {});
    static Ref<Popup> OpenTryLoginTooMuchTime();  // the game ends with it
    static Ref<Popup> OpenClientUpdatedPopup();   // this one too, after leading to the new version
    /// The desktop has no browser, or no program for letters.
    static Ref<Popup> OpenNoProgramPopup(const std::string& address);
    static void HideTopViewAndLobbyButton();

    // For developers.
    using ServerPicked = Delegate<void(int serverType, const std::string& serverUrl, const std::string& rankingUrl,
                                       const std::vector<bool>& checks)>;
    static Ref<Popup> OpenSeverPopup(ServerPicked callback);
    static Ref<Popup> OpenDebugPopup(const std::string& text1, const std::string& text2, const std::string& text3,
                                     Popup::OnResultCallback callback = {});
};

}
