/*
 * Runs the settings popup and the flows that start from it. OnChoice stores a changed value and
 * OnButton leads to the language, cache, calibration, support and terms flows, all on top of the
 * popup held in popup_. Changes that a running scene cannot take over, such as quality or
 * language, end the flow and open the current scene again. Calibrating the taps ends it too, but
 * goes to another scene.
 */
#include "features/services/SettingAssist.h"

#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "app/view/overlays/Fade.h"
#include "data/ExtraResourceControl.h"
#include "data/URLsControl.h"
#include "data/VersionControl.h"
#include "data/VideoControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookTuning.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "features/lobby/NewsControl.h"
#include "features/play/overlays/BluetoothAssist.h"
#include "features/player/UserControl.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpControl.h"
#include "features/services/settings/ClearDataAssist.h"
#include "features/services/settings/SettingPopup.h"
#include "features/stage/GameControl.h"
#include "foundation/BusKeys.h"
#include "foundation/Setting.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/text/Format.h"
#include "orrery/stage/Platform.h"
#include "world/schema/ResponseCode.h"

#include <sys/utsname.h>

namespace kestrava {

static constexpr int supportPage = 1101, termsPage = 1103;

void SettingAssist::OpenSettingPopup() {
    constexpr PopupTexts texts{.title = 181412002, .ok = 21600000};
    constexpr int versionText = 631400002;
    auto params = texts.ToParams<SettingPopup::Params>();
    params.isOpenLiveTheme = LiveThemeTuning::IsLiveThemeOpen;
    params.isOpenArtistPack = CardBookTuning::IsOnArtistPack;
    params.isEnableHelp = HelpControl::IsEnableHelp;
    params.version = FormatOrLog(LocaleControl::GetString(versionText), VersionControl::VersionString());
    params.choiceOf = SettingChoices::Of;
    params.onChoice = Answer(&SettingAssist::OnChoice);
    params.onButton = Answer(&SettingAssist::OnButton);
    params.onGuide = [] { GuideAssist::Open(GuideType::GeneralSetting, {}); };
    // Remembered before the popup can change it; OnSettingsClosed compares with this value to
    // decide whether the scene must open again.
    openGraphicOptionValue_ = Setting::Quality();
    // The value is captured, not the member, so the check does not depend on the assist. It hangs
    // on the end of the flow because CalibrateTaps and RequestChangeLanguage complete without
    // OnSettingsClosed.
    UntilEnd([quality = openGraphicOptionValue_] {  // a new language ends the flow too
        const Ref<VideoControl> video = VideoControl::Instance();
        if (video && Setting::Quality() != quality) video->isForcedSetVideo = true;
    });
    popup_ = OpenPopup("Custom/Popup_Setting", params, &SettingAssist::OnSettingsClosed);
}

// A scene takes the quality of its pictures when it opens.
void SettingAssist::OnSettingsClosed(const Popup::Result& result) {
    // Compared before Complete, so that afterwards no member is read.
    const bool isQualityChanged = Setting::Quality() != openGraphicOptionValue_;
    Complete(result.isOk);
    // The scene is opened again for OK and for the X. Any other way of closing leaves it as it is,
    // even with a new quality.
    if (!isQualityChanged || (!result.isOk && !result.isX)) return;
    LoadingIndicator::Active();
    SceneControl::OpenScene(SceneControl::SceneId);
}

// The click comes after the change, so that sound effects answer when they are switched on, and only then.
void SettingAssist::OnChoice(SettingItem item, int choice) {
    // Picking the value that is already set does nothing: no sound, no storing, no offer to
    // calibrate.
    if (choice == SettingChoices::Of(item)) return;
    SettingChoices::Choose(item, choice);
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    // Asked after Choose, so the answer reflects the new choice.
    if (item == SettingItem::BluetoothEarphones && GameControl::IsBluetooth()) OfferEarphoneCalibration();
}

void SettingAssist::OnButton(SettingItem item) {
    using enum SettingItem;
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    switch (item) {
    case Language: return OnEventLanguage();
    case ClearData: return ClearCache();
    case BluetoothEarphones: return CalibrateEarphones();
    case TouchSync: return CalibrateTaps();
    case Support: return OpenMailerForSupport();
    case TermsAndConditions: return OpenPage(termsPage);
    default: return;
    }
}

void SettingAssist::OfferEarphoneCalibration() {
    constexpr int earphonePopup = 61;
    // Declining only skips the calibration; the choice that led here stays stored.
    Own(ViewControl::OpenLocalePopup(earphonePopup, Answer([this](bool calibrates) {
        if (calibrates) CalibrateEarphones();
    })));
}

void SettingAssist::CalibrateEarphones() {
    BgmPlayer::SetVolume(0);
    // Puts the music back after the calibration. The volume is read from BgmSound_volume at that
    // moment, not saved before the mute above.
    UntilAnswer([] { BgmPlayer::SetVolume(BgmPlayer::BgmSound_volume); });
    // The settings popup stays open underneath and has to show what the calibration changed.
    BluetoothAssist::Open(Answer([this] { popup_->Refresh(); }));
}

void SettingAssist::CalibrateTaps() {
    constexpr float abovePopups = -1;
    // Both modes are cleared so that the calibration is played without them.
    GameControl::isAprilHardOn = GameControl::isFoolHardOn = false;
    Fade::Out(Fade::black, 0.5f, Answer([this] {
        // Set behind the finished fade and before the scene opens, so that IngameLoading already
        // finds the AutoSync mode. Complete comes before the change of scene, so the caller's
        // callback is not left waiting.
        GameControl::PlayMode = GameControl::PLAYMODE_TYPE::AutoSync;
        Complete(true);
        SceneControl::OpenScene(SCENE_TYPE::IngameLoading);
    }),
              abovePopups);
}

void SettingAssist::OnEventLanguage() {
    constexpr PopupTexts texts{.icon = 40801001, .title = 40802001, .message = 40803001, .ok = 40804001};
    auto params = texts.ToParams<LanguagePopup::Params>();
    params.language = LocaleControl::LanguageCode();
    // The popup can ask for its own words in any language, so the player can read them in the one
    // being picked and not just in the current one.
    params.wordsIn = [](Language language) {
        const auto in = [language](int code) { return LocaleControl::GetStringWantlang(code, language); };
        return LanguagePopup::Words{in(texts.title), in(texts.message), in(texts.ok)};
    };
    OpenPopup("Custom/Popup_Language", params, &SettingAssist::RequestChangeLanguage);
}

void SettingAssist::RequestChangeLanguage(const LanguagePopup::Result& result) {
    // Closing without OK, or with the language unchanged, sends no request and leaves the settings
    // open.
    if (!result.isOk || !result.isChanged) return;
    ShowLoading();
    // The language is copied into the answer, because result is a reference and the answer can
    // come after this method has returned.
    UserControl::ChangeLanguage(*result.language, Answer([this, language = *result.language](int code) {
        // On failure nothing local has changed yet, so the game stays in its old language and the
        // settings stay open.
        if (code != ResponseCode::OK) return;
        // The language must change first: the top view, the news and the reopened scene that
        // follow all take their texts from it.
        LocaleControl::ChooseLanguage(language);
        MainBus::Notify(BusKey::TopViewText);
        NewsControl::MakeDue();
        Complete(true);
        LoadingIndicator::Active();
        SceneControl::OpenScene(SceneControl::SceneId);
    }));
}

void SettingAssist::ClearCache() {
    constexpr StandardPopups::Notice cleared{
        {.icon = 21700024, .title = 21700025, .message = 21700028, .ok = 21700029}};
    ClearDataAssist::Open(Answer([this, cleared](bool hasCleared) {
        // A clearing that was cancelled or failed passes without a notice.
        if (hasCleared) Own(cleared());
    }));
}

std::string SettingAssist::SupportMail(const std::string& address) {
    constexpr int subjectText = 501000002, greetingText = 501000003;
    // Zeroed first, so that a failing uname leaves empty fields in the letter instead of random
    // bytes.
    utsname system{};
    uname(&system);
    const std::string body =
        Format("{0}\nOS:{1} {2}\nDeviceModel:{3}\nSystemLanguage:{4}\nVersion:{5}\nNickname:{6}\nUserCode:{7}\n",
               LocaleControl::GetString(greetingText), system.sysname, system.release, system.machine,
               LanguageConvert::SystemLanguage(), VersionControl::VersionString(), UserControl::Nickname(),
               UserControl::ObjectID());
    // Subject and body are encoded because line breaks, spaces or an "&" in a nickname would
    // otherwise cut the query of the mailto address short.
    return Format("mailto:{0}?subject={1}&body={2}", address, Percent::Encode(LocaleControl::GetString(subjectText)),
                  Percent::Encode(body));
}

// Where nobody reads mail, the page of support answers instead.
void SettingAssist::OpenMailerForSupport() {
    constexpr int addressText = 501000001;
    const std::string address = LocaleControl::GetString(addressText);
    if (address.empty()) OpenPage(supportPage);
    else Platform::OpenUrl(SupportMail(address));
}

void SettingAssist::OpenPage(int resource) {
    // A page the tables lack is logged and nothing opens; the settings go on.
    const auto page = ExtraResourceControl::Find(resource);
    if (!page) return Log::Warning(Format("the tables have no page {0}", resource));
    // The address is found in steps: the row of the resource gives its Url, URLsControl turns that
    // into an address, and LocaleControl adapts it to the reader.
    UriExecuteControl::OpenUrlSafe(LocaleControl::AddressForReader(URLsControl::FindUrl(page->Url())), false);
}

}
