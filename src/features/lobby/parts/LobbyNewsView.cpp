#include "features/lobby/parts/LobbyNewsView.h"

#include "app/view/Pictures.h"
#include "app/view/popups/PopupRoot.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LobbyNewsCellView> lobbyNewsCellView{"LobbyNewsCellView",
                                                           {{"OnClick", &LobbyNewsCellView::OnClick}}};
static const Register<LobbyNewsEventCellView> lobbyNewsEventCellView{"LobbyNewsEventCellView",
                                                                     {{"OnClick", &LobbyNewsCellView::OnClick}}};
static const Register<LobbyNewsView> lobbyNewsView{"LobbyNewsView"};

void LobbyNewsCellView::SetItem(const Ptr<DownloadPath>& path, Delegate<void()> callback) {
    callback_ = std::move(callback);
    if (std::exchange(path_, path) == path && image->texture) return;  // else it would flicker
    ShowOrStandIn(*image, path);
}

void LobbyNewsView::OnBuild() {
    pages->isHeld = [] { return PopupRoot::Instance && PopupRoot::Instance->IsPopup(); };
}

void LobbyNewsView::SetNews(std::vector<Ptr<DownloadPath>> paths, float refreshTime) {
    dataList_ = std::move(paths);
    pages->refreshTime = refreshTime;
    pages->SetPages(dataList_.size(), Method<&LobbyNewsView::MakeCell>(this));
}

CellView* LobbyNewsView::MakeCell(Scroller& list, int index) {
    LobbyNewsCellView* made = nullptr;
    if (index == bannerParam.newsIndex) {
        LobbyNewsEventCellView& event = list.GetCellView(*eventCell);
        for (const auto& part : event.tinted) part->color = bannerParam.pointColor;
        made = &event;
    } else {
        made = &list.GetCellView(*cell);
    }
    made->SetItem(dataList_.at(size_t(index)), {this, [this, index] { onItem(index); }});
    return made;
}

}
