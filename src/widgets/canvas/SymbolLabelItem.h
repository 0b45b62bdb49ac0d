#pragma once

#include "foundation/ManagedComponent.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Bound.h"

namespace Ext {

class DownloadPath;

/// Not used by this game. An entry of a list: a label behind an icon, which is packed or downloaded.
class SymbolLabelItem : public ManagedComponent {
public:
    Optional<Image> image{this, "image"};
    Optional<RawImage> rawImage{this, "rawImage"};
    Optional<Text> label{this, "label"};

    void SetLabel(std::string text) { label->text = std::move(text); }
    void SetData(const Skin& sprite, std::string text);
    void SetData(const Ptr<DownloadPath>& path, std::string text, bool autoSize);
};

}
