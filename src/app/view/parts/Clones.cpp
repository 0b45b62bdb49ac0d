#include "app/view/parts/Clones.h"

#include "app/view/popups/Popup.h"

namespace kestrava {

AnyClones::AnyClones(Popup* owner, const char* name) : Member(owner, name), popup_(owner) {}

int AnyClones::IndexOf(const GameObject& part) const {
    for (const GameObject* object = &part; object; object = object->Parent())
        for (size_t index = 0; index < objects_.size(); ++index)
            if (objects_[index].Get() == object) return int(index);
    return -1;
}

GameObject& AnyClones::AddObject(GameObject& parent) {
    if (popup_ && popup_->IsOpened() && empty()) popup_->UntilClose([this] { Clear(); });
    GameObject& copy = template_->Copy(parent);
    copy.name = std::to_string(size());
    objects_.emplace_back(copy);
    return copy;
}

void AnyClones::KeepFirst(size_t count) {
    for (; size() > count; objects_.pop_back()) {
        if (!objects_.back()) continue;
        objects_.back()->SetActive(false);  // it must take no room from those that follow in this frame
        Destroy(objects_.back());
    }
}

void AnyClones::CopyFrom(const Member& source, const Copies& copies) {
    const auto& other = static_cast<const AnyClones&>(source);
    template_ = copies.Of(other.template_);
    objects_.clear();
    for (const Ref<GameObject>& object : other.objects_) objects_.push_back(copies.Of(object));
}

}
