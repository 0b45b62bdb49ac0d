#include "orrery/draw/Batch.h"

#include "orrery/draw/Device.h"
#include "orrery/draw/SharedAtlas.h"

namespace orrery {

namespace {

constexpr size_t none = size_t(-1);

Box Around(std::span<const Vertex> vertices) {
    Vec2 min = vertices[0].position, max = min;
    for (const Vertex& vertex : vertices) {
        min = {std::min(min.x, vertex.position.x), std::min(min.y, vertex.position.y)};
        max = {std::max(max.x, vertex.position.x), std::max(max.y, vertex.position.y)};
    }
    return Box::Between(min, max);
}

Box Around(const Box& a, const Box& b) {
    return Box::Between({std::min(a.x, b.x), std::min(a.y, b.y)},
                        {std::max(a.Max().x, b.Max().x), std::max(a.Max().y, b.Max().y)});
}

void SetCorners(std::span<Vertex> quad, Vec2 min, Vec2 max, Vec2 uvAtMin, Vec2 uvAtMax, Color32 color) {
    quad[0] = {min, uvAtMin, color};
    quad[1] = {{min.x, max.y}, {uvAtMin.x, uvAtMax.y}, color};
    quad[2] = {max, uvAtMax, color};
    quad[3] = {{max.x, min.y}, {uvAtMax.x, uvAtMin.y}, color};
}

}

void Batch::Begin(const Surface& surface) {
    surface_ = surface;
    material_ = {};
    clipping_.reset();
    calls_.clear();
    additive_ = false;
    used_ = lightFrom_ = drawCalls_ = quads_ = 0;
}

void Batch::Clear(Color color) {
    calls_.clear();
    used_ = lightFrom_ = 0;
    Device::Clear(surface_, color);
}

void Batch::Flush() {
    if (calls_.empty()) return;
    SharedAtlas::Deliver();
    TurnIntoLight();
    Join();
    Device::Upload(surface_, {vertices_.data(), used_});
    for (const Call& call : calls_) {
        Device::Draw(surface_, *call.texture, call.material, call.clipping, call.first, call.count);
        Device::watcher(surface_, call.texture, call.material, {&vertices_[call.first * 4], call.count * 4});
    }
    drawCalls_ += calls_.size();
    calls_.clear();
    used_ = lightFrom_ = 0;
}

bool Batch::Call::LooksLike(const Call& other) const {
    return texture == other.texture && material == other.material && clipping == other.clipping;
}

// Texts and skins take turns on a screen, and seldom lie on each other.
void Batch::Join() {
    if (calls_.size() < 3) return;
    groups_.clear();
    links_.clear();
    for (const Call& call : calls_) {
        const Box box = Around({&vertices_[call.first * 4], call.count * 4});
        const size_t index = links_.size();
        if (Group* group = FindGroup(call, box)) {
            links_[std::exchange(group->last, index)].next = index;
            group->around = Around(group->around, box);
        } else groups_.push_back({index, index, box});
        links_.push_back({box, none});
    }
    if (groups_.size() == calls_.size()) return;

    joinedCalls_.clear();
    joinedVertices_.resize(vertices_.size());
    auto end = joinedVertices_.begin();
    for (const Group& group : groups_) {
        Call& joined = joinedCalls_.emplace_back(std::move(calls_[group.first]));
        const size_t first = size_t(end - joinedVertices_.begin()) / 4;
        end = std::copy_n(&vertices_[joined.first * 4], joined.count * 4, end);
        joined.first = first;
        for (size_t i = links_[group.first].next; i != none; i = links_[i].next) {
            end = std::copy_n(&vertices_[calls_[i].first * 4], calls_[i].count * 4, end);
            joined.count += calls_[i].count;
        }
    }
    calls_.swap(joinedCalls_);
    joinedCalls_.clear();  // it would keep textures alive
    vertices_.swap(joinedVertices_);
}

/// The latest group that this call could have been part of.
Batch::Group* Batch::FindGroup(const Call& call, const Box& box) {
    for (size_t i = groups_.size(); i-- > 0;) {
        if (calls_[groups_[i].first].LooksLike(call)) return &groups_[i];
        if (Touches(groups_[i], box)) return nullptr;
    }
    return nullptr;
}

bool Batch::Touches(const Group& group, const Box& box) const {
    if (!group.around.Overlaps(box)) return false;
    for (size_t i = group.first; i != none; i = links_[i].next)
        if (links_[i].box.Overlaps(box)) return true;
    return false;
}

// Light is the normal material without alpha, so it needs no call of its own.
void Batch::TurnIntoLight() {
    if (additive_)
        for (size_t i = lightFrom_; i < used_; ++i) vertices_[i].color.a = 0;
    lightFrom_ = used_;
}

void Batch::SetMaterial(const Material& material) {
    TurnIntoLight();
    additive_ = material.shader == Shader::Additive;
    material_ = additive_ ? Material{} : material;
    changed_ = true;
}

void Batch::SetClipping(const std::optional<Clipping>& clipping) {
    clipping_ = clipping;
    changed_ = true;
}

std::span<Vertex> Batch::AddQuads(const Ptr<Texture>& wanted, size_t count) {
    if (count == 0) return {};
    if (count > Device::mostQuads) throw std::length_error(std::to_string(count) + " quads are too many at once");
    if (used_ / 4 + count > Device::mostQuads) Flush();

    const Ptr<Texture>& texture = wanted ? wanted : Texture::White();
    if (calls_.empty() || calls_.back().texture != texture ||
        (changed_ && (calls_.back().material != material_ || calls_.back().clipping != clipping_)))
        calls_.push_back({texture, material_, clipping_, used_ / 4, 0});
    changed_ = false;
    calls_.back().count += count;
    quads_ += count;

    used_ += count * 4;
    if (used_ > vertices_.size()) vertices_.resize(std::max<size_t>(used_ * 2, 8192));
    return {vertices_.data() + used_ - count * 4, count * 4};
}

void Batch::DrawQuads(const Ptr<Texture>& texture, std::span<const Vertex> vertices) {
    while (const size_t count = std::min(vertices.size() / 4, Device::mostQuads)) {
        std::copy_n(vertices.data(), count * 4, AddQuads(texture, count).data());
        vertices = vertices.subspan(count * 4);
    }
}

void Batch::DrawTriangle(const Ptr<Texture>& texture, const Vertex& a, const Vertex& b, const Vertex& c) {
    const Vertex quad[] = {a, b, c, c};
    DrawQuads(texture, quad);
}

void Batch::Draw(const Sprite& sprite, const Box& box, Color32 color) {
    const Box& uv = sprite.uv;
    SetCorners(AddQuads(sprite.texture, 1), box.Min(), box.Max(), {uv.x, uv.Max().y}, {uv.Max().x, uv.y}, color);
}

}
