/*
 * Looks through the game's assets and sources for names that lead nowhere and for code that breaks
 * the house rules, and gathers each finding as a line in problems_. The constructor must first
 * collect the known text codes and sound names, since the later passes look things up there.
 * Everything runs the passes in turn; they share nothing else but problems_, which grows and is
 * not cleared between calls. Layout and Skins borrow global hooks for a while, so they must not
 * run beside other code that uses them.
 */
#include "tools/check/DataCheck.h"

#include "foundation/Prelude.h"
#include "orrery/base/data/Csv.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/canvas/Layout.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/draw/SkinSheets.h"
#include "orrery/draw/Svg.h"
#include "orrery/sound/Sound.h"

#include <ranges>
#include <regex>

namespace kestrava {

namespace {

constexpr std::string_view layoutFolders[] = {"System/", "Custom/", "Overlays/", "Scenes/", "Widgets/"};
constexpr std::string_view iconFamilies[] = {"ic-", "cur-", "em-"};

/// The house, from the ground to the roof: a source knows its own floor and those below it.
constexpr std::string_view floors[] = {"src/orrery/",    "src/foundation/", "world/schema/", "src/native/",
                                       "src/client/",    "src/data/",       "src/widgets/",  "src/app/view/",
                                       "src/app/frame/", "src/features/",   "src/wiring/"};

// Gives the index of the first matching floor, such as 8 for src/app/frame/. A file on no floor
// gets the number of floors, which callers must tell apart from a high floor.
size_t FloorOf(std::string_view file) {
    return size_t(std::ranges::find_if(floors, [&](auto floor) { return file.starts_with(floor); }) - floors);
}

/// "store" for what lies in src/features/store; empty outside the features, and for what they share.
std::string_view RoomOf(std::string_view file) {
    constexpr std::string_view features = "src/features/";
    if (!file.starts_with(features)) return "";
    // For src/features/store/Shop.h this cuts out "store". A file directly in src/features has no
    // further slash and gets its own name as the room.
    const std::string_view room = file.substr(features.size(), file.find('/', features.size()) - features.size());
    return room == "shared" ? "" : room;
}

/// Whether a feature keeps it to itself: it names parts of a layout. Flows are the doors between features.
bool IsView(const std::string& file) {
    constexpr std::string_view playScreen = "src/features/play/IngameView.h";  // the stage is its host
    return !RoomOf(file).empty() && !file.ends_with("Assist.h") && file != playScreen &&
           Files::TryRead(Folders::Project() / file).value_or("").find("Bound<") != std::string::npos;
}

/// What the game knows, and not a view that drives others.
bool IsControl(const std::string& name) {
    // The search starts at the last slash, so a folder called Control does not count. A .cpp is
    // judged by the header of the same name beside it.
    return name.starts_with("src/features/") && name.find("Control", name.rfind('/')) != name.npos &&
           !IsView(name.substr(0, name.rfind('.')) + ".h");
}

/// Whether the player sees it: a view, a popup, or a flow of them.
bool IsScreen(const std::string& file) {
    static const std::regex viewed("#include \"app/view/(View|SceneView|popups/\\w+)\\.h\"");
    return file.starts_with("src/features/") && std::regex_search(Files::Read(Folders::Project() / file), viewed);
}

std::string Relative(const Path& file) { return file.lexically_relative(Folders::Project()); }

bool StartsWithAny(std::string_view text, std::span<const std::string_view> starts) {
    // A bare beginning such as "ic-" does not count, as it names nothing yet.
    return std::ranges::any_of(starts, [&](auto start) { return text.starts_with(start) && text != start; });
}

/// Eight or nine plain digits. Other numbers that long are written with separators: 20'000'000.
bool IsTextCode(std::string_view before, std::string_view word) {
    // Digits after a point are the end of a fraction, as in 0.12345678, and no code.
    if (word.find_first_not_of("0123456789") != word.npos || before.ends_with('.')) return false;
    return word.size() == 8 || word.size() == 9;
}

std::string WithoutTemplateArguments(std::string_view line) {
    std::string plain;
    // The depth rises before the letter is kept and falls after, so both brackets vanish with what
    // they hold: "std::map<int, Ref<X>> a;" becomes "std::map a;". A '>' outside brackets, as in
    // an arrow, stays.
    for (int depth = 0; const char letter : line) {
        if (letter == '<') ++depth;
        if (depth == 0) plain += letter;
        if (letter == '>' && depth > 0) --depth;
    }
    return plain;
}

}

DataCheck::DataCheck() {
    ReadTexts(Folders::Assets() / "Data/locale_builtin.csv");
    for (const Path& file : Files::List(Folders::World() / "texts", "*.csv")) ReadTexts(file);
    for (const Path& file : Files::List(Folders::Assets(), "*.a.bytes", Files::Depth::Tree))
        sounds_.insert(file.filename());
}

void DataCheck::ReadTexts(const Path& file) {
    std::optional<size_t> column;
    for (const Csv::Row& row : Csv::Parse(Files::Read(file))) {
        // Stands before the header test so that the header row is not read as a text. Rows above
        // the first header are passed over, as are rows too short to have a code.
        if (column && *column < row.size()) texts_.insert(TryParseNumber<int64_t>(row[*column]).value_or(0));
        if (std::ranges::count(row, "enUS")) column = size_t(std::ranges::find(row, "code") - row.begin());
    }
}

std::vector<std::string> DataCheck::AllLayouts() {
    const Path folder = Folders::Assets() / "layouts";
    std::vector<std::string> paths;
    for (const Path& file : Files::List(folder, "*.xml", Files::Depth::Tree))
        if (Files::Read(file).find("<layout") != std::string::npos)
            paths.push_back(file.lexically_relative(folder).replace_extension());
    return paths;
}

void DataCheck::Layout(const std::string& path) {
    const auto gameLookUp = std::exchange(Text::lookUp, [this](int code) {
        if (!texts_.contains(code)) throw std::invalid_argument(Format("there is no text {0}", code));
        return std::string();
    });
    try {
        GameObject sleeping("Check");
        // The full name is needed, because Layout alone means this method here.
        orrery::Layout::Open(path, sleeping);
    } catch (const std::exception& error) {
        // A message that begins with an absolute path keeps it; others get the layouts folder in
        // front.
        problems_.push_back((error.what()[0] == '/' ? "" : "assets/layouts/") + std::string(error.what()));
    }
    Text::lookUp = gameLookUp;
}

void DataCheck::Skins() {
    const auto gameHook =
        std::exchange(Log::hook, [this](Log::Level, const std::string& line) { problems_.push_back(line); });
    const SkinSheets sheets;
    Log::hook = gameHook;
    for (const auto& [name, drawing] : sheets.Drawings()) try {
            // A drawing without a size of its own is tried at 96 by 48.
            Skin::Named(name).Render(drawing.size == Vec2() ? Vec2{96, 48} : drawing.size, 0.25f);
            // For "url(#glow)" the search steps over the five characters of "url(#" and reads
            // "glow" up to the bracket. The id is sought in the whole document made from the body,
            // not in the body alone. The first one missing throws, so a drawing reports one at a
            // time.
            for (size_t at = 0; (at = drawing.body.find("url(#", at)) != std::string::npos;) {
                at += 5;
                const std::string id = drawing.body.substr(at, drawing.body.find(')', at) - at);
                if (sheets.Document(drawing.body, {}).find("id=\"" + id + '"') == std::string::npos)
                    throw std::invalid_argument("there is no gradient, filter or clip '" + id + "'");
            }
        } catch (const std::exception& error) {
            problems_.push_back(drawing.place + ": " + error.what());
        }
}

void DataCheck::Media() {
    // The try stands inside the loop, so a broken file is reported and the next is still opened.
    // Drawings in a skins folder are passed over here.
    for (const Path& file : Files::List(Folders::Assets(), "*", Files::Depth::Tree)) try {
            const std::string name = file;
            if (name.ends_with(".a.bytes")) Sound::Stream(file)->At(0);
            else if (name.ends_with(".png") || name.ends_with(".jpg") || name.ends_with(".i.bytes"))
                Picture::Load(file);
            else if (name.ends_with(".svg") && file.parent_path().filename() != "skins") Svg::RenderFile(file, 32);
        } catch (const std::exception& error) {
            // These files have no lines to point at; the 1 keeps the same path:line: form as the
            // other problems.
            problems_.push_back(Relative(file) + ":1: " + error.what());
        }
}

// What kind of thing it names that is not there. Formats and beginnings of names are let through.
std::string DataCheck::Lacking(std::string_view before, const std::string& literal) const {
    if (literal.find('{') != literal.npos || literal.ends_with('-') || literal.ends_with('_')) return "";
    // The first kind that fails is the answer, and an empty string means nothing is lacking.
    // Layouts and icons are known by how they begin, wherever they stand, while other skins and
    // colours are known by the call just before the quote.
    if (StartsWithAny(literal, layoutFolders) && !Files::Exists(Folders::Assets() / "layouts" / (literal + ".xml")))
        return "layout";
    if ((before.ends_with("Skin::Named(") || StartsWithAny(literal, iconFamilies)) && !Skin::Find(literal))
        return "skin";
    if (literal.ends_with(".a.bytes") && literal != ".a.bytes" && !sounds_.contains(Path(literal).filename()))
        return "sound";
    if (before.ends_with("Palette::Named(")) try {
            Palette::Named(literal);
        } catch (const std::invalid_argument&) {
            return "colour";
        }
    return "";
}

void DataCheck::Direction(const std::string& name, std::string_view text) {
    constexpr std::string_view include = "#include \"";
    for (int number = 1; const std::string& line : Strings::Split(text, '\n')) {
        if (line.starts_with(include)) {
            const std::string header = line.substr(include.size(), line.rfind('"') - include.size());
            // Includes are written from src, except those of world, which already start at the
            // project: "app/view/View.h" becomes "src/app/view/View.h".
            const std::string file = header.starts_with("world/") ? header : "src/" + header;
            const size_t floor = FloorOf(file);
            // The second half lets through headers that lie on no floor, whose index would
            // otherwise seem the highest.
            if (floor > FloorOf(name) && floor < std::size(floors))
                problems_.push_back(Format("{0}:{1}: '{2}' lies on a floor above", name, number, header));
            else if (name.starts_with("src/features/") && RoomOf(file) != RoomOf(name) && IsView(file))
                problems_.push_back(Format("{0}:{1}: '{2}' is a view of another feature; see src/features/shared", name,
                                           number, header));
            else if (IsControl(name) && IsScreen(file))
                problems_.push_back(
                    Format("{0}:{1}: '{2}' shows something, and a controller only knows it", name, number, header));
        }
        ++number;
    }
}

void DataCheck::Lifetimes(const std::string& name, std::string_view text) {
    // The whole line must match. It either has static or inline, at any indent, or starts with a
    // word at the very margin, so plain indented locals and members pass. No bracket may stand
    // before the name, which keeps functions out. "static int count = 0;" is reported as count,
    // the fifth group; adding a group before it would shift that number.
    static const std::regex variable(
        "(\\s*(static inline|static|inline) |(?=\\w))"
        "(?!(Ext::)?(PerRun|PerProcess|Ref|static|inline|const|constexpr|class|struct|enum|using|extern|template|return)\\b)"
        "[\\w:]+[\\w: *]*[ *](\\w+)( = |[{;]).*");
    for (int number = 1; const std::string& line : Strings::Split(text, '\n')) {
        std::smatch found;
        // Makes "static PerRun<int> count;" into "static PerRun count;", which the pattern then
        // passes over.
        const std::string plain = WithoutTemplateArguments(line);
        if (std::regex_match(plain, found, variable))
            problems_.push_back(Format("{0}:{1}: is '{2}' PerRun or PerProcess?", name, number, found[5].str()));
        ++number;
    }
}

void DataCheck::Source(const std::string& name, std::string_view text) {
    int number = 0;
    for (const std::string& line : Strings::Split(text, '\n')) {
        ++number;
        // Goes from token to token until a comment begins. A string is stepped over whole, so
        // slashes inside quotes do not end the line and digits there are not taken for text codes.
        for (size_t at = 0, end = 0; at < line.size() && line.compare(at, 2, "//") != 0; at = end) {
            const std::string_view before = std::string_view(line).substr(0, at);
            if (line[at] == '"') {
                // With no closing quote on the line, the rest of the line is the literal and end
                // lies one past the line, which ends the loop.
                end = std::min(line.find('"', at + 1), line.size()) + 1;
                const std::string literal = line.substr(at + 1, end - at - 2), kind = Lacking(before, literal);
                if (!kind.empty())
                    problems_.push_back(Format("{0}:{1}: there is no {2} '{3}'", name, number, kind, literal));
                continue;
            }
            // The cast keeps isalnum defined for bytes above 127, as in UTF-8 text.
            for (end = at; end < line.size() && (std::isalnum(uint8_t(line[end])) || line[end] == '_');) ++end;
            const std::string word = line.substr(at, end - at);
            if (IsTextCode(before, word) && !texts_.contains(ParseNumber<int64_t>(word)))
                problems_.push_back(Format("{0}:{1}: there is no text {2}", name, number, word));
            // A character that starts no word leaves end at the same place; without this step the
            // loop would never move on.
            end = std::max(end, at + 1);
        }
    }
}

std::vector<std::string> DataCheck::Everything() {
    Skins();
    Media();
    for (const std::string& path : AllLayouts()) Layout(path);
    // The engine, the foundation and world/schema are not searched for names, though Direction
    // below does go through them.
    for (const char* folder :
         {"src/app", "src/client", "src/data", "src/features", "src/native", "src/widgets", "src/wiring"})
        for (const Path& file : Files::List(Folders::Project() / folder, "*", Files::Depth::Tree))
            Source(Relative(file), Files::Read(file));
    for (const std::string_view floor : floors)
        for (const Path& file : Files::List(Folders::Project() / floor, "*", Files::Depth::Tree))
            Direction(Relative(file), Files::Read(file));
    for (const std::string_view floor : floors | std::views::drop(1))  // the engine knows nothing of the game's runs
        for (const Path& file : Files::List(Folders::Project() / floor, "*", Files::Depth::Tree))
            Lifetimes(Relative(file), Files::Read(file));
    return problems_;
}

}
