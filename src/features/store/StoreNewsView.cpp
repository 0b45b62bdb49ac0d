#include "features/store/StoreNewsView.h"

#include "app/view/Pictures.h"
#include "app/view/popups/Popup.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StoreNewCellView> storeNewCellView{"StoreNewCellView", {{"OnClick", &StoreNewCellView::OnClick}}};
static const Register<StoreNewsView> storeNewsView{"StoreNewsView"};

void StoreNewsView::OnBuild() {
    pages->isHeld = {this, [this] { return Popup::Focused() != Object().GetAbove<Popup>(); }};
}

void StoreNewsView::SetNews(std::vector<Param> banners) {
    pages->SetPages(banners.size(), *banner, [this, banners](StoreNewCellView& cell, int index) {
        const Param& news = banners.at(size_t(index));
        ShowOrStandIn(*cell.image, news.dataList);
        cell.caption->SetActive(!news.title.empty());
        cell.title->text = news.title;
        cell.subtitle->text = news.subtitle;
        cell.clicked = [this, code = news.code] { DoEvent(EVENT::MoveStore, code); };
    });
}

}
