#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/scene/Bound.h"

namespace kestrava {

/// Shows a picture of its one child, which stays hidden: one draw for what would take dozens. The picture is taken
/// again when the window has another size, or one of the child's own pictures has come or gone.
class Still : public RawImage {
public:
    void Renew();

    void OnBuild() override { Renew(); }
    void OnLateUpdate() override;

private:
    GameObject& Subject() const { return Object().Child(0); }
    size_t Fingerprint() const;
    void Take();

    std::vector<Ref<RawImage>> pictures_;
    std::optional<size_t> taken_;
};

}
