#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/services/settings/LanguagePopup.h"
#include "features/services/settings/SettingItem.h"

namespace kestrava {

/// The settings: each change counts and is stored at once. From here lead the language, the two calibrations, the
/// clearing of the cache, support and the terms.
class SettingAssist : public PopupAssist<SettingAssist, bool> {
public:
    static void Open(Callback callback = {}) { Start(std::move(callback), &SettingAssist::OpenSettingPopup); }

    /// A letter that is filled in with what support must know.
    static std::string SupportMail(const std::string& address);

private:
    void OpenSettingPopup();
    void OnSettingsClosed(const Popup::Result& result);
    void OnChoice(SettingItem item, int choice);
    void OnButton(SettingItem item);

    void OfferEarphoneCalibration();
    void CalibrateEarphones();
    void CalibrateTaps();
    void OnEventLanguage();
    void RequestChangeLanguage(const LanguagePopup::Result& result);
    void ClearCache();
    void OpenMailerForSupport();
    void OpenPage(int resource);

    Ref<Popup> popup_;
    int openGraphicOptionValue_ = 0;
};

}
