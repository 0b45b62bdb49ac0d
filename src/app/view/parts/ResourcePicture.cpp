#include "app/view/Pictures.h"
#include "data/ExtraResourceControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

/// Shows the extra resource that its layout names: `<ResourcePicture code="231" width="44" height="44"/>`.
class ResourcePicture : public RawImage {
public:
    Field<int> code{this, "code"};

    void OnStart() override { ShowOrStandIn(*this, ExtraResourceControl::FindPath(code)); }
};

static const Register<ResourcePicture> resourcePicture{"ResourcePicture"};

}
