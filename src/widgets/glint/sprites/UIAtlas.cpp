#include "widgets/glint/sprites/UIAtlas.h"

#include "orrery/base/text/Strings.h"
#include "orrery/draw/Atlas.h"
#include "orrery/scene/Register.h"
#include "widgets/glint/GlintMath.h"

#include <numeric>

namespace glint {

namespace {

const Register<UIAtlas> uiAtlas{"UIAtlas"};

/// Where each picture lies on the smallest page that takes them all.
std::vector<Sprite> Pack(std::span<const UIAtlas::Art> pictures) {
    constexpr int step = 128;
    std::vector<size_t> tallFirst(pictures.size());
    std::iota(tallFirst.begin(), tallFirst.end(), 0);
    std::ranges::stable_sort(tallFirst, std::greater(), [&](size_t i) { return pictures[i].picture.Height(); });

    double area = 0, longest = 0;
    for (const UIAtlas::Art& art : pictures) {
        const Vec2 size = art.picture.Size() + Vec2{2, 2};
        area += size.x * size.y;
        longest = std::max<double>({longest, size.x, size.y});
    }
    std::vector<Sprite> places(pictures.size());
    for (int side = (int(std::max(std::sqrt(area * 1.15), longest)) / step + 1) * step;; side += step) {
        Atlas page(side);  // throws when no texture can be that large
        for (const size_t i : tallFirst) places[i] = page.Add(pictures[i].picture);
        if (page.PageCount() <= 1) return places;
    }
}

}

void UIAtlas::Fill(std::span<const Art> pictures, float pixelSize) {
    const std::vector<orrery::Sprite> places = Pack(pictures);
    std::vector<Ptr<Sprite>> sprites;
    for (size_t i = 0; i < pictures.size(); ++i) {
        const Art& art = pictures[i];
        const Vec2 corner = places[i].uv.Min() * places[i].texture->Size();
        const Box outer{std::round(corner.x), std::round(corner.y), places[i].size.x, places[i].size.y};
        const Box inner = Box::Between(outer.Min() + Vec2{art.border.left, art.border.top},
                                       outer.Max() - Vec2{art.border.right, art.border.bottom});
        const int known = FindSpriteIndex(art.name);
        sprites.push_back(known >= 0 ? SpriteList()[known] : New<Sprite>());
        *sprites.back() = {art.name, outer, inner, art.padding};
    }
    SetSpriteList(std::move(sprites));
    Edit().pixelSize = pixelSize;  // unbounded: a very large window has very small pixels
    if (!SpriteMaterial()) SetSpriteMaterial(New<UIMaterial>());
    SpriteMaterial()->mainTexture = places.empty() ? nullptr : places.front().texture;
    Edit().coordinates = Coordinates::Pixels;
}

UIAtlas::Content& UIAtlas::Edit() {
    if (Replacement()) return Replacement()->Edit();
    MarkAsDirty();
    return content_.value;
}

void UIAtlas::SetSpriteMaterial(const Ptr<UIMaterial>& material) { Edit().material = material; }
void UIAtlas::SetPixelSize(float size) { Edit().pixelSize = std::clamp(size, 0.25f, 4.f); }

void UIAtlas::SetSpriteList(std::vector<Ptr<Sprite>> sprites) {
    Content& content = Edit();
    content.sprites = std::move(sprites);
    content.indexes.clear();
    for (int index = 0; const Ptr<Sprite>& sprite : content.sprites) content.indexes.emplace(sprite->name, index++);
}

void UIAtlas::SetCoordinates(Coordinates coordinates) {
    if (coordinates == GetCoordinates()) return;
    if (!GetTexture()) return Log::Error("Can't switch coordinates until the atlas material has a valid texture");
    for (const Ptr<Sprite>& sprite : SpriteList())
        for (Box* rect : {&sprite->outer, &sprite->inner})
            *rect = coordinates == Coordinates::Pixels ? ToPixels(*rect) : ToTexCoords(*rect);
    Edit().coordinates = coordinates;
}

Ptr<UIAtlas::Sprite> UIAtlas::GetSprite(std::string_view name) const {
    if (name.empty()) Log::Warning("Expected a valid name, found nothing");
    const int index = FindSpriteIndex(name);
    return index >= 0 ? SpriteList()[index] : nullptr;
}

int UIAtlas::FindSpriteIndex(std::string_view name) const {
    const auto& indexes = Last().content_.value.indexes;
    const auto found = indexes.find(name);
    return name.empty() || found == indexes.end() ? -1 : found->second;
}

std::vector<std::string> UIAtlas::GetListOfSprites(std::string_view match) const {
    const std::string wanted = Strings::ToLower(match);
    const std::vector<std::string_view> words = Words(wanted);
    std::vector<std::string> names;
    for (const Ptr<Sprite>& sprite : SpriteList()) {
        const std::string name = Strings::ToLower(sprite->name);
        if (std::ranges::all_of(words, [&](std::string_view word) { return name.find(word) != name.npos; }))
            names.push_back(sprite->name);
    }
    return names;
}

Vec2 UIAtlas::TextureSize() const {
    const Ptr<UIMaterial>& material = SpriteMaterial();
    return material && material->mainTexture ? material->mainTexture->Size() : Vec2{};
}

Box UIAtlas::ToTexCoords(const Box& rect) const {
    return GetCoordinates() == Coordinates::Pixels ? GlintMath::ConvertToTexCoords(rect, TextureSize()) : rect;
}

Box UIAtlas::FromTexCoords(const Box& uv) const {
    if (GetCoordinates() == Coordinates::TexCoords || !GetTexture()) return uv;
    return GlintMath::ConvertToPixels(uv, TextureSize(), true);
}

Box UIAtlas::ToPixels(const Box& rect) const {
    return GetCoordinates() == Coordinates::Pixels ? rect : GlintMath::ConvertToPixels(rect, TextureSize(), true);
}

void UIAtlas::SetReplacement(const Ref<UIAtlas>& atlas) {
    if (atlas && atlas->References(this)) throw std::invalid_argument(Describe() + " would stand in for itself");
    replacement_ = atlas;
    MarkAsDirty();
}

bool UIAtlas::References(const Ref<UIAtlas>& atlas) const {
    return atlas.Get() == this || (Replacement() && Replacement()->References(atlas));
}

bool UIAtlas::CheckIfRelated(const Ref<UIAtlas>& a, const Ref<UIAtlas>& b) {
    return a && b && (a->References(b) || b->References(a));
}

bool AtlasLink::Update(const GameObject& object) {
    if (!*this) *this = object.GetAbove<UIAtlas>();
    const unsigned revision = *this ? Get()->Revision() : 0;
    return std::exchange(revision_, revision) != revision;
}

}
