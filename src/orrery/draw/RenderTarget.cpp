#include "orrery/draw/RenderTarget.h"

#include "orrery/draw/Device.h"

#include <GLES3/gl3.h>

namespace orrery {

RenderTarget::RenderTarget(int width, int height)
    : texture_(New<Texture>(width, height)), framebuffer_(Device::NewFramebuffer(*texture_)) {}

RenderTarget::~RenderTarget() { glDeleteFramebuffers(1, &framebuffer_); }

void RenderTarget::Draw(const Delegate<void(Batch&)>& draw) {
    Batch batch;
    batch.Begin(GetSurface());
    batch.Clear({0, 0, 0, 0});
    draw(batch);
    batch.Flush();
}

Ptr<Texture> BlurredCopy(Batch& batch, float sigma, Color ink) {
    constexpr float widestSigma = 4;  // in pixels: beyond it, the blur's samples leave gaps
    batch.Flush();

    // Halving again and again averages all pixels, which one large step would not.
    std::unique_ptr<RenderTarget> copy;
    Surface surface = batch.GetSurface();
    do {
        auto half = std::make_unique<RenderTarget>((int(surface.size.x) + 1) / 2, (int(surface.size.y) + 1) / 2);
        Device::Copy(surface, half->GetSurface());
        copy = std::move(half);
        surface = copy->GetSurface();
        sigma /= 2;
    } while (sigma > widestSigma);

    const RenderTarget across(surface.size.x, surface.size.y);
    Device::Blur(*copy->GetTexture(), across.GetSurface(), {sigma, 0}, {0, 0, 0, 0});
    Device::Blur(*across.GetTexture(), surface, {0, sigma}, ink);
    return copy->GetTexture();
}

}
