#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/cardbook/CardBookControl.h"
#include "features/player/hub/InfoPopup.h"

namespace kestrava {

class EditPopup;
class Ranking;

/// The hub behind the player's face in the top bar. The caller learns whether it was left by OK.
class InfoAssist : public PopupAssist<InfoAssist, bool> {
public:
    /// Either entry may be absent.
    static void Open(Ptr<Ranking> ranking, Ptr<Ranking> arenaRanking, Callback callback = {}) {
        Start(std::move(callback), &InfoAssist::RequestCardBookInfo, std::move(ranking), std::move(arenaRanking));
    }

    /// For the slots of a record panel: leaves all popups for that song.
    static void OnEventRecordButton(const Ptr<Ranking>& entry, int index);

private:
    void RequestCardBookInfo(Ptr<Ranking> ranking, Ptr<Ranking> arenaRanking);
    void OnCardBookReceived(int code, Ptr<CardBookControl::Info> info);
    void OpenInfoPopup();
    void BindEvents();
    void OnPopupClosed(bool isOk);
    const Ptr<Ranking>& Entry() const { return ranking_ ? ranking_ : arenaRanking_; }

    void StepAside();
    void ComeBack() {}

    void OnEventEdit();
    void OnNicknameClicked();
    void OnNicknameChanged(bool isChanged, std::string nickname);
    void OnProfileClicked();
    void OnProfileChanged(bool isChanged, int profileCode);
    void OnEditClosed();
    void OnEventRewardInfo();
    void OnEventCardBook();
    void OnClickHelp();
    void OnHelpClosed(bool isOk);
    void OnEventAccount(InfoAccountView::EVENT event);
    void OnEventJoinBanner();
    void OnAccountDone(bool isOver);

    // What the panels show (InfoAssistPanels.cpp).
    InfoBasicView::Params OnInfoBasic() const;
    InfoOfficialView::Params OnInfoOfficial() const;
    static InfoCardBookView::Params OnInfoCardBook();
    static InfoAccountView::Params OnInfoAccount();

    Ptr<Ranking> ranking_;
    Ptr<Ranking> arenaRanking_;
    Ref<InfoPopup> popup_;
    Ref<EditPopup> editPopup_;
};

}
