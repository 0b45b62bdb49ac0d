#pragma once

#include "foundation/containers/CachedPool.h"
#include "widgets/glint/UIPanel.h"
#include "widgets/glint/sprites/UISprite.h"

namespace glint {

/// Not used by this game. Sprites that are made once, asked for by key in each frame, and switched off when nobody
/// asks.
class UISpriteSet : public Component {
public:
    struct SpriteCache {
        int key = 0;
        bool use = false;
        float deltaTime = 0;
        int sprIdx = 0;
        Ref<UISprite> sprite;
    };

    AtlasLink Atlas{this, "atlas"};
    Link<UIPanel> Panel{this, "Panel"};                 // else the nearest above
    Link<GameObject> ObjectBase{this, "ObjectBase"};    // the sprites' parent; else the panel's object
    Field<int> SpriteMaxCount{this, "SpriteMaxCount"};  // so many are made beforehand
    Field<std::vector<std::string>> SpriteNames{this, "SpriteNames"};
    Field<std::string> SpriteNamePrefix{this, "SpriteNamePrefix"};
    Field<Pivot> SpritePivot{this, "SpritePivot", Pivot::Center};

    void BeginUpdate();
    SpriteCache& GetSpriteCache(int key);
    UISprite& RenderSprite(int key, Vec2 position, Vec2 size, int spriteIndex, int depth);
    /// Runs through all names.
    UISprite& RenderSpriteAutoAnim(int key, Vec2 position, Vec2 size, float framesPerSecond, int depth);
    void EndUpdate();
    int SpriteRenderCount() const { return pool_.Count(); }

    Box CalcSpriteUV(int spriteIndex, const Box& offsets) const;

    void OnStart() override;

private:
    SpriteCache MakeEntry();
    UISprite& Show(SpriteCache& entry, Vec2 position, Vec2 size, int depth);

    std::vector<std::string> names_;  // with their prefix
    CachedPool<SpriteCache> pool_;
};

}
