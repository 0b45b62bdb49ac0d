#pragma once

#include "orrery/base/Delegate.h"
#include "orrery/draw/Batch.h"

namespace orrery {

/// The graphics device: programs, buffers and their state. Only the classes of this folder speak to it.
class Device {
public:
    static constexpr size_t mostQuads = 16384;  // in one upload: their indices have 16 bits

    /// Makes sure that there is one. Throws when the machine has no OpenGL ES 3.
    static void Start();
    static bool IsStarted() { return started_; }
    static unsigned NewFramebuffer(const Texture& texture);  // and makes it the current one

    static void Clear(const Surface& surface, Color color);
    static void Upload(const Surface& surface, std::span<const Vertex> vertices);
    /// Draws quads of the last upload.
    static void Draw(const Surface& surface, const Texture& texture, const Material& material,
                     const std::optional<Clipping>& clipping, size_t first, size_t count);
    /// Sees each draw call of a batch: a benchmark keeps the quads, to draw them again with nothing else to do.
    static inline Delegate<void(const Surface&, const Ptr<Texture>&, const Material&, std::span<const Vertex>)> watcher;

    static void Copy(const Surface& from, const Surface& to);  // stretched to fit
    /// Gives a film's picture its colours. The names are those of its planes' textures.
    static void Colour(const std::array<unsigned, 3>& planes, const Surface& to);
    /// One direction of a Gaussian blur; `sigma` has the other at 0, and is in pixels of `from`.
    static void Blur(const Texture& from, const Surface& to, Vec2 sigma, Color ink);

private:
    static inline bool started_ = false;
};

}
