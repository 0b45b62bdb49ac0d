#include "widgets/canvas/SymbolLabelItem.h"

#include "data/URLsControl.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<SymbolLabelItem> symbolLabelItem{"SymbolLabelItem"};

void SymbolLabelItem::SetData(const Skin& sprite, std::string text) {
    image->sprite = sprite;
    SetLabel(std::move(text));
}

void SymbolLabelItem::SetData(const Ptr<DownloadPath>& path, std::string text, bool autoSize) {
    SetLabel(std::move(text));
    if (path && rawImage) kestrava::URLsControl::SetCdnTexture(rawImage, path, {}, {}, autoSize, true);
}

}
