#pragma once

#include "data/DownloadPath.h"

namespace orrery {
class RawImage;
}

namespace Ext {

/// Loads pictures for widgets. Each widget shows the one that was asked for last, however late the others come.
class WWWManaged {
public:
    using OnTextureCallback = Delegate<void(bool isShown, const Ptr<Texture>& texture)>;
    using OnPostProcess = Delegate<Ptr<Texture>(const Ptr<Texture>& texture)>;

    /// Cancels the load that `target` still waits for.
    static Ptr<WWWFile::Result> Load(const Target& target, WWWFile::TYPE type, const Ptr<DownloadPath>& path,
                                     WWWFile::OnResultCallback callback);
    static void Cancel(const Target& target);

    /// `emptyTexture` stands in for a picture that cannot be had. With `autoEnabled` the widget is off until it has
    /// one. Absent when the widget is gone.
    static Ptr<WWWFile::Result> SetCdnTexture(const Ref<RawImage>& target, const Ptr<DownloadPath>& path,
                                              Ptr<Texture> emptyTexture = {}, OnTextureCallback handleResult = {},
                                              bool autoSize = false, bool autoEnabled = false,
                                              OnPostProcess processing = {});
    /// For a caller that shows the picture itself.
    static Ptr<WWWFile::Result> GetCdnTexture(const Ptr<DownloadPath>& path, OnTextureCallback handleResult);
};

}
