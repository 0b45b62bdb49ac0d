#include "features/cards/EachArtist.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<EachArtist> eachArtist{"EachArtist"};

}
