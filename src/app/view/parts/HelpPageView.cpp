#include "app/view/parts/HelpPageView.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<HelpPageView> helpPageView{"HelpPageView"};

void FromText(std::string_view text, HelpPageView::PAGE_IMAGE_TYPE& type) {
    type = HelpPageView::PAGE_IMAGE_TYPE(OneOf(text, {"no", "one", "side"}));
}

bool HelpPageView::SetActive(PAGE_IMAGE_TYPE type) {
    obj->SetActive(type == page_Image_type);
    return obj->IsActive();
}

void HelpPageView::Refresh(PAGE_IMAGE_TYPE type, std::string text, const std::vector<Ptr<DownloadPath>>& paths) {
    if (type != page_Image_type) return;
    description->text = std::move(text);
    for (size_t i = 0; i < std::min(image.size(), paths.size()); ++i) ShowOrStandIn(*image.at(i), paths[i]);
}

}
