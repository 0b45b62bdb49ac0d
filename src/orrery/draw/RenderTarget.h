#pragma once

#include "orrery/base/Delegate.h"
#include "orrery/draw/Batch.h"

namespace orrery {

/// A texture that is drawn into: a card put together once, a popup that fades as one picture.
class RenderTarget {
public:
    RenderTarget(int width, int height);
    ~RenderTarget();
    RenderTarget(const RenderTarget&) = delete;
    RenderTarget& operator=(const RenderTarget&) = delete;

    /// Makes it transparent and lets `draw` fill it. May be called while another batch is being filled.
    void Draw(const Delegate<void(Batch&)>& draw);

    const Ptr<Texture>& GetTexture() const { return texture_; }  // may outlive the target
    Surface GetSurface() const { return {framebuffer_, texture_->Size(), texture_->Size()}; }

private:
    Ptr<Texture> texture_;
    unsigned framebuffer_ = 0;
};

/// A soft, opaque copy of all that `batch` has drawn so far, smaller than its surface: stretch it over the whole.
/// `sigma` is in the surface's pixels; `ink` is mixed in by its alpha. It takes some milliseconds: keep it.
Ptr<Texture> BlurredCopy(Batch& batch, float sigma, Color ink = {0, 0, 0, 0});

}
