#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/data/Record.h"

namespace kestrava {

struct SequentialLoginEntity {
    uint64_t id = 0;
    int64_t wait_milliseconds = 0, count = 0;
    RECORD(id, wait_milliseconds, count)
};

/// A place in the queue in front of a crowded server.
class SequentialLogin {
public:
    explicit SequentialLogin(SequentialLoginEntity entity = {}) : raw(entity) {}

    uint64_t Id() const { return raw.id; }
    double WaitMilliseconds() const { return double(raw.wait_milliseconds); }
    double WaitSeconds() const { return float(raw.wait_milliseconds) * 0.001f; }
    int64_t Count() const { return raw.count; }  // of those who wait

private:
    SequentialLoginEntity raw;
};

}
