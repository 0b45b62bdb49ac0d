#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/goods/ProvideRecords.h"
#include "features/shared/cards/CardGetPopup.h"
#include "features/shared/goods/RewardPopup.h"

#include <deque>

namespace kestrava {

/// Shows one grant, kind after kind, and adds what is counted to the player's balances as each popup closes.
/// Features reach it through ProvideControl.
class ProvideAssist : public PopupAssist<ProvideAssist> {
public:
    /// A grant, and how far it has been shown. The sheets of its totals lose what the player has seen.
    struct Grant {
        Ptr<Provide> provide;
        std::deque<ProvideParam> queue;  // the first is on screen
        std::string tag;
        Delegate<void(bool isUsing)> callback;
        bool isUsing = false;
    };

    /// At once, or after those that came earlier.
    static void Show(Ptr<Grant> grant);
    /// Ends them all without showing more.
    static void Close();

private:
    static void ShowNextGrant();
    static void OnEnded(const Ptr<Grant>& grant);
    static void Finish(Grant& grant);
    static void Choose(const Ptr<Grant>& grant);
    static void Settle(ProvideType type, Provide& totals);

    void Begin(const Ptr<Grant>& grant);
    void OpenKind();
    void NextKind();
    Provide& Totals() const { return *grant_->provide; }
    const ProvideParam& Info() const { return grant_->queue.front(); }

    // Cards (ProvideAssistCards.cpp).
    void OpenCard();
    void NextCards();
    void LoadCards();
    void OpenCardGetPopup();
    void OnCardsSeen(const CardGetPopup::Result& result);
    void EndCards();
    Task RemoveUnused();
    void OpenGradeUps();

    // All else (ProvideAssistKinds.cpp).
    RewardPopup::Params ParamsFor(RewardPopup::TYPE type, int value = 0) const;
    RewardPopup::Params UsableParams(RewardPopup::TYPE type, int value, void (ProvideAssist::*use)(const Ref<Popup>&));
    void OpenReward(RewardPopup::Params params, void (ProvideAssist::*then)() = &ProvideAssist::NextKind);
    void OpenCounted(RewardPopup::Params params);
    void OpenNotice(int text, int count);

    void OpenUnlock();
    void OpenDiamond();
    void OpenRhythmPoint();
    void OpenHeadphone();
    void OpenNicknameChanger();
    void OpenCardInventoryExpand();
    void OpenTolvanCoin();
    void OpenThemeChanger();
    void OpenSelectCards();
    void OpenMaterialCard();
    void OpenJumpUpTicket();
    void OpenProfile();
    void OpenLiveThemeCard();
    void OpenSound();
    void OpenVideo();
    void OpenMyLobbyBgItem();
    void OpenTierPoint();
    void OpenPointRewardSelect();
    void OpenArtistPack();
    void OpenArtistPackPackage();

    void WatchForMore(const Ref<Popup>& popup);
    void UseInInventory(const Ref<Popup>& popup);
    void UseTicket(const Ref<Popup>& popup);
    void OpenTierReward();
    void UseArtistPack(const Ref<Popup>& popup);
    void EquipArtistPack(int16_t code);

    Ptr<Grant> grant_;
    std::deque<CardRaw> cards_;  // the packs, and then the sheets
    size_t packsLeft_ = 0;
};

}
