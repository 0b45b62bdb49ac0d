#pragma once

#include "foundation/ManagedComponent.h"
#include "orrery/canvas/Rect.h"
#include "orrery/scene/Bound.h"

namespace Ext {

/// Switches objects off while they lie outside a viewport in the middle of the screen, and on when they come back.
class RectCulling : public ManagedComponent {
public:
    /// How large the viewport counts: as it is, or grown to the shape of the screen.
    enum class TYPE { Fixed, Expand };

    /// One object that is watched: `bind="list[0].target"`.
    class CullData : public Members {
    public:
        Bound<Rect> target{this, "target"};
        bool isEnabled = true;  // else it is left alone

        const Box& Bounds() const { return bounds_; }
        bool IsActivate() const { return target && target->Object().IsActive(); }
        void SetEnableAndActivate(bool value);
        void UpdateEnable() { isEnabled = IsActivate(); }
        void UpdateTransform();  // takes its size, scale and turn
        void Update();           // follows its position

    private:
        friend class RectCulling;

        Vec2 right_, up_, offset_;
        Box bounds_;
        bool culled_ = false;
    };

    Field<TYPE> type{this, "type"};
    Optional<Rect> cullRectTrans{this, "cullRectTrans"};
    List<CullData> list{this, "list"};
    Field<bool> isScriptable{this, "isScriptable"};  // the owner switches; only the bounds are kept

    void Add(Rect& target);
    void Clear() { list.clear(); }
    int IndexOf(const Rect& target) const;  // -1 for a stranger
    bool Contains(const Rect& target) const { return IndexOf(target) >= 0; }
    CullData* Find(const Rect& target) { return GetAt(IndexOf(target)); }
    CullData* GetAt(int index);

    Box UpdateCullRect() const;
    void UpdateTransforms();
    void UpdateRectangles();
    void UpdateVisibles();
    /// From now on only those that are switched on now are watched.
    void UpdateEnables();
    void SetEnableAll(bool enabled);
    void SetEnableAndActivateAll(bool value);
    /// Switches on again what it has switched off itself.
    void RestoreCulled();

    void OnEnable() override { UpdateTransforms(); }
    void OnLateUpdate() override;
};

void FromText(std::string_view text, RectCulling::TYPE& type);

}
