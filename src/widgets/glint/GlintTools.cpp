#include "widgets/glint/GlintTools.h"

#include "foundation/OrreryExtension.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/draw/Mesh.h"
#include "orrery/scene/Scene.h"
#include "widgets/glint/UIPanel.h"
#include "widgets/glint/UIRoot.h"
#include "widgets/glint/sprites/UISprite.h"
#include "widgets/glint/sprites/UITexture.h"

namespace glint {

namespace {

template <class Top>
Vec3 ScaleBelow(const Transform& place) {
    Vec3 scale{1, 1, 1};
    for (const Transform* next = &place; next && !next->Object().Get<Top>(); next = next->Parent())
        scale = scale * next->LocalScale();
    return scale;
}

}

UISprite& GlintTools::AddSprite(GameObject& parent, const Ref<UIAtlas>& atlas, std::string_view spriteName) {
    int depth = -1;
    for (const Ref<UIWidget>& widget : parent.GetAllBelow<UIWidget>()) depth = std::max(depth, widget->Depth());
    GameObject& object = parent.AddChild("Sprite");
    object.layer = parent.layer;
    UISprite& sprite = object.Add<UISprite>();
    sprite.SetDepth(depth + 1);
    sprite.SetSize({100, 100});
    sprite.SetSpriteName(spriteName);
    sprite.SetAtlas(atlas);
    return sprite;
}

void GlintTools::SetActiveSelf(const Ref<GameObject>& object, bool active) {
    if (object && object->IsActive() != active) object->SetActive(active);
}

bool GlintTools::GetActive(const Ref<GameObject>& object) { return object && object->IsAwake(); }

void GlintTools::Destroy(const Ref<GameObject>& object) {
    if (!object || !object->Parent()) return;
    if (!object->IsAwake()) object->SetActive(false);  // or leaving a parent that sleeps would wake it
    object->SetParent(Scene::Root());
    orrery::Destroy(object);
}

void GlintTools::DestroyImmediate(const Ref<GameObject>& object) { orrery::Destroy(object); }

std::string GlintTools::GetHierarchy(const GameObject& object) { return '"' + object.Path() + '"'; }

void GlintTools::SendMessage(const Ref<GameObject>& receiver, std::string_view method, std::string_view argument,
                             GameObject& self) {
    for (size_t i = 0; receiver && !method.empty() && i < receiver->Components().size(); ++i) {
        Component& component = *receiver->Components()[i];
        if (const Class::Call* call = Class::TryFindMethod(component, method)) (*call)(&component, argument, self);
    }
}

Vec3 GlintExtension::LastWidgetScale(const UIWidget& widget) { return ScaleBelow<UIPanel>(widget.GetTransform()); }

Vec3 GlintExtension::LastGlintScale(const Transform& place) {
    if (!place.Object().GetAbove<UIRoot>())
        throw std::out_of_range("there is no UIRoot above " + place.Object().Path());
    return ScaleBelow<UIRoot>(place);
}

}

void Ext::OrreryExtension::TexturesForcedUnloading(const std::vector<std::string>& names) {
    const auto isNamed = [&](const Ptr<Texture>& texture) {
        return texture && std::ranges::count(names, texture->name) > 0;
    };
    for (const auto& image : Scene::Root().GetAllBelow<RawImage>())
        if (isNamed(image->texture)) image->texture = nullptr;
    for (const auto& mesh : Scene::Root().GetAllBelow<MeshRenderer>())
        if (isNamed(mesh->texture.value)) mesh->texture.value = nullptr;
    for (const auto& widget : Scene::Root().GetAllBelow<glint::UITexture>())
        if (isNamed(widget->MainTexture())) widget->SetMainTexture(nullptr);
}
