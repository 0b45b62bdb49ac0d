#pragma once

#include "world/packing/Sheet.h"

#include <map>

namespace packing {

/// The world as its authors wrote it: tables, texts, the server's own lists, and the recipes of its pictures.
class World {
public:
    /// Reads `world` and `assets/Data` below that folder. Throws a WorldError when a file cannot be read at all.
    explicit World(const Path& project = orrery::Folders::Project());

    const Path& Project() const { return project_; }
    Path Folder() const { return project_ / "world"; }

    /// A table, "MusicData", or a list, "news". Empty when no file has rows for it.
    const Sheet& operator[](const std::string& name) const;
    const std::map<std::string, Sheet>& Sheets() const { return sheets_; }

    /// By the name that tables use: "generated/face/…".
    const std::map<std::string, Line>& Recipes() const { return recipes_; }
    /// The file that `media:NAME` is made from. Empty when there is none.
    Path SourceOf(const std::string& name) const;

    /// Hands over the NAME of each `media:NAME` in `text`, and returns the text with the answers in their places.
    static std::string ReplaceMedia(std::string_view text, const std::function<std::string(const std::string&)>& with);

private:
    Path project_;
    std::map<std::string, Sheet> sheets_;
    std::map<std::string, Line> recipes_;
};

}
