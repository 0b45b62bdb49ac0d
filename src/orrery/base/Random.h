#pragma once

#include <cstdint>
#include <iterator>
#include <utility>

namespace orrery {

/// Chance for the game: quick, and the same on every machine for the same seed. Not for secrets.
class Random {
public:
    Random();  // seeded by the system
    explicit Random(uint64_t seed) : state_(seed) {}
    static Random& Shared();  // one for each thread; a test may assign a seeded one

    uint64_t Next();
    int Range(int least, int beyond);  // `beyond` itself never comes; `least` for an empty range
    float Range(float least, float most);
    double Value();  // from 0 to below 1

    template <class List>
    void Shuffle(List& list) {
        for (int count = int(std::size(list)); count > 1; --count) std::swap(list[count - 1], list[Range(0, count)]);
    }

private:
    uint64_t state_;
};

}
