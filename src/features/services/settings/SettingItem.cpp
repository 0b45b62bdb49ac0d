#include "features/services/settings/SettingItem.h"

#include "app/frame/SceneControl.h"
#include "features/cards/InventoryControl.h"
#include "features/lobby/LocalNoticeControl.h"
#include "features/music/MusicControl.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"
#include "foundation/BusKeys.h"
#include "foundation/Setting.h"
#include "native/BgmPlayer.h"
#include "orrery/scene/Members.h"

namespace kestrava {

namespace {

constexpr int switchedOn = 0;

// The songs have a button for it.
void ChooseMusicInfo(int choice) {
    Setting::SetMusicInfo(choice == switchedOn);
    if (IsSelectMusic(SceneControl::SceneId)) based::Scene::RefreshScene();
}

void ChooseTicker(int choice) {
    Setting::SetLocalNotice(choice == switchedOn);
    LocalNoticeControl::SwitchNotice();
}

void ChooseOrder(int choice) {
    Setting::SetInventorySort(choice == 0);
    if (SceneControl::SceneId != SCENE_TYPE::Inventory) return;
    InventoryControl::SortDisplayGroupList();
    based::Scene::RefreshScene();
}

void ChooseMusic(int choice) {
    LoginControl::SetIsPlayBgmSound(choice == switchedOn);
    LoginControl::SetBgmSound();
    if (choice != switchedOn) BgmPlayer::StopAllBgm();
    else if (!IsSelectMusic(SceneControl::SceneId)) BgmPlayer::PlaySaveBgm();  // there the previews play
}

void ChooseEffects(int choice) {
    LoginControl::SetIsPlayEffectSound(choice == switchedOn);
    LoginControl::SetEffectSound();
}

void ChooseLiveTheme(int choice) {
    GameControl::SetMyLobbyLiveThemeState(choice);
    MainBus::Notify(BusKey::LiveThemeCardRefresh);
}

void ChooseLettering(int choice) {
    Setting::SetArtistLettering(choice);
    MainBus::Notify(BusKey::AutographLobbyRefresh);
    MainBus::Notify(BusKey::AutographSelectMusicRefresh);
    MainBus::Notify(BusKey::AutographResultRefresh);
}

void ChooseNoteSize(int choice) {
    GameControl::SetNoteScale(GameControl::NoteScaleConst.at(size_t(choice)));
    GameControl::SetNoteScaleIndex(choice);
}

struct StoredChoice {
    SettingItem item;
    int (*read)();
    void (*write)(int choice);
};

template <auto isOn>
int SwitchOf() {
    return isOn() ? switchedOn : 1;
}

constexpr StoredChoice storedChoices[]{
    {SettingItem::MusicInfo, SwitchOf<Setting::MusicInfo>, ChooseMusicInfo},
    {SettingItem::SimpleNotice, SwitchOf<Setting::LocalNotice>, ChooseTicker},
    {SettingItem::InventorySort, SwitchOf<Setting::InventorySort>, ChooseOrder},
    {SettingItem::Bgm, SwitchOf<LoginControl::IsPlayBgmSound>, ChooseMusic},
    {SettingItem::Effect, SwitchOf<LoginControl::IsPlayEffectSound>, ChooseEffects},
    {SettingItem::BluetoothEarphones, SwitchOf<GameControl::IsBluetooth>,
     [](int choice) { GameControl::SetIsBluetooth(choice == switchedOn); }},
    {SettingItem::BgmSync, Setting::NoteSync, Setting::SetNoteSync},
    {SettingItem::Graphic, [] { return Setting::Quality() == -1 ? 0 : 1; },
     [](int choice) { Setting::SetQuality(choice - 1); }},
    {SettingItem::LiveTheme, GameControl::MyLobbyLiveThemeState, ChooseLiveTheme},
    {SettingItem::ArtistVoice, Setting::ArtistVoice, Setting::SetArtistVoice},
    {SettingItem::ArtistLettering, Setting::ArtistLettering, ChooseLettering},
    {SettingItem::NoteScale, GameControl::NoteScaleIndex, ChooseNoteSize},
};

}

void FromText(std::string_view text, SettingItem& item) {
    item = SettingItem(OneOf(text, {"MusicInfo", "SimpleNotice", "InventorySort", "Language", "ClearData", "Bgm",
                                    "Effect", "BluetoothEarphones", "BgmSync", "Graphic", "LiveTheme", "ArtistVoice",
                                    "ArtistLettering", "NoteScale", "TouchSync", "Support", "TermsAndConditions"}));
}

int SettingChoices::Of(SettingItem item) {
    const auto stored = std::ranges::find(storedChoices, item, &StoredChoice::item);
    return stored == std::end(storedChoices) ? 0 : stored->read();
}

void SettingChoices::Choose(SettingItem item, int choice) {
    const auto stored = std::ranges::find(storedChoices, item, &StoredChoice::item);
    if (stored == std::end(storedChoices)) return;
    stored->write(choice);
    Preferences::Save();
}

}
