#include "orrery/draw/SharedAtlas.h"

#include "orrery/base/Background.h"
#include "orrery/base/SideBySide.h"
#include "orrery/base/time/Time.h"
#include "orrery/draw/Batch.h"

namespace orrery {

namespace {

struct Ordered {
    Sprite place;
    std::function<Picture()> make;
    std::function<void(const Picture&)> keep;
    Picture picture;
};

std::vector<Ordered>& orders = *new std::vector<Ordered>;  // never destroyed, like the atlas

void KeepLater(std::vector<Ordered>& delivered) {
    std::vector<std::pair<std::function<void(const Picture&)>, Picture>> kept;
    for (Ordered& order : delivered)
        if (order.keep) kept.emplace_back(std::move(order.keep), std::move(order.picture));
    if (kept.empty()) return;
    Background::Do([kept = std::move(kept)] {
        for (const auto& [keep, picture] : kept) keep(picture);
    });
}

}

/// One, and others that are half, a quarter and an eighth as large: what is drawn small stays smooth.
struct Texture::Copies {
    ~Copies() {
        for (const Sprite& sprite : halved)
            if (sprite) SharedAtlas::Get().Remove(sprite);
    }

    std::array<Sprite, 4> halved;
    unsigned edition = SharedAtlas::Edition();
};

Atlas& SharedAtlas::Get() {
    static Atlas& atlas = *new Atlas;  // never destroyed: the device may be gone by then
    return atlas;
}

Sprite SharedAtlas::Gather(const Sprite& sprite, float scale) {
    constexpr float smooth = 0.55f, mostPixels = 512 * 512;  // 1136 of 1920 pixels still are
    Texture& texture = *sprite.texture;
    size_t halvings = 0;
    for (; scale < smooth && halvings < 3; scale *= 2) ++halvings;
    const Vec2 size = texture.Size() / float(1 << halvings);
    const Picture* const picture = texture.Untouched();
    if (!picture || size.x * size.y > mostPixels) {
        if (halvings > 0) texture.SetMipmapped(true);
        return sprite;
    }

    if (!texture.copies || texture.copies->edition != edition_) texture.copies = std::make_shared<Texture::Copies>();
    Sprite& copy = texture.copies->halved[halvings];
    if (!copy) {
        Picture reduced = *picture;
        for (size_t i = 0; i < halvings; ++i) reduced = reduced.Halved();
        copy = Get().Add(reduced);
    }
    const Box place = copy.Part(Box::Between({}, size)).uv;
    const auto at = [&](Vec2 share) { return place.Min() + share * place.Size(); };
    return {copy.texture, Box::Between(at(sprite.uv.Min()), at(sprite.uv.Max())), sprite.size};
}

Sprite SharedAtlas::Order(int width, int height, std::function<Picture()> make,
                          std::function<void(const Picture&)> keep) {
    return orders.emplace_back(Ordered{Get().Reserve(width, height), std::move(make), std::move(keep), {}}).place;
}

void SharedAtlas::Deliver() {
    if (orders.empty()) return;
    std::vector<Ordered> due = std::exchange(orders, {});
    SideBySide(due.size(), [&](size_t index) { due[index].picture = due[index].make(); });
    for (const Ordered& order : due) {
        const Vec2 size = order.place.size;
        if (order.picture.IsEmpty()) Atlas::Write(order.place, Picture(int(size.x), int(size.y)));
        else Atlas::Write(order.place, order.picture);
    }
    std::erase_if(due, [](const Ordered& order) { return order.picture.IsEmpty(); });
    KeepLater(due);
}

void SharedAtlas::Tidy(Batch& batch, float scale) {
    static float scaleNow = scale;
    static unsigned begunIn = 0;
    static size_t needed = 0;  // the pages that the first frames of this edition took
    if (Time::Frame() - begunIn <= 2) needed = Get().PageCount();
    if (scale == scaleNow && Get().PageCount() <= needed + 3) return;

    scaleNow = scale;
    begunIn = Time::Frame();
    batch.Flush();
    orders.clear();
    Get().Discard();  // what is hidden just now still holds its old places
    ++edition_;
}

}
