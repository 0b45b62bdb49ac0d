#include "orrery/draw/Atlas.h"

#include "orrery/draw/Device.h"

namespace orrery {

namespace {

/// With its outermost pixels once more around it: filtering then finds nothing foreign there.
Picture WithRim(const Picture& picture) {
    const int width = picture.Width(), height = picture.Height();
    Picture rimmed = picture.Part(-1, -1, width + 2, height + 2);
    rimmed.Copy(rimmed.Part(1, 0, 1, height + 2), 0, 0);
    rimmed.Copy(rimmed.Part(width, 0, 1, height + 2), width + 1, 0);
    rimmed.Copy(rimmed.Part(0, 1, width + 2, 1), 0, 0);
    rimmed.Copy(rimmed.Part(0, height, width + 2, 1), 0, height + 1);
    return rimmed;
}

}

Sprite Atlas::Add(const Picture& picture) {
    if (picture.IsEmpty()) return Add(Picture(1, 1));
    const Sprite sprite = Reserve(picture.Width(), picture.Height());
    Write(sprite, picture);
    return sprite;
}

Sprite Atlas::Reserve(int width, int height) {
    const int rimmedWidth = width + 2, rimmedHeight = height + 2;
    if (rimmedWidth > pageSize_ || rimmedHeight > pageSize_) return Sprite::Of(New<Texture>(width, height));
    if (pages_.empty()) White();
    if (const auto place = std::ranges::find(free_, Vec2(float(width), float(height)), &Sprite::size);
        place != free_.end()) {
        const Sprite sprite = std::exchange(*place, free_.back());
        free_.pop_back();
        return sprite;
    }

    for (size_t index = 0;; ++index) {
        if (index == pages_.size()) AddPage();
        Page& page = pages_[index];
        const std::optional<Roof> room = FindRoom(page, rimmedWidth, rimmedHeight);
        if (!room) continue;
        Take(page, {room->x, rimmedWidth, room->depth + rimmedHeight});
        return Sprite::Of(page.texture).Part({room->x + 1.f, room->depth + 1.f, float(width), float(height)});
    }
}

void Atlas::Write(const Sprite& sprite, const Picture& picture) {
    Texture& texture = *sprite.texture;
    if (texture.Size() == picture.Size()) return texture.Write(picture);  // it was too large for a page
    const Vec2 corner = sprite.uv.Min() * texture.Size();
    texture.Write(WithRim(picture), int(std::lround(corner.x)) - 1, int(std::lround(corner.y)) - 1);
}

void Atlas::Remove(const Sprite& sprite) {
    if (std::ranges::count(pages_, sprite.texture, &Page::texture)) free_.push_back(sprite);
}

const Sprite& Atlas::White() {
    if (pages_.empty()) {
        AddPage();
        white_ = Add(Picture(1, 1, {}));
    }
    return white_;
}

void Atlas::Clear() {
    pages_.clear();
    free_.clear();
    white_ = {};
}

void Atlas::Discard() {
    for (const Page& page : pages_) page.texture->Discard();
    Clear();
}

void Atlas::AddPage() {
    pages_.push_back({New<Texture>(pageSize_, pageSize_), {{0, pageSize_, 0}}});
    if (Device::IsStarted()) pages_.back().texture->Bind();  // then no copy of it waits in memory
}

std::optional<Atlas::Roof> Atlas::FindRoom(const Page& page, int width, int height) const {
    std::optional<Roof> best;
    const std::vector<Roof>& skyline = page.skyline;
    for (auto first = skyline.begin(); first != skyline.end() && first->x + width <= pageSize_; ++first) {
        int depth = 0;
        for (auto roof = first; roof != skyline.end() && roof->x < first->x + width; ++roof)
            depth = std::max(depth, roof->depth);
        if (depth + height <= pageSize_ && (!best || depth < best->depth)) best = Roof{first->x, width, depth};
    }
    return best;
}

void Atlas::Take(Page& page, const Roof& taken) {
    std::vector<Roof> skyline;
    const auto add = [&](const Roof& roof) {
        if (!skyline.empty() && skyline.back().depth == roof.depth) skyline.back().width += roof.width;
        else skyline.push_back(roof);
    };
    const int takenEnd = taken.x + taken.width;
    for (const Roof& roof : page.skyline) {
        if (roof.x == taken.x) add(taken);
        const int begin = roof.x < taken.x ? roof.x : std::max(roof.x, takenEnd), end = roof.x + roof.width;
        if (begin < end) add({begin, end - begin, roof.depth});
    }
    page.skyline = std::move(skyline);
}

}
