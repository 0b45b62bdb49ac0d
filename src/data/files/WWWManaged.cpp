#include "data/files/WWWManaged.h"

#include "orrery/canvas/graphics/RawImage.h"

namespace Ext {

namespace {

// By the slot of the target's life. A new owner of the slot only cancels what a dead one waited for.
PerProcess<std::unordered_map<uint32_t, std::weak_ptr<WWWFile::Result>>> awaited;

Ptr<WWWFile::Result> LoadPath(WWWFile::TYPE type, const DownloadPath& path, WWWFile::OnResultCallback callback) {
    return WWWFile::Load(type, path.Url(), path.FilePath(), path.Version(), path.Locations(),
                         WWWFile::OPTION_AUTO_DELETE, WWWFile::ORDER::Default, std::move(callback));
}

}

Ptr<WWWFile::Result> WWWManaged::Load(const Target& target, WWWFile::TYPE type, const Ptr<DownloadPath>& path,
                                      WWWFile::OnResultCallback callback) {
    Cancel(target);
    const uint32_t slot = target.GetLife().Slot();
    const auto result = LoadPath(type, DownloadPath::OrNone(path), [slot, callback](const Ptr<WWWFile::Result>& done) {
        const auto entry = awaited.find(slot);  // before the callback, which may ask for the next picture
        if (entry != awaited.end() && entry->second.lock() == done.Share()) awaited.erase(entry);
        callback(done);
    });
    if (!result->Value()->IsDone) awaited[slot] = result.Share();
    return result;
}

void WWWManaged::Cancel(const Target& target) {
    if (const auto entry = awaited.extract(target.GetLife().Slot()))
        if (const auto earlier = entry.mapped().lock()) earlier->Cancel(false);
}

Ptr<WWWFile::Result> WWWManaged::SetCdnTexture(const Ref<RawImage>& target, const Ptr<DownloadPath>& path,
                                               Ptr<Texture> emptyTexture, OnTextureCallback handleResult, bool autoSize,
                                               bool autoEnabled, OnPostProcess processing) {
    if (!target) return {};
    if (autoEnabled) target->SetEnabled(false);
    return Load(*target, DownloadPath::OrNone(path).TextureType(), path, [=](const Ptr<WWWFile::Result>& result) {
        const WWWFile::Data& data = *result->Value();
        if (data.IsCanceled || !target || !result->IsNotCanceled()) return;
        if (!data.IsSucceed && !emptyTexture) return handleResult(false, nullptr);

        Ptr<Texture> texture = data.IsSucceed ? data.Texture : emptyTexture;
        if (processing) texture = processing(texture);
        target->texture = texture;
        if (texture && autoSize) target->SetNativeSize();
        if (autoEnabled) target->SetEnabled(true);
        handleResult(true, texture);
    });
}

Ptr<WWWFile::Result> WWWManaged::GetCdnTexture(const Ptr<DownloadPath>& path, OnTextureCallback handleResult) {
    const DownloadPath& wanted = DownloadPath::OrNone(path);
    return LoadPath(wanted.TextureType(), wanted, [handleResult](const Ptr<WWWFile::Result>& result) {
        const WWWFile::Data& data = *result->Value();
        if (!data.IsCanceled) handleResult(data.IsSucceed, data.Texture);
    });
}

}
