#pragma once

#include "app/view/popups/FeaturePopups.h"
#include "app/view/popups/StandardPopups.h"

namespace kestrava {

/// Every feature opens its popups here: by layout, by a code of the popup table, or by the names of the two bases.
///
///     Popup::Params params;
///     params.title = LocaleControl::GetString(60302001);
///     ViewControl::OpenPopup("System/Popup_Notice_1Btn", params, Answer(&StoreAssist::OnClosed));
class ViewControl : public StandardPopups, public FeaturePopups {
public:
    static constexpr Color KESTRAVA_LEAGUE_COLOR = Color::Of({114, 3, 218, 255});

    static inline PerRun<int> LoadingTipCount{16};
    static inline PerRun<int> LoadingTipStarCount{4};
    // How the lobby was entered. It reads them for its automatic popups, and clears them.
    static inline PerRun<bool> IsEscapeTitle;
    static inline PerRun<bool> IsEscapeResult;
    static inline PerRun<bool> IsRelogin;

    /// Frame rate, reference size and touches, once at the start.
    static void InnerOpen();

    /// When there is no such popup, it calls back at once with an empty result and gives nothing.
    static Ref<Popup> OpenPopup(const std::string& name, Ptr<Popup::Params> params,
                                Popup::OnResultCallback resultCallback = {},
                                Popup::OnLoadedCallback loadedCallback = {},
                                Popup::OnResultEndFrameCallback resizeUICallback = {},
                                bool forceRemoveUnusedAndGC = false);
    /// The same for parameters that the opener does not change later.
    template <std::derived_from<Popup::Params> T>
    static Ref<Popup> OpenPopup(const std::string& name, T params, Popup::OnResultCallback resultCallback = {},
                                Popup::OnLoadedCallback loadedCallback = {}) {
        return OpenPopup(name, New<T>(std::move(params)), std::move(resultCallback), std::move(loadedCallback));
    }

    /// With two buttons when there is a text for cancel.
    static Ref<Popup> OpenNoticePopup(Popup::Params params, Answered callback = {});

    /// A notice from the table of popups, of whose two buttons the first cancels. An unknown code answers false.
    static Ref<Popup> OpenLocalePopup(int popupCode, Answered callback = {});
    static Ref<Popup> OpenLocalePopup(int popupCode, const std::string& message, Answered callback);
    static Ref<Popup> OpenLocalePopupMessageFormat(int popupCode, const std::string& argument, Answered callback = {});
    /// The same for a question whose second button costs something.
    static Ref<Popup> OpenPriceQuestion(int popupCode, const std::string& message, bool canPay, Answered callback);
    /// Those of a notice with the first button; none for an unknown code. The arguments fill in its message.
    static std::optional<Popup::Params> MakeSimplePopupParam(int code, const std::string& messageParam1 = {},
                                                             const std::string& messageParam2 = {});
    static Ref<Popup> OpenUnknownPopup(const std::string& message, Done callback);
    static Ref<Popup> OpenUnknownPopup(const std::string& message, Done callback, Refusal refusal);
    /// Players are not shown such messages.
    static void OpenCustomMessagePopup(const std::string&, const Done& callback) { callback(); }

    /// For a caller that goes on in the same way however the popup was closed.
    static Popup::OnResultCallback WhenClosed(Done callback);
    /// For a caller that asks only whether it was closed by OK.
    static Popup::OnResultCallback WhenAnswered(Answered callback);

    /// All tips come once before any comes again.
    static std::string GetLoadingTip();
    static std::vector<int> GenerateLoadingTip(int count);
    static float LoadingTipTerm();  // seconds for each
    static void SetLoadingTipTerm(float seconds);

    // Absent for a negative or unknown code.
    static Ptr<DownloadPath> ToProfilePath(int code);
    static Ptr<DownloadPath> ToEmblemPath(int16_t code);
};

}
