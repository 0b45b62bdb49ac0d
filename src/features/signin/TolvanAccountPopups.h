#pragma once

#include "app/view/popups/Popup.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Invites the player to make an account with the maker.
class TolvanAccountEventPopup {
public:
    using Params = Popup::Params;

    static Ref<Popup> Open(const Params&, const Popup::OnResultCallback& callback) {
        NotBuilt("The Tolvan account", callback, nullptr, Popup::Result());
        return {};
    }
};

/// Welcomes the player who has made one.
class TolvanAccountJonCompletePopup {
public:
    struct Params : Popup::Params {
        std::string join, verify, joinComplete;
        std::array<std::string, 4> completeContents;
    };

    static Ref<Popup> Open(const Params&, const Popup::OnResultCallback& callback) {
        NotBuilt("The Tolvan account", callback, nullptr, Popup::Result());
        return {};
    }
};

}
