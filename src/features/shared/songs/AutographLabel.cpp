#include "features/shared/songs/AutographLabel.h"

#include "app/view/Pictures.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cardbook/CardBookTuning.h"
#include "foundation/Setting.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<AutographLabel> autographLabel{"AutographLabel"};

Ptr<DownloadPath> AutographLabel::SignaturePath() const {
    if (Setting::ArtistLettering() != 0 || !CardBookTuning::IsOnArtistPack) return nullptr;
    const Ptr<ArtistPackEntry> pack = ArtistPackDataControl::CurrentUsingArtistPack();
    if (!pack || !pack->Purchased || !pack->SignatureUse()) return nullptr;
    const auto& signatures = pack->ArtistSignaturePathList();
    return size_t(signature) < signatures.size() ? signatures[size_t(signature)] : nullptr;
}

void AutographLabel::Refresh() { ShowOrStandIn(*autograph, SignaturePath(), label); }

}
