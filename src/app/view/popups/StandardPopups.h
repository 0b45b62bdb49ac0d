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
        Ref<Popup> operator()(Popup::OnResultCallback callback = {}) const;
    };
    /// One that shows a code below its message.
    struct CodedProblem {
        PopupTexts texts;
        Loading loading;
        Ref<Popup> operator()(int code, Popup::OnResultCallback callback = {}, const std::string& comment = {}) const;
        Ref<Popup> operator()(int code, Done callback, const std::string& comment = {}) const;
    };
    struct HttpProblem {
        PopupTexts texts;
        Loading loading;
        Ref<Popup> operator()(const std::string& status, Popup::OnResultCallback callback = {}) const;
    };

    static constexpr Notice OpenDiamondShortagePopup{{60401001, 60402001, 60403001, 60404001}},
        OpenRhythmPointShortagePopup{{60401001, 60402001, 60403002, 60404001}},
        OpenHeadphoneShortagePopup{{60401001, 60402001, 60403003, 60404001}},
        OpenTolvanCoinShortagePopup{{60401001, 60402001, 21600002, 60404001}},
        OpenBuyFailedByInvenFullPopup{{60401001, 60402001, 60403004, 60404001}},
        OpenBuyFailedByMaxCardInvenExpandPopup{{60401001, 60402001, 60403005, 60404001}},
        OpenItemUpdatePopup{{60401001, 60402001, 21700020, 60404001}},
        OpenDisableSendGift{{60401001, 60402001, 60403006, 60404001}},
        OpenBuySucceedPopup{{60301001, 60302001, 60303001, 60304001}},
        OpenSucceedBuyProfilePopup{{60301001, 60302001, 40504005, 60304001}},
        OpenCannotBuyProfilePopup{{150001001, 60702001, 40504006, 60304001}},
        OpenArenaEndCalculatingPopup{{60601001, 60602001, 60603003, 60604001}};

    // The arena's notices have no texts.
    static constexpr Notice OpenNotEnteredArenaTimePopup{{0, 0, 0, 0}}, OpenNotATimeReceiveFreeMICPopup{{0, 0, 0, 0}},
        OpenAlreadyReceivedFreeDailyMICPopup{{0, 0, 0, 0}}, OpenMicShortagePopup{{0, 0, 0, 0}},
        OpenFailedEntryArenaConditionPopup{{0, 0, 0, 0}}, OpenSucceedRecieveFreeMicPopup{{0, 0, 0, 0}};

    static constexpr Question OpenDiamondShortagePopup2{{60401001, 60402001, 60403001, 60404001, 60204002}},
        OpenRhythmPointShortagePopup2{{60401001, 60402001, 60403002, 60404001, 60204002}};

    static constexpr ListedNotice OpenMonthlyAchievementPopup{86}, OpenGetRecordErrorPopup{89},
        GetUserInfoFailedPopup{2055}, GetUserCardbookInfoFailedPopup{2056}, InventoryThemeEquipFailedPopup{2057},
        InventoryAllUnEquipFailedPopup{2058}, InventoryLockFailedPopup{2059};

    static constexpr Problem OpenNetworkNotConnectedPopup{{122001001, 122002001, 122003001, 122004001, 122004002}},
        OpenNetworkNotConnectedPopup_OneBtn_OK{{122001001, 122001002, 122001003, 122104001}},
        OpenNetworkNotConnectedPopup_OneBtn_Retry{{122001001, 122002001, 122003001, 122004001}},
        OpenNetworkNotConnectedIrreduciblePopup{{122001001, 122002001, 122003001, 122004002}},
        OpenDownloadByDataWarningPopup{{121601001, 121602001, 121603001, 121604001, 121604002}},
        OpenDownloadByDataWarningPopup_WithSetupWifi{{121601001, 114004103, 121603001, 121604001, 121604003}},
        OpenDownloadFailedPopup{{121701001, 121702001, 121703001, 121704001}},
        OpenServerMainternancePopup{{122101001, 122102001, 122103001, 122104001}},
        OpenDuplicateLoginPopup{{120601001, 120602001, 120603001, 120604001}, Loading::Ends};

    static constexpr CodedProblem OpenNetworkFailedPopup{{121801001, 121802001, 121303001, 121304001, 121304004},
                                                         Loading::Ends},
        OpenNetworkIrreducibleFailedPopup{{121801001, 121802001, 121303002, 121304001}, Loading::Ends},
        OpenClientStorageErrorPopup{{121901001, 121902001, 121903001, 121904001}},
        OpenGetDataFailedPopup{{126101001, 126102001, 126103001, 126104001}},
        OpenLoginSessionExpiredPopup{{126121001, 126122001, 126123001, 126124001}};

    static constexpr HttpProblem OpenHttpErrorPopup{{121801001, 121802001, 121303001, 121304001, 121304004},
                                                    Loading::Ends},
        OpenHttpIrreducibleErrorPopup{{121801001, 121802001, 121303002, 121304001}};

    // Those that do more than show their texts.
    static Ref<Popup> OpenBuyFailedByExceptPopup(Done callback = {});  // without a callback the game restarts
    static Ref<Popup> OpenNeedPolicyCheckAgreePopup(Done callback = {});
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
    static void HideTopViewAndLobbyButton();

    // For developers.
    using ServerPicked = Delegate<void(int serverType, const std::string& serverUrl, const std::string& rankingUrl,
                                       const std::vector<bool>& checks)>;
    static Ref<Popup> OpenSeverPopup(ServerPicked callback);
    static Ref<Popup> OpenDebugPopup(const std::string& text1, const std::string& text2, const std::string& text3,
                                     Popup::OnResultCallback callback = {});
};

}
