#include "widgets/glint/UIWidgetExtension.h"

#include "data/files/WWWManaged.h"

namespace glint::UIWidgetExtension {

Ptr<WWWFile::Result> SetTexture(const Ref<UITexture>& widget, const TexturePath& path, bool isMakePixelPerfect,
                                bool isAutoVisible, Delegate<void(bool)> callback) {
    if (!widget) return {};
    const auto show = [=](const Ptr<Texture>& loaded) {
        if (const Ptr<Texture>& texture = loaded ? loaded : path.DefaultTexture())
            SetTextureFromBuiltIn(*widget, texture, isMakePixelPerfect, isAutoVisible);
        callback(bool(loaded));
    };
    const DownloadPath& download = DownloadPath::OrNone(path.downloadPath);
    if (download.Url().empty() || download.FilePath().empty()) {
        show(nullptr);
        return {};
    }
    ClearTexture(*widget);
    widget->awaitsTexture = isAutoVisible;
    if (isAutoVisible) widget->SetEnabled(false);
    const auto onLoaded = [=](const Ptr<WWWFile::Result>& result) {
        if (widget && result->IsNotCanceled()) show(result->Value()->Texture);
    };
    return WWWManaged::Load(*widget, download.TextureType(), path.downloadPath, onLoaded);
}

void SetTextureFromBuiltIn(UITexture& widget, const Ptr<Texture>& texture, bool isMakePixelPerfect,
                           bool isAutoVisible) {
    ClearTexture(widget);
    widget.SetMainTexture(texture);
    if (isMakePixelPerfect) widget.MakePixelPerfect();
    if (isAutoVisible) widget.SetEnabled(true);
}

void ClearTexture(UITexture& widget) {
    WWWManaged::Cancel(widget);
    widget.SetMainTexture(nullptr);
    if (std::exchange(widget.awaitsTexture, false)) widget.SetEnabled(true);
}

CenterPositionAB CalculateCenterLeftRight(const UIWidget& left, const UIWidget& right, float gap) {
    const float leftWidth = left.RelativeSize().x * left.Size().x, rightWidth = right.RelativeSize().x * right.Size().x;
    const float start = -(leftWidth + gap + rightWidth) / 2;
    return {start + leftWidth * PivotShare(left.GetPivot()).x,
            start + leftWidth + gap + rightWidth * PivotShare(right.GetPivot()).x};
}

}
