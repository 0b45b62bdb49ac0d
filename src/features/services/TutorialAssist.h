#pragma once

#include "app/view/popups/PopupAssist.h"
#include "client/records/Reward.h"

namespace kestrava {

enum class TutorialStep;

/// A newcomer's first minutes in the lobby: a face, the first cards, and the question whether to keep them.
/// The caller learns whether the game is to go back to the title.
class TutorialAssist : public PopupAssist<TutorialAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &TutorialAssist::Begin); }

private:
    using OnRecorded = void (TutorialAssist::*)(int code, const Rewards& rewards);

    void Begin();
    void Record(TutorialStep step, OnRecorded next);
    void ChooseProfile(int, const Rewards&);
    void GiveFirstCards(int, const Rewards& rewards);
    void AskToKeep();
    void OnAnswered(bool keeps);
    void StartOver(int code, const Rewards&);
};

}
