#pragma once

#include "orrery/draw/Sprite.h"

namespace orrery {

/// Packs many small pictures into few textures, so that they are drawn in one call.
class Atlas {
public:
    explicit Atlas(int pageSize = 2048) : pageSize_(pageSize) {}

    /// Its neighbours never bleed in. What is larger than a page gets a texture of its own.
    Sprite Add(const Picture& picture);
    /// A place that shows anything until it is written.
    Sprite Reserve(int width, int height);
    /// A picture of the place's size.
    static void Write(const Sprite& sprite, const Picture& picture);
    /// The next picture of the same size takes its place.
    void Remove(const Sprite& sprite);
    /// Plain white on the first page, for fills that are not to break the call.
    const Sprite& White();

    /// Begins anew. Sprites that were handed out keep their pages.
    void Clear();
    /// The same, but their memory is given back at once: those sprites show nothing from now on.
    void Discard();
    size_t PageCount() const { return pages_.size(); }

private:
    /// A stretch of the skyline: from x on, everything above `depth` is taken.
    struct Roof {
        int x, width, depth;
    };
    struct Page {
        Ptr<Texture> texture;
        std::vector<Roof> skyline;
    };

    void AddPage();
    std::optional<Roof> FindRoom(const Page& page, int width, int height) const;
    static void Take(Page& page, const Roof& taken);

    int pageSize_;
    std::vector<Page> pages_;
    std::vector<Sprite> free_;
    Sprite white_;
};

}
