#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/cardbook/CardBookPages.h"

namespace kestrava {

/// Lets the player look into the book that is shown: into one group, the groups of a label, or all cards. A missing
/// card leads to the store, a collected one to its artist.
class CardBookAssist : public PopupAssist<CardBookAssist> {
public:
    static void OpenPage(const Ptr<CardBookPage>& page, Callback callback);
    static void OpenAllCards(Callback callback) { Start(std::move(callback), &CardBookAssist::OnAllCard); }

private:
    void Prepare(const Ptr<CardBookPage>& page);
    void OpenSelectSubGroup();
    void OnSubGroupChosen(bool isChosen);
    void OpenDetailPopup();
    void OnDetailClosed();
    void OnAllCard();
    void OnClickCard(const Ptr<CardBookSlot>& slot);
    void OpenStore();
    void ComeBack() {}
    void Finish() { Complete(); }

    Ptr<CardBookPage> page_;
    Ref<Popup> popup_;
};

}
