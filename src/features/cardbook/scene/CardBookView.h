#pragma once

#include "app/frame/Scene.h"
#include "app/view/SceneView.h"
#include "features/cardbook/scene/CardBookGroupView.h"
#include "features/cardbook/scene/CardBookMainView.h"
#include "features/shared/players/Profile.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// All that is seen of the card book. Its layout is "Scenes/CardBookScene".
class CardBookView : public SceneView {
public:
    enum class EVENT { AllCard, Inventory, Help, Store, LiveBook, Tab, SelectGroup, BestCardBook };
    enum class TABTYPE { MAIN, GROUP_VIEW };

    Bound<Animation> anim{this, "anim"};
    Bound<GameObject> header{this, "header"};
    Bound<GameObject> othersBase{this, "othersBase"};
    Bound<Profile> othersProfile{this, "othersProfile"};
    Bound<Text> othersNickname{this, "othersNickname"};
    List<Bound<GameObject>> ownButtons{this, "ownButtons"};  // which another player's book lacks
    Bound<GameObject> helpButton{this, "helpButton"}, btnLiveBook{this, "btnLiveBook"};
    Bound<Toggle> tab_Main{this, "tab_Main"}, tab_GroupView{this, "tab_GroupView"};

    Bound<CardBookMainView> mainView{this, "mainView"};
    Bound<CardBookGroupView> groupView{this, "groupView"};
    Bound<GameObject> bestBase{this, "bestBase"};
    Bound<CardBookStatusView> bestStatus{this, "bestStatus"};
    Bound<Emblem> bestEmblem{this, "bestEmblem"};
    Bound<GameObject> bestBadge{this, "bestBadge"};
    Bound<GameObject> firstCards{this, "firstCards"};  // instead of a best group
    Bound<RawImage> bestImage{this, "bestImage"};
    Bound<Text> bestGroupName{this, "bestGroupName"};

    void Show() override;
    void Hide() override;
    void PlayEntrance();

    void SetOthers(const Ptr<DownloadPath>& face, const std::string& title);
    void SetBest(const Ptr<CardBookPage>& best, bool isMe);
    bool SetTabView(TABTYPE type);  // false when it is shown already
    void SetNewMarks(bool onMainTab, bool onGroupTab);

    void OnClickAllCard() { DoEvent(EVENT::AllCard); }
    void OnInventory() { DoEvent(EVENT::Inventory); }
    void OnClickHelp() { DoEvent(EVENT::Help); }
    void OnStore() { DoEvent(EVENT::Store); }
    void OnLiveBook() { DoEvent(EVENT::LiveBook); }
    void OnSelectGroup() { DoEvent(EVENT::SelectGroup); }
    void OnBestGroup() { DoEvent(EVENT::BestCardBook); }
    void OnBack() { DoEvent(SYSTEM_EVENT::Back); }
    void OnTabView(Toggle& tab);
};

}
