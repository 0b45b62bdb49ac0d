#pragma once

#include "app/view/popups/PopupAssist.h"
#include "client/records/Reward.h"

namespace kestrava {

class CollectEventEntry;
class CollectEventPopup;
enum class CollectEventBoxOpenType;

/// Lets the player spend the event's tickets on its boxes. The caller learns whether it was left by OK.
class CollectEventAssist : public PopupAssist<CollectEventAssist, bool> {
public:
    /// `closeCallBack` follows the answer.
    static void Open(Callback callback, Delegate<void()> closeCallBack = {});

private:
    void Begin();
    void OpenBoxes();
    void OnBoxesClosed(bool isOk) { Complete(isOk); }
    void Refresh();
    void Refetch();

    void OnOpenEvent(int button);
    void Tell(int popupCode, const std::vector<std::string>& arguments = {}, Delegate<void()> ifOk = {});
    void PlayGotcha(CollectEventBoxOpenType type);
    void OnGotcha(CollectEventBoxOpenType type, int code, const Rewards& rewards);
    void TellThatItIsOver();
    void RegisterCards();
    void ShowGoods();
    void OnGoodsShown(bool usesTicket);
    void OnUseItem();

    Ptr<CollectEventEntry> event_;
    Ref<CollectEventPopup> popup_;
    Rewards granted_;
    bool isFetching_ = false;
};

}
