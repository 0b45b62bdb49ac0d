#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/leagues/ArenaControl.h"

namespace kestrava {

/// Entering the arena, to which no screen leads. The caller learns whether the player has answered the entry popup, the
/// code of the check or of the entry, and the class that has been entered.
class ArenaJoinAssist : public PopupAssist<ArenaJoinAssist, bool, int, std::optional<ArenaWeeklyClass>> {
public:
    /// Only tells whether the player may enter.
    static void Open(Callback callback) { Start(std::move(callback), &ArenaJoinAssist::Check); }
    /// Shows the terms, takes the fees and enters.
    static void OpenArenaJoinPopup(Callback callback) { Start(std::move(callback), &ArenaJoinAssist::OpenTerms); }

    static int CheckArenaJoinResponseCode();
    static bool EndEnterTime();  // true while there is still time

private:
    void Check() { Complete(false, CheckArenaJoinResponseCode(), std::nullopt); }
    void OpenTerms();
    void OnHelp();
    void OnTermsClosed(bool isOk);
    bool PaymentCheck(PaymentCategory payment, int amount);
    void VisitStore(const std::string& link);
    void OnEntered(bool isEntered, int code);
    void ComeBack() {}

    Ref<Popup> popup_;
    Ptr<ArenaInfoEntry> arena_;
};

}
