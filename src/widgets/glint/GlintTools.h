#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Transform.h"

namespace glint {

class UIAtlas;
class UISprite;
class UIWidget;

namespace GlintTools {

/// A new child of 100 x 100, above all widgets that `parent` has.
UISprite& AddSprite(GameObject& parent, const Ref<UIAtlas>& atlas, std::string_view spriteName);

/// Leaves an object alone that is absent or in that state already.
void SetActiveSelf(const Ref<GameObject>& object, bool active);
bool GetActive(const Ref<GameObject>& object);  // there, and awake

// Both take effect at the end of the frame; with the first, its parent is rid of it at once.
void Destroy(const Ref<GameObject>& object);
void DestroyImmediate(const Ref<GameObject>& object);

/// "\"Game/Play/Score\"", for messages.
std::string GetHierarchy(const GameObject& object);

/// Calls the registered method of that name on each component of `receiver` that has one. `argument` is as in a
/// layout, "3" or "self"; `self` is what that word stands for.
void SendMessage(const Ref<GameObject>& receiver, std::string_view method, std::string_view argument, GameObject& self);

}

namespace GlintExtension {

// The own scale times those above it, up to but without the panel's, or the root's.
Vec3 LastWidgetScale(const UIWidget& widget);
Vec3 LastGlintScale(const Transform& place);

}

}
