#pragma once

#include "world/packing/World.h"

#include <set>

namespace packing {

/// Finds what would go wrong in the game before anybody plays it: cells that are not what their columns want, missing
/// texts, pictures and sounds, references that lead nowhere (world/references.csv), and the rules of each feature.
class Check {
public:
    /// A rule reports what it finds to the check. A new one is a function and its name in the list of its source.
    using Rule = void (*)(Check& check);

    Check(const World& world, int64_t now);

    /// What holds for any world, however small.
    Problems Structure();
    /// That, and what the features of the game need of it.
    Problems Everything();

    // For rules.
    const Sheet& operator[](const std::string& name) const { return world_[name]; }
    const World& GetWorld() const { return world_; }
    int64_t Now() const { return now_; }
    const Line* Find(const std::string& table, int64_t key) const;
    const Line& At(const std::string& table, int64_t key) const;  // throws when there is none
    std::vector<const Line*> Where(const std::string& name, const std::string& column, int64_t value) const;
    int64_t Time(const Line& line, const std::string& column) const;  // 0 when it is empty

    void Expect(bool holds, const Line& line, const std::string& problem);
    void Expect(bool holds, const std::string& sheet, const std::string& problem);
    void ExpectRow(const Line& from, const std::string& table, int64_t key);
    void ExpectKeys(const std::string& table, int64_t first, int64_t last);
    /// `numbers`, in any order, are `first`, `first + 1`, … each once.
    static bool IsGapless(std::vector<int64_t> numbers, int64_t first = 0);
    static std::vector<int64_t> Column(const std::vector<const Line*>& lines, const std::string& column);

private:
    static std::span<const Rule> StageRules();
    static std::span<const Rule> EconomyRules();

    void Try(const std::function<void()>& step);
    void CheckCells(const std::string& name, const Line& line);
    void CheckColumns(const std::string& table);
    void CheckReference(const Line& line, const std::string& column, const std::string& target);
    void CheckText(const Line& line);

    const World& world_;
    int64_t now_;
    std::map<std::string, std::map<int64_t, const Line*>> keys_;
    Problems problems_;
};

}
