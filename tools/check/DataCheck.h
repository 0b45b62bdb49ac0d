#pragma once

#include "orrery/base/files/Folders.h"

#include <set>
#include <string>
#include <vector>

namespace kestrava {

/// Loads all that is packed with the game, and looks up all that layouts and sources name: layouts, skins, colours,
/// pictures, sounds and texts. Each problem is a line "file:line: problem". (The packer checks the world's tables.)
class DataCheck {
public:
    DataCheck();

    std::vector<std::string> Everything();

    void Layout(const std::string& path);
    /// No source includes what lies on a floor above its own.
    void Direction(const std::string& name, std::string_view text);
    /// Each variable that outlives a call says how long it lasts: see foundation/Lifetimes.h.
    void Lifetimes(const std::string& name, std::string_view text);
    void Source(const std::string& name, std::string_view text);
    const std::vector<std::string>& Problems() const { return problems_; }

    /// All that can be opened by themselves: not the parts of the kit, which need their parameters.
    static std::vector<std::string> AllLayouts();

private:
    void ReadTexts(const orrery::Path& file);
    void Skins();
    void Media();
    std::string Lacking(std::string_view before, const std::string& literal) const;

    std::set<int64_t> texts_;
    std::set<std::string> sounds_;
    std::vector<std::string> problems_;
};

}
