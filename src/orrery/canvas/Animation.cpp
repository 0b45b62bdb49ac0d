#include "orrery/canvas/Animation.h"

#include "orrery/base/Log.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "orrery/scene/Register.h"

namespace orrery {

static const Register<Animation> animationClass{"Animation"};

static std::vector<Ref<Animation>> stepped;

Vec4 Clip::Track::At(float time) const {
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin()) return next->value;
    const Key& last = next[-1];
    if (next == keys.end()) return last.value;
    return Mix(last.value, next->value, Ease(curve, (time - last.time) / (next->time - last.time)));
}

void Animation::AddClip(Ptr<const Clip> clip) {
    auto& clips = clips_.value;
    const auto namesake = std::ranges::find(clips, clip->name, [](const auto& one) { return one->name; });
    if (namesake != clips.end()) *namesake = std::move(clip);  // a layout replaces that of its base
    else clips.push_back(std::move(clip));
}

size_t Animation::AddCall(std::string_view call, Component* owner) {
    calls_.emplace_back().Read(call, Object(), owner);
    return calls_.size() - 1;
}

Animation::Binding Animation::Bind(const Clip::Track& track) const {
    Ref<GameObject> object = Object();
    std::string_view path = track.path;
    for (; object && path.starts_with(".."); path.remove_prefix(std::min<size_t>(3, path.size())))
        object = object->Parent();
    if (object) object = object->Find(path);
    return {object, object && track.field != "active" ? object->FindMember(track.field) : nullptr};
}

void Animation::Check(const Clip::Track& track) const {
    const Binding binding = Bind(track);
    if (!binding.object) throw std::invalid_argument("there is nothing at '" + track.path + "'");
    if (!binding.member && track.field != "active")
        throw std::invalid_argument("'" + binding.object->name + "' has no member '" + track.field + "'");
}

const Clip* Animation::CurrentClip() const { return ClipCount() ? &*clips_.value.at(current_.value) : nullptr; }
float Animation::Length() const { return ClipCount() ? CurrentClip()->length : 0; }
float Animation::NormalizedTime() const { return Length() > 0 ? time_ / Length() : 1; }

bool Animation::SetClip(size_t index) {
    if (index >= ClipCount()) return false;
    if (std::exchange(current_.value, index) != index) {
        bindings_.clear();
        Stop();
    }
    return true;
}

bool Animation::SetClip(std::string_view name) {
    const auto found = std::ranges::find_if(clips_.value, [&](const auto& clip) { return clip->name == name; });
    return SetClip(size_t(found - clips_.value.begin()));
}

void Animation::SetTime(float seconds) {
    time_ = seconds;
    fresh_ = true;
}

bool Animation::Play(std::string_view name) { return SetClip(name) && Play(); }

bool Animation::Play() {
    if (!ClipCount()) return false;
    const bool ended = !playing_ && !Loops(*CurrentClip()) && (speed < 0 ? time_ <= 0 : time_ >= Length());
    if (ended) SetTime(speed < 0 ? Length() : 0);
    playing_ = true;
    if (static bool joined = false; !std::exchange(joined, true)) Frame::Animation.Add(Method<&Animation::StepAll>());
    if (!std::exchange(listed_, true)) stepped.push_back(this);
    return true;
}

void Animation::Stop() {
    playing_ = false;
    Rewind();
}

void Animation::OnEnable() {
    if (!playAutomatically) return;
    Rewind();
    if (Play()) Sample();
}

void Animation::OnDisable() { playing_ = false; }

void Animation::Sample() {
    if (!ClipCount()) return;
    const Ptr<const Clip> clip = clips_.value[current_.value];
    if (bindings_.empty())
        for (const Clip::Track& track : clip->tracks) bindings_.push_back(Bind(track));
    const float time = Loops(*clip) && clip->length > 0 ? std::fmod(time_, clip->length) : time_;
    for (size_t i = 0; i < bindings_.size() && &*clip == CurrentClip(); ++i) {  // what wakes may change the clip
        const auto [object, member] = bindings_[i];
        if (!object) continue;
        const Vec4 value = clip->tracks[i].At(time);
        if (member) member->Animate(value);
        else if (clip->tracks[i].field == "active") object->SetActive(value.x >= 0.5f);
    }
}

void Animation::Step() {
    const Ptr<const Clip> clip = clips_.value[current_.value];
    const bool loops = Loops(*clip) && clip->length > 0;
    if (loops) time_ = std::fmod(time_, clip->length);
    const float from = std::exchange(fresh_, false) ? std::nextafter(time_, -1.f) : time_;
    const bool backwards = speed < 0;
    time_ += Time::Delta() * speed;
    if (!loops && (backwards ? time_ <= 0 : time_ >= clip->length)) {
        time_ = backwards ? 0 : clip->length;
        playing_ = false;
    }
    if (loops && time_ < 0) time_ = clip->length + std::fmod(time_, clip->length);
    const float to = time_;
    Sample();
    if (backwards) return;  // events are for the way forward
    Raise(*clip, from, to);
    if (loops && to >= clip->length) Raise(*clip, -1, to - clip->length);
}

void Animation::Raise(const Clip& clip, float from, float to) {
    for (const Clip::Event& event : clip.events)
        if (event.time > from && event.time <= to) calls_.at(event.call)();
}

void Animation::StepAll() {
    for (size_t i = 0, count = stepped.size(); i < count; ++i) {
        const Ref<Animation> animation = stepped[i];
        try {
            if (animation && animation->IsPlaying()) animation->Step();
        } catch (...) {
            Log::Caught("a clip of " + (animation ? animation->Describe() : "a destroyed object"));
        }
    }
    std::erase_if(stepped, [](const Ref<Animation>& one) { return !one || !(one->listed_ = one->playing_); });
}

}
