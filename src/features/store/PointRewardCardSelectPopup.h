#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "client/records/Reward.h"
#include "features/cards/CardControl.h"
#include "features/shared/cards/CardLargeView.h"
#include "features/shared/cards/CardSmallView.h"

namespace kestrava {

/// The cards of one theme, of which the player may pick one.
class PointRewardDetailCellview : public View {
public:
    Bound<Text> artistNameText{this, "artistNameText"};
    Bound<Text> themeNameText{this, "themeNameText"};
    Clones<CardPointRewardView> itemList{this, "itemList"};

    using View::Refresh;
    void Refresh(const CardControl::CardList& cards, CardGrade grade, const Delegate<void(int cardCode)>& clickAction);
};

/// The card that the player has picked, large, until it is taken or put back.
class PointRewardCardSelectView : public View {
public:
    enum class EVENT { CANCEL, USE, DETAIL, LATER };

    Bound<CardLargeView> cardLargeView{this, "cardLargeView"};
    Bound<Text> artistName{this, "artistName"};
    Bound<Text> themeName{this, "themeName"};

    using View::Refresh;
    void Refresh(const CardEntry& card, CardGrade grade);

    void OnClikcCancel() { DoEvent(EVENT::CANCEL); }
    void OnClikcUse() { DoEvent(EVENT::USE); }
    void OnClikcDetail() { DoEvent(EVENT::DETAIL); }
    void OnClickLater() { DoEvent(EVENT::LATER); }
};

/// "Custom/Popup_PointReward": the player picks the card that PointRewardControl holds as a reward, and claims it.
/// A choice that is put off goes to the messages.
class PointRewardCardSelectPopup : public Popup {
public:
    struct Params : Popup::Params {
        std::string laterButton, portraitOkText;
        bool isOpenFromStore = false;
    };

    Clones<PointRewardDetailCellview> detailComList{this, "detailComList"};
    Bound<GameObject> cardListObj{this, "cardListObj"};
    Bound<PointRewardCardSelectView> cardSelectView{this, "cardSelectView"};
    ButtonCache btnLater{this, "btnLater"};

    void OnClickCardSelect(int cardCode);
    void OnClickCardSelectUse();
    void OnClickCardDetail();
    void OnClickCancel() { OnBack(); }
    void OnClickLater();
    void OnBack() override;

protected:
    void OnAwake() override;
    void OnBuildContents() override;
    void OnClose() override;

private:
    void ShowList(bool isList);
    void AnnounceMessage() const;
    void OnMessageClaimed(int code, const Rewards& grants);
    void OnClaimed(bool success, int code);
    void OnRefused(int code);
    void ShowGrant();

    CardGrade grade_{};
    Ptr<CardEntry> selectCard_;
    std::optional<int16_t> gauge_;  // that has paid for it; the lists of gauges may change meanwhile
    Delegate<void()> closePortrait_;
    bool getCardState_ = false;  // it has been claimed: closing sends no other claim
};

}
