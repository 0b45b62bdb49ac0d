#pragma once

#include "data/WWWFile.h"
#include "foundation/TexturePath.h"
#include "widgets/glint/sprites/UITexture.h"

namespace glint::UIWidgetExtension {

/// Not used by this game. Shows a downloaded picture when it comes, unless the widget has asked for another by then.
/// When there is none to be had, it shows the path's own texture, and the callback hears false. With `isAutoVisible` it
/// is off meanwhile.
Ptr<WWWFile::Result> SetTexture(const Ref<UITexture>& widget, const TexturePath& path, bool isMakePixelPerfect,
                                bool isAutoVisible, Delegate<void(bool loaded)> callback = {});
void SetTextureFromBuiltIn(UITexture& widget, const Ptr<Texture>& texture, bool isMakePixelPerfect, bool isAutoVisible);
void ClearTexture(UITexture& widget);

struct CenterPositionAB {
    float posA, posB;
};

/// The x of two widgets that stand side by side, with a gap, around 0.
CenterPositionAB CalculateCenterLeftRight(const UIWidget& left, const UIWidget& right, float gap);

}
