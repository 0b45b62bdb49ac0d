#include "features/stage/result/ResultView.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ResultView> resultView{
    "ResultView",
    {
        {"OnTab", &ResultView::OnTab},
        {"OnLobby", &ResultView::Raise<ResultView::EVENT::Lobby>},
        {"OnSelectMusic", &ResultView::Raise<ResultView::EVENT::SelectMusic>},
        {"OnRetry", &ResultView::Raise<ResultView::EVENT::Retry>},
        {"OnSkip", &ResultView::Raise<ResultView::EVENT::Skip>},
    },
};
static const Register<ResultAnimationEvent> resultAnimationEvent{
    "ResultAnimationEvent", {{"OnAnimationEvent", &ResultAnimationEvent::OnAnimationEvent}}};

void ResultAnimationEvent::OnAnimationEvent(const std::string& star) {
    Object().Find(star + "/Sparks")->SetActive(true);
    Object().GetAbove<ResultView>()->OnEventAnimation(star);
}

void ResultView::ShowList(bool ofCards) {
    (ofCards ? btnCard : btnNote)->SetOnWithoutNotify(true);
    cardScoreView->Object().SetActive(ofCards);
    noteBase->SetActive(!ofCards);
}

void ResultView::OnTab(Toggle& tab) {
    if (tab.IsOn()) DoEvent(&tab == &*btnCard ? EVENT::Card : EVENT::Note);
}

void ResultView::SetWaysOpen(bool areOpen) {
    btnRetry->interactable = btnLobby->interactable = btnSelectMusic->interactable = areOpen;
}

void ResultView::SetTouchLock(bool isLocked) {
    touchLock->SetActive(isLocked);
    btnSkip->SetActive(isLocked);
}

}
