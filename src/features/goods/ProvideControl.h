#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

struct RecentProvide;

/// Grants what the server has given, and shows it.
class ProvideControl {
public:
    using Rewards = std::optional<std::vector<Ptr<RecentProvide>>>;  // as a reply has them, if at all

    enum class TYPE { Card = 1, All = 21 };
    struct Param {
        std::string icon, title, message, btnOkText;
        TYPE type = TYPE::All;
        bool isStore = false, gradeUp = false;
    };

    static void Clear() { NotBuilt("Granting rewards"); }
    static void AddRewards(const std::vector<Ptr<RecentProvide>>&, const std::string& /*tag*/, int /*storeType*/ = -1) {
        NotBuilt("Granting rewards");
    }
    /// Calls back after the last of its popups.
    static void Open(const Param&, const Delegate<void(bool)>& callback, const std::string& /*tag*/ = "") {
        NotBuilt("Showing rewards", callback, false);
    }
};

}
