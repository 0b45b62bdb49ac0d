#include "orrery/base/Random.h"

#include "orrery/base/data/Cipher.h"

#include <cstring>

namespace orrery {

Random::Random() { std::memcpy(&state_, SystemRandom::Bytes(sizeof state_).data(), sizeof state_); }

Random& Random::Shared() {
    thread_local Random random;
    return random;
}

uint64_t Random::Next() {  // SplitMix64
    uint64_t mixed = state_ += 0x9E3779B97F4A7C15;
    mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
    mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
    return mixed ^ mixed >> 31;
}

int Random::Range(int least, int beyond) {
    if (beyond <= least) return least;
    return int(least + int64_t(Next() % uint64_t(int64_t(beyond) - least)));
}

float Random::Range(float least, float most) { return float(least + (double(most) - least) * Value()); }

double Random::Value() { return double(Next() >> 11) * 0x1p-53; }

}
