#include "orrery/scene/GameObject.h"

#include "orrery/scene/Transform.h"

#include <algorithm>

namespace orrery {

namespace {

/// When a hook has moved or destroyed some of them, the walk begins anew: a second visit must do nothing.
template <class Visit>
void VisitAll(const std::vector<std::unique_ptr<GameObject>>& children, const Visit& visit) {
    for (size_t i = 0; i < children.size();) {
        GameObject* const child = children[i].get();
        visit(*child);
        i = i < children.size() && children[i].get() == child ? i + 1 : 0;
    }
}

}

GameObject::~GameObject() {
    EndLife();
    for (const auto& component : components_) component->EndLife();
}

GameObject& GameObject::Adopt(std::unique_ptr<GameObject> child, size_t index) {
    GameObject& adopted = *child;
    adopted.parent_ = this;
    children_.insert(children_.begin() + ptrdiff_t(std::min(index, children_.size())), std::move(child));
    Transform::NoteMove();
    adopted.Refresh();
    return adopted;
}

void GameObject::SetParent(GameObject& parent, size_t index) {
    if (!parent_ || !GetLife().Lasts()) throw std::logic_error(name + " is in no tree");
    for (const GameObject* above = &parent; above; above = above->parent_)
        if (above == this) throw std::logic_error(Path() + " can't move into itself");
    parent.Adopt(Release(), index);
}

std::unique_ptr<GameObject> GameObject::Release() {
    auto& siblings = parent_->children_;
    const auto place = siblings.begin() + ptrdiff_t(SiblingIndex());
    std::unique_ptr<GameObject> self = std::move(*place);
    siblings.erase(place);
    return self;
}

size_t GameObject::SiblingIndex() const {
    if (!parent_) return 0;
    const auto& siblings = parent_->children_;
    return size_t(std::ranges::find(siblings, this, &std::unique_ptr<GameObject>::get) - siblings.begin());
}

bool GameObject::LiesIn(const GameObject& other) const {
    return this == &other || (Parent() && Parent()->LiesIn(other));
}

bool GameObject::IsSeen() const {
    for (const GameObject* object = this; object; object = object->parent_)
        if (object->IsHidden()) return false;
    return awake_;
}

Transform& GameObject::GetTransform() { return transform_ ? *transform_ : Add<Transform>(); }

std::string GameObject::Path() const { return parent_ && parent_->parent_ ? parent_->Path() + "/" + name : name; }

Ref<GameObject> GameObject::Find(std::string_view path) const {
    if (path.empty()) return const_cast<GameObject*>(this);
    const size_t slash = path.find('/');
    for (const auto& child : children_) {
        if (child->name != path.substr(0, slash)) continue;
        return slash == path.npos ? child.get() : child->Find(path.substr(slash + 1));
    }
    return {};
}

void GameObject::SetActive(bool active) {
    active_ = active;
    Refresh();
}

void GameObject::SetTemplate(bool is) {
    template_ = is;
    Refresh();
}

// Children first, so that a component finds its parts built.
void GameObject::Refresh() {
    const bool awake = active_ && !template_ && !dying_ && (parent_ ? parent_->awake_ : awake_);
    if (awake == awake_) return;
    awake_ = awake;
    VisitAll(children_, [](GameObject& child) { child.Refresh(); });
    for (size_t i = 0; i < components_.size(); ++i) components_[i]->Refresh();
}

Component& GameObject::Add(Class& type) {
    const auto fits = [&](const auto& component) { return type.needs->fits(*component); };
    if (type.needs && std::none_of(components_.begin(), components_.end(), fits)) Add(*type.needs);
    Component& component = Attach(type);
    component.Refresh();
    return component;
}

Component& GameObject::Attach(Class& type) {
    Component& component = *components_.emplace_back(type.create());
    component.class_ = &type;
    component.object_ = this;
    if (auto* transform = dynamic_cast<Transform*>(&component)) {
        transform_ = transform;
        Transform::NoteMove();
    }
    return component;
}

Member* GameObject::FindMember(std::string_view name) const {
    for (const auto& component : components_)
        if (Member* member = component->FindMember(name)) return member;
    return nullptr;
}

GameObject& GameObject::Copy(GameObject& parent) const {
    Copies copies;
    std::unique_ptr<GameObject> copy = CopyTree(copies);
    copy->CopyMembers(*this, copies);
    copy->template_ = false;
    copy->copy_ = true;
    return parent.Adopt(std::move(copy));
}

std::unique_ptr<GameObject> GameObject::CopyTree(Copies& copies) const {
    auto copy = std::make_unique<GameObject>(name);
    copy->layer = layer;
    copy->active_ = active_;
    copy->template_ = template_;
    copy->hidden_ = hidden_;
    copies.Add(*this, *copy);
    for (const auto& component : components_) {
        Component& made = copy->Attach(component->GetClass());
        made.enabled_ = component->enabled_;
        copies.Add(*component, made);
    }
    for (const auto& child : children_) {
        copy->children_.push_back(child->CopyTree(copies));
        copy->children_.back()->parent_ = copy.get();
    }
    return copy;
}

void GameObject::CopyMembers(const GameObject& source, const Copies& copies) {
    for (size_t i = 0; i < components_.size(); ++i) components_[i]->CopyFrom(*source.components_[i], copies);
    for (size_t i = 0; i < children_.size(); ++i) children_[i]->CopyMembers(*source.children_[i], copies);
}

std::unique_ptr<GameObject> GameObject::Die() {
    SetActive(false);
    NotifyDestroy();
    EndLives();
    return Release();
}

void GameObject::EndLives() {
    EndLife();
    for (const auto& component : components_) component->EndLife();
    for (const auto& child : children_) child->EndLives();
}

void GameObject::NotifyDestroy() {
    VisitAll(children_, [](GameObject& child) { child.NotifyDestroy(); });
    for (size_t i = 0; i < components_.size(); ++i)
        if (std::exchange(components_[i]->alive_, false)) components_[i]->Call(&Component::OnDestroy, "OnDestroy");
}

}
