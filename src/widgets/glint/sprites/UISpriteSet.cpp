#include "widgets/glint/sprites/UISpriteSet.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"
#include "widgets/glint/GlintMath.h"
#include "widgets/glint/GlintTools.h"

namespace glint {

static const Register<UISpriteSet> uiSpriteSet{"UISpriteSet"};

void UISpriteSet::OnStart() {
    for (const std::string& name : SpriteNames.value) names_.push_back(SpriteNamePrefix.value + name);
    if (!Panel) Panel = Object().GetAbove<UIPanel>();
    Atlas.Update(Object());
    pool_.Allocator = [this](CachedPool<SpriteCache>&) { return MakeEntry(); };
    pool_.Reserve(SpriteMaxCount);
}

UISpriteSet::SpriteCache UISpriteSet::MakeEntry() {
    const std::string& firstName = Atlas->SpriteList().at(0)->name;
    UISprite& sprite = GlintTools::AddSprite(ObjectBase ? *ObjectBase : Panel->Object(), Atlas.Get(), firstName);
    sprite.Object().name = Format("{0}_s{1:D3}", Object().name, pool_.Count());
    sprite.Object().SetActive(false);
    sprite.SetPivot(SpritePivot);
    return {.sprite = sprite};
}

void UISpriteSet::BeginUpdate() {
    for (SpriteCache& entry : pool_) entry.use = false;
}

UISpriteSet::SpriteCache& UISpriteSet::GetSpriteCache(int key) {
    auto entry = pool_.Find([key](const SpriteCache& other) { return other.key == key; });
    if (entry == pool_.end()) {
        entry = pool_.AllocLast();
        entry->key = key;
        entry->sprite->Object().SetActive(true);
    }
    entry->use = true;
    return *entry;
}

UISprite& UISpriteSet::RenderSprite(int key, Vec2 position, Vec2 size, int spriteIndex, int depth) {
    SpriteCache& entry = GetSpriteCache(key);
    entry.sprIdx = spriteIndex;
    return Show(entry, position, size, depth);
}

UISprite& UISpriteSet::RenderSpriteAutoAnim(int key, Vec2 position, Vec2 size, float framesPerSecond, int depth) {
    if (names_.size() < 2)
        throw std::logic_error("ERROR: spriteset animate error. sprite len = " + std::to_string(names_.size()));
    SpriteCache& entry = GetSpriteCache(key);
    if (framesPerSecond > 0 && (entry.deltaTime += Time::Delta()) > 1 / framesPerSecond) {
        entry.deltaTime -= 1 / framesPerSecond;
        entry.sprIdx = (entry.sprIdx + 1) % names_.size();
    }
    return Show(entry, position, size, depth);
}

UISprite& UISpriteSet::Show(SpriteCache& entry, Vec2 position, Vec2 size, int depth) {
    UISprite& sprite = *entry.sprite;
    sprite.SetSpriteName(names_.at(entry.sprIdx));
    sprite.GetTransform().SetLocalPosition({position.x, position.y, 1});
    sprite.SetSize(size);
    sprite.SetDepth(depth);
    return sprite;
}

void UISpriteSet::EndUpdate() {
    for (auto entry = pool_.begin(); entry != pool_.end();) {
        if (!entry->use) entry->sprite->Object().SetActive(false);
        entry = entry->use ? std::next(entry) : pool_.Remove(entry);
    }
}

Box UISpriteSet::CalcSpriteUV(int spriteIndex, const Box& offsets) const {
    return Atlas->ToTexCoords(GlintMath::AddEdges(Atlas->GetSprite(names_.at(spriteIndex))->outer, offsets));
}

}
