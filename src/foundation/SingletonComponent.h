#pragma once

#include "foundation/SceneLoader.h"

namespace Ext {

/// A component of which there is one, and which outlasts the scenes. The object of a second one destroys itself.
template <class Self>
class SingletonComponent : public Component {
public:
    static const Ref<Self>& Instance() {
        if (!instance_) Log::Error("there is no " + TypeName(typeid(Self)));
        return instance_;
    }

    void OnBuild() override {
        if (instance_) return orrery::Destroy(Object());
        instance_ = static_cast<Self*>(this);
        SceneLoader::DontDestroyOnLoad(Object());
    }

private:
    static inline Ref<Self> instance_;
};

}
