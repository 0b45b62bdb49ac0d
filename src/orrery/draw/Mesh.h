#pragma once

#include "orrery/draw/Camera.h"

namespace orrery {

/// Triangles in space. They are drawn in their order, from both sides.
struct Mesh {
    struct Point {
        Vec3 position;
        Vec2 uv;
        Color32 color;  // multiplied by alpha
    };

    static Ptr<Mesh> Quad(Vec2 size = {1, 1});  // around the origin, facing a camera that looks along z

    std::vector<Point> points;
    std::vector<uint16_t> indices;  // three for each triangle
};

/// Shows a mesh with a texture: a unit quad, until it is given another. In a layout: `<mesh material="additive"/>`.
class MeshRenderer : public Visual {
public:
    Kept<Ptr<Mesh>> mesh{this, Mesh::Quad()};
    Kept<Ptr<Texture>> texture{this};
    Field<Material> material{this, "material"};
    Field<Color> color{this, "color"};
    Field<Box> uv{this, "uv", {0, 0, 1, 1}};  // the part of the texture that the mesh's 0 to 1 stands for

    void Draw(Batch& batch, const Projection& projection) override;
};

}
