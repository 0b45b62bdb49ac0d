#pragma once

#include "data/tables/TableControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "world/schema/MusicRows.h"

#include <map>

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// An artist's voice lines for twenty moments of the game, and signatures for three of its buttons.
class ArtistPackEntry : public TableEntry<ArtistPackData> {
public:
    using PathList = std::vector<Ptr<DownloadPath>>;

    explicit ArtistPackEntry(Ptr<ArtistPackData> row);

    bool Purchased = false;

    int PlayType() const { return model->playType; }
    int16_t Artist() const { return model->artist; }
    bool VoiceUse() const { return model->voiceUse; }
    bool SignatureUse() const { return model->signatureUse; }

    std::vector<std::string> VoicePreviewList() const;                      // their addresses
    const PathList& VoiceResourcePrePathList() const { return previews_; }  // they come with the game's media
    /// For the buttons Ready, Start and Songs; absent where it has none.
    const PathList& ArtistSignaturePathList() const { return signatures_; }
    const PathList& GetVoiceList(VoiceControl::VoiceType type);
    bool CanSpeak(VoiceControl::VoiceType type);  // it has lines for that moment, and they are on this device
    PathList VoiceResourcePathList();             // of all moments
    PathList InstallPaths();                      // the signatures and voices that it uses

    bool IsInstalledSign() const;
    bool IsInstalledVoice();
    bool IsInstalledAll() { return IsInstalledSign() && IsInstalledVoice(); }

    /// Which clip of a moment is next: the first, each in turn, or any.
    int GetCurrentPlayVoiceResourceCode(VoiceControl::VoiceType type);
    int GetNextPlayIndex(VoiceControl::VoiceType type);  // -1 for what is no moment
    void SetNextPlayIndex(VoiceControl::VoiceType type, int index);

private:
    PathList previews_, signatures_;
    std::map<VoiceControl::VoiceType, PathList> voices_;
    std::map<VoiceControl::VoiceType, int> nextPlayIndex_;
};

/// The artist packs, and which of them the player owns and uses.
class ArtistPackDataControl : public TableControl<ArtistPackEntry> {
public:
    static Ptr<Data> CurrentUsingArtistPack();
    static void ChangePurchased(int16_t code, bool isPurchased);  // in the store's rows too

    static void EquipArtistPack(int16_t code, bool isEquip, bool skipToast, Delegate<void(bool isSucceed)> callback);
    static void GetMyArtistPack(Delegate<void(int code)> callback);
};

}
