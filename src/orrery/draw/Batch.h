#pragma once

#include "orrery/draw/Material.h"
#include "orrery/draw/Sprite.h"

#include <span>

namespace orrery {

struct Vertex {
    Vec2 position;  // pixels from the lower left corner
    Vec2 uv;        // from the texture's top left corner
    Color32 color;  // multiplied by alpha; with alpha 0 it only adds light
    float w = 1;    // its distance, in any unit: textures run in perspective
};

/// What a batch draws on: the window or a render target.
struct Surface {
    unsigned framebuffer = 0;  // 0 is the window
    Vec2 size;
    Vec2 pixels;  // differs from `size` only while the window is being dragged
};

/// Collects quads, and hands them to the device in as few calls as it can: those that share texture, material and
/// clipping go together, where that does not change what lies over what. Once warm it allocates nothing.
class Batch {
public:
    void Begin(const Surface& surface);
    void Clear(Color color);  // all of the surface
    void Flush();             // what has been collected is drawn now
    const Surface& GetSurface() const { return surface_; }
    Vec2 Size() const { return surface_.size; }

    // Both hold for what follows. Each pass begins with neither.
    void SetMaterial(const Material& material);
    void SetClipping(const std::optional<Clipping>& clipping);
    const std::optional<Clipping>& GetClipping() const { return clipping_; }

    void Draw(const Sprite& sprite, const Box& box, Color32 color = {});

    // An absent texture is white.
    /// Four vertices for each quad, in order around it.
    void DrawQuads(const Ptr<Texture>& texture, std::span<const Vertex> vertices);
    void DrawTriangle(const Ptr<Texture>& texture, const Vertex& a, const Vertex& b, const Vertex& c);
    /// Room for 4 * `count` vertices, to be filled before the batch is used again.
    std::span<Vertex> AddQuads(const Ptr<Texture>& texture, size_t count);

    // Since Begin.
    int DrawCalls() const { return drawCalls_; }
    int Quads() const { return quads_; }

private:
    struct Call {
        Ptr<Texture> texture;
        Material material;
        std::optional<Clipping> clipping;
        size_t first, count;  // quads

        bool LooksLike(const Call& other) const;
    };
    /// Calls that can be drawn as one, linked in their order.
    struct Group {
        size_t first, last;
        Box around;
    };
    struct Link {
        Box box;
        size_t next;
    };

    void TurnIntoLight();
    void Join();
    Group* FindGroup(const Call& call, const Box& box);
    bool Touches(const Group& group, const Box& box) const;

    Surface surface_;
    Material material_;
    std::optional<Clipping> clipping_;
    bool additive_ = false;
    bool changed_ = false;
    size_t lightFrom_ = 0;  // the first vertex drawn since `additive_` was set
    size_t used_ = 0;
    std::vector<Vertex> vertices_;
    std::vector<Call> calls_;
    std::vector<Group> groups_;
    std::vector<Link> links_;  // of each call
    std::vector<Call> joinedCalls_;
    std::vector<Vertex> joinedVertices_;
    int drawCalls_ = 0;
    int quads_ = 0;
};

}
