#include "features/signin/SignInTuning.h"

namespace kestrava {}
