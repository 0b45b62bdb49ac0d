#include "orrery/draw/Mesh.h"

#include "orrery/scene/Register.h"

namespace orrery {

static const Register<MeshRenderer> meshRenderer{"mesh"};

Ptr<Mesh> Mesh::Quad(Vec2 size) {
    const float x = size.x / 2, y = size.y / 2;
    return New<Mesh>(
        Mesh{{{{-x, -y}, {0, 1}}, {{-x, y}, {0, 0}}, {{x, y}, {1, 0}}, {{x, -y}, {1, 1}}}, {0, 1, 2, 2, 3, 0}});
}

void MeshRenderer::Draw(Batch& batch, const Projection& projection) {
    const Mesh& shape = *mesh.value;
    const Projection project = projection.Of(Object().GetTransform().LocalToWorld());
    const Color tint = Color::Of(color.value.Premultiplied());
    const auto vertex = [&](size_t index) {
        const Mesh::Point& point = shape.points.at(shape.indices[index]);
        return project(point.position, uv.value.Min() + point.uv * uv.value.Size(),
                       (Color::Of(point.color) * tint).ToBytes());
    };
    batch.SetMaterial(material);
    for (size_t i = 0; i + 2 < shape.indices.size(); i += 3)
        batch.DrawTriangle(texture.value, vertex(i), vertex(i + 1), vertex(i + 2));
}

}
