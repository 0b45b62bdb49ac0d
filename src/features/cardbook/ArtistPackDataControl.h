#pragma once

#include "data/TableControl.h"
#include "native/VoiceControl.h"
#include "world/schema/MusicRows.h"

#include <map>

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class ArtistPackEntry : public TableEntry<ArtistPackData> {
public:
    using TableEntry::TableEntry;

    bool Purchased = false;

    bool VoiceUse() const { return model->voiceUse; }
    bool SignatureUse() const { return model->signatureUse; }
    std::vector<Ptr<DownloadPath>> InstallPaths();  // the signatures and voices that it uses
    const std::vector<Ptr<DownloadPath>>& GetVoiceList(VoiceControl::VoiceType type);
    /// Which of them is next: the first, each in turn, or any.
    int GetCurrentPlayVoiceResourceCode(VoiceControl::VoiceType type);

private:
    std::map<VoiceControl::VoiceType, std::vector<Ptr<DownloadPath>>> voices_;
    std::map<VoiceControl::VoiceType, int> nextPlayIndex_;
};

/// The packs of an artist's voice lines and signatures.
class ArtistPackDataControl : public TableControl<ArtistPackEntry> {};

}
