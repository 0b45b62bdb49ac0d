#pragma once

#include "orrery/base/Listeners.h"
#include "orrery/base/Ptr.h"
#include "orrery/canvas/Curve.h"
#include "orrery/scene/Action.h"

namespace orrery {

/// Values over time, for any member that holds a number, a flag or a colour, and for `active`:
///
///     <clip name="shake" loop="no" auto="no">
///       <track path="Frame" field="x" keys="0:0 0.05:8 0.15:-6 0.25:0" curve="out"/>
///       <event at="0.25" call="OnShaken(1)"/>
///     </clip>
struct Clip {
    struct Key {
        float time;
        Vec4 value;
    };
    struct Track {
        std::string path, field;  // from the object that has the clip; ".." leads up
        std::vector<Key> keys;
        Curve curve = Curve::Linear;

        Vec4 At(float time) const;
    };
    struct Event {
        float time;
        size_t call;  // among those of its Animation
    };

    std::string name;
    float length = 0;
    bool loops = false;
    std::vector<Track> tracks;
    std::vector<Event> events;
};

/// Plays the clips of its object, one at a time. An element gets it by having a <clip>; the first is the current one.
/// It moves only while it runs, and one without clips is never playing.
class Animation : public Component {
public:
    Field<bool> playAutomatically{this, "auto"};  // from the start, each time it begins to run
    Field<float> speed{this, "speed", 1};
    Field<bool> playsOnce{this, "once"};  // even a clip that loops

    /// Goes on where it is; from the start when it has ended or another clip is named. False without such a clip.
    bool Play();
    bool Play(std::string_view name);
    void Stop();  // and back to the start, without showing that
    void Rewind() { SetTime(0); }
    void Sample();  // shows the present time at once
    bool IsPlaying() const { return playing_ && IsRunning(); }

    size_t ClipCount() const { return clips_.value.size(); }
    const Clip* CurrentClip() const;  // null without any
    bool SetClip(size_t index);       // false when there is no such clip
    bool SetClip(std::string_view name);
    float Length() const;
    float GetTime() const { return time_; }
    void SetTime(float seconds);
    float NormalizedTime() const;  // 1 or more at the end
    void SetNormalizedTime(float share) { SetTime(share * Length()); }

    void OnEnable() override;
    void OnDisable() override;

    // For the layout.
    void AddClip(Ptr<const Clip> clip);
    size_t AddCall(std::string_view call, Component* owner);
    void Check(const Clip::Track& track) const;  // throws when it leads nowhere

private:
    struct Binding {
        Ref<GameObject> object;
        Member* member;  // null: `active`
    };

    static void StepAll();
    bool Loops(const Clip& clip) const { return clip.loops && !playsOnce; }
    void Step();
    void Raise(const Clip& clip, float from, float to);
    Binding Bind(const Clip::Track& track) const;

    Kept<std::vector<Ptr<const Clip>>> clips_{this};
    Kept<size_t> current_{this};
    List<Action> calls_{this, ""};
    std::vector<Binding> bindings_;  // of the current clip
    float time_ = 0;
    bool playing_ = false;
    bool fresh_ = true;  // the events at its present time are still to come
    bool listed_ = false;
};

}
