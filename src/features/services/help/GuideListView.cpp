#include "features/services/help/GuideListView.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<GuideListItemView> guideListItemView{"GuideListItemView"};
static const Register<GuideListView> guideListView{"GuideListView"};

void GuideListItemView::SetItem(const Param& param) {
    ShowOrStandIn(*image, param.image);
    description->text = param.description;
}

void GuideListView::SetSlot(std::vector<GuideListItemView::Param> paragraphs) {
    paragraphs_ = std::move(paragraphs);
    scroller->SetDelegate(*this);
    scroller->ReloadData();
    entering->Stop();
    entering->Play();
}

// The template's own text does the measuring.
float GuideListView::GetCellViewSize(Scroller&, int dataIndex) {
    cell->description->text = paragraphs_.at(size_t(dataIndex)).description;
    return imageArea + cell->description->PreferredHeight();
}

CellView& GuideListView::GetCellView(Scroller& list, int dataIndex, int) {
    GuideListItemView& paragraph = list.GetCellView(*cell);
    paragraph.SetItem(paragraphs_.at(size_t(dataIndex)));
    return paragraph;
}

}
