#pragma once

#include "server/base/Context.h"

namespace serving {

/// One of the rows, each as likely as its weight. `what` names them when none has any.
template <class Row, class Weigh>
const Row& Pick(const std::vector<Row>& rows, Random& random, const std::string& what, Weigh weigh) {
    const Row* picked = nullptr;
    double total = 0;
    for (const Row& row : rows) {  // each row takes the place by its share of the weight so far
        const double weight = weigh(row);
        if (weight > 0 && random.Value() * (total += weight) < weight) picked = &row;
    }
    if (!picked) throw packing::WorldError("wanted to draw " + what + ", but no row has a weight");
    return *picked;
}

}
