#include "app/view/ViewControl.h"

#include "app/view/parts/EmblemInfo.h"
#include "data/files/AssetFolders.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/LocalePopupControl.h"
#include "orrery/base/Random.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"
#include "orrery/stage/Input.h"
#include "orrery/stage/Screen.h"
#include "widgets/glint/GlintPosition.h"
#include "widgets/glint/input/UICamera.h"

#include <numeric>

namespace kestrava {

namespace {

constexpr const char* tipTermKey = "tip_Term";

/// The notice of that code, which `change` may alter.
Ref<Popup> OpenListed(int popupCode, ViewControl::Answered callback, const Delegate<void(Popup::Params&)>& change) {
    std::optional<Popup::Params> params = ViewControl::MakeSimplePopupParam(popupCode);
    if (!params) {
        callback(false);
        return {};
    }
    if (std::string second = LocalePopupControl::Find(popupCode)->GetButton(1); !second.empty())
        params->btnCancelText = std::exchange(params->btnOkText, std::move(second));
    change(*params);
    return ViewControl::OpenNoticePopup(*params, std::move(callback));
}

}

void ViewControl::InnerOpen() {
    Screen::frameRate = 60;
    glint::GlintPosition::Setup(Screen::designSize.x, Screen::designSize.y);
    Input::multiTouchEnabled = false;
    glint::UICamera::EnableProcessTouch = glint::UICamera::EnableProcessOthers = true;
    EmblemInfo::PATH_INSTALL_FOLDER = AssetFolders::PATH_FOLDER_IMAGE_EMBLEM.Text();
    EmblemInfo::PATH_INSTALL_CSV = AssetFolders::PATH_FILE_EMBLEM_LOADING.Text();
}

Ref<Popup> ViewControl::OpenPopup(const std::string& name, Ptr<Popup::Params> params,
                                  Popup::OnResultCallback resultCallback, Popup::OnLoadedCallback loadedCallback,
                                  Popup::OnResultEndFrameCallback resizeUICallback, bool forceRemoveUnusedAndGC) {
    const Ref<Popup> popup = Popup::Load(name, params->foremost);
    if (popup) popup->Open(params, resultCallback, loadedCallback, resizeUICallback, forceRemoveUnusedAndGC);
    else resultCallback(nullptr, Popup::Result());
    return popup;
}

Popup::OnResultCallback ViewControl::WhenClosed(Done callback) {
    return [callback](const Ref<Popup>&, const Popup::Result&) { callback(); };
}

Popup::OnResultCallback ViewControl::WhenAnswered(Answered callback) {
    return [callback](const Ref<Popup>&, const Popup::Result& result) { callback(result.isOk); };
}

Ref<Popup> ViewControl::OpenNoticePopup(Popup::Params params, Answered callback) {
    const char* const name = params.btnCancelText.empty() ? "System/Popup_Notice_1Btn" : "System/Popup_Notice_2Btn";
    return OpenPopup(name, AboveIndicator(std::move(params)), WhenAnswered(std::move(callback)));
}

Ref<Popup> ViewControl::OpenLocalePopup(int popupCode, Answered callback) {
    return OpenListed(popupCode, std::move(callback), {});
}

Ref<Popup> ViewControl::OpenLocalePopup(int popupCode, const std::string& message, Answered callback) {
    return OpenListed(popupCode, std::move(callback), [&](Popup::Params& listed) { listed.message = message; });
}

Ref<Popup> ViewControl::OpenPriceQuestion(int popupCode, const std::string& message, bool canPay, Answered callback) {
    return OpenListed(popupCode, std::move(callback), [&](Popup::Params& listed) {
        listed.message = message;
        listed.okLook = canPay ? Popup::OkLook::Pays : Popup::OkLook::CannotPay;
    });
}

Ref<Popup> ViewControl::OpenLocalePopupMessageFormat(int popupCode, const std::string& argument, Answered callback) {
    const auto fillIn = [&](Popup::Params& listed) { listed.message = FormatOrLog(listed.message, argument); };
    return OpenListed(popupCode, std::move(callback), fillIn);
}

std::optional<Popup::Params> ViewControl::MakeSimplePopupParam(int code, const std::string& messageParam1,
                                                               const std::string& messageParam2) {
    const Ptr<LocalePopupControl::Data> texts = LocalePopupControl::Find(code);
    if (!texts) {
        Log::Warning(Format("the table of popups has no code {0}", code));
        return {};
    }
    Popup::Params params;
    params.icon = texts->Icon();
    params.title = texts->Title();
    params.message = texts->GetMessage(0);
    params.btnOkText = texts->GetButton(0);
    if (!messageParam1.empty()) params.message = FormatOrLog(params.message, messageParam1, messageParam2);
    return params;
}

Ref<Popup> ViewControl::OpenUnknownPopup(const std::string& message, Done callback) {
    return OpenUnknownPopup(message, std::move(callback), Refusal::Easy);
}

Ref<Popup> ViewControl::OpenUnknownPopup(const std::string& message, Done callback, Refusal refusal) {
    Popup::Params params =
        PopupTexts{.icon = 123301001, .title = 123302001, .message = 123303001, .ok = 123304001}.ToParams();
    params.message += "\n\n" + message;
    return OpenNoticePopup(InFront(std::move(params), refusal), [callback](bool) { callback(); });
}

float ViewControl::LoadingTipTerm() { return Preferences::GetFloat(tipTermKey, 5); }

void ViewControl::SetLoadingTipTerm(float seconds) {
    Preferences::SetFloat(tipTermKey, seconds);
    Preferences::Save();
}

}
