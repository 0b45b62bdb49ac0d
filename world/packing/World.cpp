/*
 * Collects the CSV files of a project into sheets by name, and finds the files behind media names.
 * SourcesIn() decides which file feeds which sheet; the constructor reads them side by side and
 * joins them in that order, so several files can make up one sheet, as the texts do with
 * LocaleData. ReplaceMedia() uses none of this state and serves both to find names in a text and
 * to replace them.
 */
#include "world/packing/World.h"

#include "orrery/base/files/Files.h"
#include "world/packing/Parallel.h"

namespace packing {

using namespace orrery;

namespace {

struct Source {
    std::string sheet;
    Path file;
    size_t skipped = 0;
    Sheet lines;
};

std::vector<Source> SourcesIn(const Path& project) {
    // The rows that the game needs before any download stand only in its own files, below two rows of remarks.
    static constexpr std::pair<const char*, const char*> builtIn[] = {{"GameConfigData", "game_config_builtin.csv"},
                                                                      {"LanguageData", "language_builtin.csv"},
                                                                      {"LocaleData", "locale_builtin.csv"}};
    std::vector<Source> sources;
    for (const auto& [sheet, name] : builtIn)
        if (const Path file = project / "assets/Data" / name; Files::Exists(file)) sources.push_back({sheet, file, 2});
    // A file of texts adds to LocaleData whatever its name, except popups.csv.
    for (const Path& file : Files::List(project / "world/texts", "*.csv"))
        sources.push_back({file.stem() == "popups" ? "LocalePopupData" : "LocaleData", file});
    for (const char* folder : {"world", "world/tables", "world/lists"})
        for (const Path& file : Files::List(project / folder, "*.csv")) sources.push_back({file.stem(), file});
    for (const Path& file : Files::List(project / "world/art/recipes", "*.csv")) sources.push_back({"recipes", file});
    return sources;
}

}

World::World(const Path& project) : project_(project) {
    if (!Files::FolderExists(Folder()))
        throw WorldError("wanted the world in " + Folder().string() + ", found nothing");
    std::vector<Source> sources = SourcesIn(project);
    const Problems problems = OnAllCores(sources.size(), [&](size_t i) {
        Source& source = sources[i];
        source.lines = Line::ReadAll(source.file, source.file.lexically_relative(project), source.skipped);
    });
    // One file that fails stops the whole world, and just the first problem is told.
    if (!problems.empty()) throw WorldError(problems.front());

    for (Source& source : sources) std::ranges::move(source.lines, std::back_inserter(sheets_[source.sheet]));
    // Needs the sheets complete. A recipe whose name is already taken is passed over.
    for (const Line& recipe : (*this)["recipes"]) recipes_.emplace("generated/" + recipe["name"], recipe);
}

const Sheet& World::operator[](const std::string& name) const {
    static const Sheet none;
    const auto found = sheets_.find(name);
    return found == sheets_.end() ? none : found->second;
}

Path World::SourceOf(const std::string& name) const {
    const auto recipe = recipes_.find(name);
    // A recipe's name is no file itself; the picture it starts from lies in `art`.
    const std::string inside = recipe == recipes_.end() ? name : "art/" + recipe->second["source"];
    // Names that could lead out of `world` count as having no file.
    if (inside.starts_with('/') || inside.find("..") != inside.npos) return {};
    Path file = project_.native() + "/world/" + inside;
    return Files::Exists(file) ? file : Path();
}

std::string World::ReplaceMedia(std::string_view text, const std::function<std::string(const std::string&)>& with) {
    static constexpr std::string_view mark = "media:";
    std::string result;
    for (size_t at; (at = text.find(mark)) != text.npos;) {
        // A name ends at the next quote or at the end of the text, which fits both a bare cell and
        // JSON: in ["media:a.png",1] it is a.png.
        const size_t start = at + mark.size(), end = std::min(text.find('"', start), text.size());
        result += text.substr(0, at);
        const bool standsAlone = at == 0 || text[at - 1] == '"';  // "social media: …" is no address
        result += standsAlone ? with(std::string(text.substr(start, end - start))) : text.substr(at, end - at);
        // What remains starts with that quote or is empty, so `at == 0` can hold only at the very
        // start of the text.
        text.remove_prefix(end);
    }
    return result += text;
}

}
