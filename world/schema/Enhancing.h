#pragma once

#include "world/schema/CardRows.h"

#include <cmath>

// The arithmetic of enhancing a card. What the player is shown and what the server charges must agree to the point.

namespace kestrava::Enhancing {

inline constexpr int levelsOfAGrade = 5, gradeR = 4, levelsOfGradeR = 100;

/// The key of `CardBalanceData`.
constexpr int BalanceCode(int grade, int level) { return grade * levelsOfAGrade + level - 1; }

/// The same from C 1 to R 100, and -1 for any other pair: the row and the column in `CardIntensifyData`.
constexpr int16_t CodeOf(int grade, int level) {
    const int levels = grade == gradeR ? levelsOfGradeR : levelsOfAGrade;
    return grade >= 0 && grade <= gradeR && level >= 1 && level <= levels ? int16_t(BalanceCode(grade, level)) : -1;
}

/// What one material does for one card.
struct Cell {
    double Rate = 0;  // the chance of a level, in percent
    int Price = 0;    // rhythm points
};

inline std::optional<Cell> CellOf(const CardIntensifyData& row, int material) {
    constexpr int firstR = BalanceCode(gradeR, 1);
    if (material < 0 || material >= firstR + levelsOfGradeR) return {};
    if (material >= firstR) return Cell{row.R[material - firstR], row.RPrice[material - firstR]};
    const int grade = material / levelsOfAGrade, level = material % levelsOfAGrade;
    return Cell{(*std::array{&row.C, &row.B, &row.A, &row.S}[grade])[level],
                (*std::array{&row.CPrice, &row.BPrice, &row.APrice, &row.SPrice}[grade])[level]};
}

/// `priceRate` is the event's discount in percent; 1 stands for none.
inline int Discounted(int price, double priceRate) {
    const double off = priceRate == 1 ? 0 : priceRate * 0.01;
    return int(price - off * price);
}

/// In percent, cut after two decimals. At an event's rate of 150 a material counts as one and a half tries.
inline double Chance(double rate, double probabilityRate) {
    const double tries = probabilityRate > 1 ? probabilityRate * 0.01 : probabilityRate;
    const double failure = std::pow(1 - std::clamp(rate, 0.0, 100.0) / 100, std::max(tries, 0.0));
    return float(int((1 - failure) * 10'000)) / 100;
}

}
