#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// One way to lay a page of the help out. Of several, the one of the page's type answers.
class HelpPageView : public View {
public:
    enum class PAGE_IMAGE_TYPE { NO, ONE, SIDE };

    Bound<GameObject> obj{this, "obj"};
    List<Bound<RawImage>> image{this, "image"};
    Bound<Text> description{this, "description"};
    Field<PAGE_IMAGE_TYPE> page_Image_type{this, "page_Image_type"};  // no, one, side

    /// It is there exactly when that is its type, and tells whether it is.
    bool SetActive(PAGE_IMAGE_TYPE type);
    using View::Refresh;
    void Refresh(PAGE_IMAGE_TYPE type, std::string text, const std::vector<Ptr<DownloadPath>>& paths);
};

void FromText(std::string_view text, HelpPageView::PAGE_IMAGE_TYPE& type);

}
