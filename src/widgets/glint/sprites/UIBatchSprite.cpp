#include "widgets/glint/sprites/UIBatchSprite.h"

#include "foundation/containers/CollectionErrors.h"
#include "orrery/scene/Register.h"
#include "widgets/glint/GlintMath.h"

namespace glint {

namespace {

const Register<UIBatchSprite> uiBatchSprite{"UIBatchSprite"};
const Register<UIBatchPolySprite> uiBatchPolySprite{"UIBatchPolySprite"};

std::array<Vec2, 4> CornersAround(Vec2 size, Pivot pivot) {
    const Vec2 topLeft = CalcPivotOffset(pivot) * size;
    return Corners({topLeft.x, topLeft.y - size.y, size.x, size.y});
}

}

void UIBatchSprite::DefaultSpriteCache::UpdatePosition(Vec2 position, Vec2 size, Pivot pivot) {
    for (int i = 0; const Vec2 corner : CornersAround(size, pivot)) corners[i++].position = position + corner;
}

void UIBatchSprite::DefaultSpriteCache::UpdatePositionAndRotation(Vec2 position, Vec2 size, Pivot pivot,
                                                                  const Quaternion& rotation) {
    for (int i = 0; const Vec2 corner : CornersAround(size, pivot))
        corners[i++].position = position + (rotation * Vec3{corner.x, corner.y}).XY();
}

void UIBatchSprite::DefaultSpriteCache::UpdateCorners(const std::array<Vec2, 4>& places) {
    for (int i = 0; const Vec2 place : places) corners[i++].position = place;
}

void UIBatchSprite::DefaultSpriteCache::UpdateUV(const UIBatchSprite& batch, int spriteIndex, const Box& offsets) {
    sprIdx = spriteIndex;
    UpdateUV(offsets == Box{} ? batch.GetSpriteUV(spriteIndex) : batch.CalcSpriteUV(spriteIndex, offsets));
}

void UIBatchSprite::DefaultSpriteCache::UpdateUV(const Box& uv) {
    for (size_t i = 0; i < corners.size(); ++i) corners[i].uv = Corners(uv)[i & 3];
}

void UIBatchSprite::DefaultSpriteCache::UpdateColor(Color32 color) {
    for (UIVertex& corner : corners) corner.color = color;
}

void UIBatchSprite::OnStart() {
    if (pool_.empty()) Reset();
}

void UIBatchSprite::Reset() {
    if (pool_.empty()) pool_.assign(std::max(SpriteMaxCount.value, 0), DefaultSpriteCache(QuadsOfItem()));
    ChangeSpriteNames();
    Clear();
}

void UIBatchSprite::ChangeSpriteNames() {
    Atlas.Update(Object());
    sprites_.clear();
    uvs_.clear();
    for (const std::string& name : SpriteNames.value) {
        sprites_.push_back(Atlas ? Atlas->GetSprite(SpriteNamePrefix.value + name) : nullptr);
        uvs_.push_back(CalcSpriteUV(uvs_.size(), {}));
    }
    for (UVSet& set : UVSets.value) set.UV = CalcSpriteUV(set.Index, set.Offsets);
    for (DefaultSpriteCache& item : pool_) item.sprIdx = -1;
}

Ref<UIAtlas> UIBatchSprite::ChangeAtlas(const Ref<UIAtlas>& atlas) {
    const Ref<UIAtlas> old = Atlas.Get();
    Atlas = atlas;
    ChangeSpriteNames();
    return old;
}

void UIBatchSprite::BeginUpdate() {
    if (pool_.empty() || Atlas.Update(Object())) Reset();
    Clear();
}

UIBatchSprite::DefaultSpriteCache& UIBatchSprite::RenderSprite(int order) {
    if (taken_ >= std::ssize(pool_))
        throw std::overflow_error(
            CollectionError("FixedPool", ".Add()", "capacity = {0}, count = {1}", {std::ssize(pool_), taken_}));
    DefaultSpriteCache& item = pool_[taken_++];
    item.Order = order;
    return item;
}

void UIBatchSprite::EndUpdate(RenderList& list) const {
    for (int i = 0; i < taken_; ++i) list.push_back(&pool_[i]);
}

Box UIBatchSprite::CalcSpriteUV(int spriteIndex, const Box& offsets) const {
    const Ptr<UIAtlas::Sprite>& sprite = sprites_.at(spriteIndex);
    return sprite ? Atlas->ToTexCoords(GlintMath::AddEdges(sprite->outer, offsets)) : Box{};
}

void FromText(std::string_view text, UIBatchSprite::UVSet& value) {
    std::string words(text);
    std::ranges::replace(words, ',', ' ');
    std::vector<float> numbers;
    orrery::FromText(words, numbers);
    if (numbers.size() != 5) throw std::invalid_argument("wanted index,xMin,xMax,yMin,yMax, found '" + words + "'");
    value = {int(numbers[0]), Box::Between({numbers[1], numbers[3]}, {numbers[2], numbers[4]})};
}

}
