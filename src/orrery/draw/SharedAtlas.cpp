#include "orrery/draw/SharedAtlas.h"

#include "orrery/base/Time.h"

namespace orrery {

Atlas& SharedAtlas::Get() {
    static Atlas& atlas = *new Atlas;  // never destroyed: the device may be gone by then
    return atlas;
}

void SharedAtlas::Tidy(float scale) {
    static float scaleNow = scale;
    static unsigned begunIn = 0;
    static size_t needed = 0;  // the pages that the first frames of this edition took
    if (Time::Frame() - begunIn <= 2) needed = Get().PageCount();
    if (scale == scaleNow && Get().PageCount() <= needed + 3) return;

    scaleNow = scale;
    begunIn = Time::Frame();
    Get().Clear();
    ++edition_;
}

}
