#pragma once

#include "app/view/SceneView.h"
#include "orrery/canvas/graphics/Graphic.h"
#include "widgets/canvas/UICache.h"

namespace kestrava {

/// The maker's logo, then the partner's.
class EntryView : public SceneView {
public:
    enum class EVENT { DoneTolvan, DonePartner };

    Bound<Graphic> background{this, "background"};
    UICache tolvan{this, "tolvan"};
    UICache partner{this, "partner"};

    bool IsPlaying() const { return tolvan.IsActive() || partner.IsActive(); }
    void SetPlaying(bool play);

    void OnBuild() override { SetPlaying(false); }
    void OnUpdate() override;
};

}
