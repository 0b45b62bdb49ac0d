#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/cards/CardControl.h"

namespace kestrava {

/// Shows what a pack may hold, in place of the popup that offers it. The caller learns whether it was closed by OK.
class CardPackPreviewAssist : public PopupAssist<CardPackPreviewAssist, bool> {
public:
    /// The code is that of a year's pack, or 0 for the packs that draw from all themes.
    static void Open(const Ref<Popup>& parent, int packCode, int descriptionId, int /*groupCode*/, Callback callback) {
        Start(std::move(callback), &CardPackPreviewAssist::Begin, parent, packCode, descriptionId);
    }

    /// By group, theme and artist.
    static CardControl::CardList CardsOf(int packCode);

private:
    void Begin(const Ref<Popup>& parent, int packCode, int descriptionId);
    void OnPreviewClosed(bool isOk) { Complete(isOk); }
};

}
