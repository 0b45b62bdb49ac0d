#include "foundation/OrreryExtension.h"

#include "orrery/base/text/Format.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/Rect.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/draw/Mesh.h"
#include "orrery/draw/Sprite.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Platform.h"
#include "orrery/stage/Screen.h"

#include <charconv>
#include <malloc.h>

namespace Ext::OrreryExtension {

std::vector<Ref<GameObject>> FindAll(AnyObject target, std::string_view name, bool isPartial) {
    std::vector<Ref<GameObject>> found;
    for (size_t i = 0; target && i < target->ChildCount(); ++i) {
        GameObject& child = target->Child(i);
        if (isPartial ? child.name.find(name) != name.npos : child.name == name) found.emplace_back(child);
    }
    return found;
}

std::vector<Ref<GameObject>> SearchAll(AnyObject target, std::string_view name, bool isPartial) {
    std::vector<Ref<GameObject>> found = FindAll(target, name, isPartial);
    for (size_t i = 0; target && i < target->ChildCount(); ++i)
        std::ranges::copy(SearchAll(target->Child(i), name, isPartial), std::back_inserter(found));
    return found;
}

Ref<GameObject> Search(AnyObject target, std::string_view name, bool isPartial) {
    if (const auto children = FindAll(target, name, isPartial); !children.empty()) return children.front();
    for (size_t i = 0; target && i < target->ChildCount(); ++i)
        if (const Ref<GameObject> found = Search(target->Child(i), name, isPartial)) return found;
    return {};
}

Ref<Transform> FindTransform(AnyObject root, std::string_view path) {
    const Ref<GameObject> object = FindObject(root, path);
    return object ? &object->GetTransform() : nullptr;
}

void DestroyChild(AnyObject parent, std::string_view path) {
    if (!path.empty()) DestroyImmediate(FindObject(parent, path));
}

std::string GetHirarchyPath(AnyObject object, int skipParent) {
    std::string path = object ? object->Path() : "";
    while (skipParent-- > 0) path.erase(0, path.find('/') + 1);  // npos + 1: its own name stays
    return path;
}

GameObject& CreateObject(std::string name, AnyObject parent, Vec3 position, Vec3 scale, const Quaternion& rotation) {
    GameObject& object = parent ? parent->AddChild(std::move(name)) : SceneLoader::AddObject(std::move(name));
    Transform& transform = parent && Rect::Find(*parent) ? object.Add<Rect>() : object.GetTransform();
    transform.SetLocalPosition(position);
    transform.SetLocalScale(scale);
    transform.SetLocalRotation(rotation);
    return object;
}

void ForceAwake(AnyObject object) {
    if (!object || object->IsActive()) return;
    object->SetActive(true);
    object->SetActive(false);
}

void SetLocalPositionX(Transform& transform, float x) { SetLocalPositionXY(transform, x, transform.LocalPosition().y); }
void SetLocalPositionY(Transform& transform, float y) { SetLocalPositionXY(transform, transform.LocalPosition().x, y); }

void SetLocalPositionXY(Transform& transform, float x, float y) {
    transform.SetLocalPosition({x, y, transform.LocalPosition().z});
}

void SetLocalPositionZ(Transform& transform, float z) { transform.SetZ(z); }
void SetLocalPositionX(Rect& rect, float x) { rect.SetAnchoredPosition({x, rect.AnchoredPosition().y}); }
void SetLocalPositionY(Rect& rect, float y) { rect.SetAnchoredPosition({rect.AnchoredPosition().x, y}); }
void SetLocalPositionXY(Rect& rect, float x, float y) { rect.SetAnchoredPosition({x, y}); }
void SetSizeDeltaWidth(Rect& rect, float width) { rect.SetSizeDelta({width, rect.SizeDelta().y}); }
void SetSizeDeltaHeight(Rect& rect, float height) { rect.SetSizeDelta({rect.SizeDelta().x, height}); }

void SetSize(AnyObject object, Vec2 size) {
    if (object) object->GetTransform().SetLocalScale({size.x, size.y, 0});
}

void SetWidth(AnyObject object, float width) {
    if (object) SetSize(object, {width, object->GetTransform().LocalScale().y});
}

void SetHeight(AnyObject object, float height) {
    if (object) SetSize(object, {object->GetTransform().LocalScale().x, height});
}

void ForcePlay(const Ref<Animation>& animation, bool rewind) {
    if (!animation) return;
    animation->SetEnabled(true);
    if (rewind) animation->Rewind();
    animation->Sample();
    animation->Play();
}

void ForcePlay(const Ref<Animation>& animation, float seconds) {
    if (!animation) return;
    animation->SetEnabled(true);
    animation->Play();
    animation->SetTime(seconds);
    animation->Sample();
}

void ForceStop(const Ref<Animation>& animation, bool rewind) {
    if (!animation) return;
    animation->playAutomatically = false;
    if (rewind) {
        animation->Rewind();
        animation->Sample();
    }
    animation->Stop();
    animation->SetEnabled(false);
}

Color32 ToColor32(std::string_view hex) {
    const std::string_view digits = hex.starts_with("0x") || hex.starts_with("0X") ? hex.substr(2) : hex;
    uint32_t rgba = 0;
    const auto [end, error] = std::from_chars(digits.begin(), digits.end(), rgba, 16);
    if (error != std::errc() || end != digits.end())
        throw FormatError(Format("wanted a colour such as 0xB8FFF12C, found '{0}'", hex));
    return ToColor32(rgba);
}

Ptr<Texture> ToTexture2D(const Sprite& sprite, const Edges& addPixels) {
    const Vec2 whole = sprite.texture->Size();
    const Box part = Box::Between(sprite.uv.Min() * whole - Vec2{addPixels.left, addPixels.top},
                                  sprite.uv.Max() * whole + Vec2{addPixels.right, addPixels.bottom});
    if (part.width == whole.x) return sprite.texture;
    if (part.IsEmpty() || part.Within({0, 0, whole.x, whole.y}) != part)
        throw std::out_of_range(Format("{0}: {1} x {2} pixels at {3}, {4} are not within its {5} x {6}",
                                       sprite.texture->name, part.width, part.height, part.x, part.y, whole.x,
                                       whole.y));
    return New<Texture>(sprite.texture->Read().Part(int(part.x), int(part.y), int(part.width), int(part.height)));
}

bool UnloadUnusedAndGC(DateTime now) {
    static PerRun<DateTime> excutedTime;
    if (now >= excutedTime && now - excutedTime <= TimeSpan::FromSeconds(1)) return false;
    excutedTime = now;
    UnloadUnused();
    return true;
}

// Pictures and sounds go with their last holder; what is left to do is to tell the system.
void UnloadUnused() { malloc_trim(0); }

Vec2 ScreenSize() { return Screen::Size(); }

Vec2 CalcExpandAspectScale(Vec2 size) {
    const float own = size.x / size.y, screen = ScreenSize().x / ScreenSize().y;
    return own < screen ? Vec2{screen / own, 1} : Vec2{1, own / screen};
}

float Floor(float value, int digits) {
    const float factor = std::pow(10.f, float(digits));
    return std::floor(value * factor) / factor;
}

void LogHuge(const std::string& text) { Log::Info(text); }

void Quit() {
    Log::Info("ORRERY_EXTENSION_QUIT");
    Platform::Quit();
}

}
