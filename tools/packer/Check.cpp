/*
 * Runs checks over the sheets of a world and gathers what they find as texts, instead of stopping
 * at the first problem. Structure reads the cells of each line and fills keys_ on the way, then
 * follows references and compares texts; Everything adds the feature rules, whose Find and At need
 * those keys. Problems arrive in two ways: Expect appends one and goes on, while an exception ends
 * the current step and is taken up by Try. Since keys_ points at lines of the world, that world
 * must outlive the check and stay unchanged.
 */
#include "tools/packer/Check.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "world/packing/Periods.h"
#include "world/packing/Rows.h"

namespace packing {

using namespace orrery;
using kestrava::TableKind;

/// Whether anything reads the rows of a file with that name.
static bool IsClaimed(std::string_view sheet) {
    // Lists that have no TableKind; a new one must be named here, or its first line is reported.
    static constexpr std::string_view lists[] = {"arena-rewards", "arenas",           "bonuses",       "burning-times",
                                                 "draws",         "enhancing-events", "goods",         "messages",
                                                 "news",          "notices",          "recipes",       "references",
                                                 "rival-scores",  "rivals",           "update-notices"};
    return TableKind::Find(sheet) || std::ranges::count(lists, sheet) > 0;
}

Check::Check(const World& world, int64_t now) : world_(world), now_(now) {}

Problems Check::Structure() {
    // Without this a second run would find the keys of the first and report the rows of tables as
    // standing twice.
    problems_.clear();
    keys_.clear();
    for (const auto& [name, lines] : world_.Sheets()) {
        if (!lines.empty()) Expect(IsClaimed(name), lines.front(), "no row type and no list is called " + name);
        for (const Line& line : lines) Try([&, &sheet = name] { CheckCells(sheet, line); });
        if (TableKind::Find(name)) CheckColumns(name);
    }
    // Stands after the loop, because a reference may lead to a table that comes later, and keys_
    // has to hold all tables by then.
    for (const Line& reference : world_["references"])
        for (const std::string& column : Strings::Split(reference["columns"], ' '))
            for (const Line& line : world_[reference["table"]])
                Try([&] { CheckReference(line, column, reference["names"]); });
    for (const Line& text : world_["LocaleData"]) CheckText(text);
    return problems_;
}

Problems Check::Everything() {
    Structure();
    for (const std::span<const Rule> rules : {StageRules(), EconomyRules()})
        for (const Rule rule : rules) Try([&] { rule(*this); });
    return problems_;
}

void Check::Try(const std::function<void()>& step) {
    try {
        step();
    } catch (const std::exception& error) {
        // Several rules can fail on the same missing row with the same message, which is kept
        // once. Expect makes no such comparison.
        if (std::ranges::find(problems_, error.what()) == problems_.end()) problems_.push_back(error.what());
    }
}

void Check::CheckCells(const std::string& name, const Line& line) {
    const Rows rows(now_, [&](const std::string& media) {
        Expect(!world_.SourceOf(media).empty(), line, "no file for media:" + media);
        return media;
    });
    if (const TableKind* const kind = TableKind::Find(name)) {
        // emplace keeps the first row of a key, so Find returns that one and the second is only
        // reported. The key is stored before the cells are read, so a row with a bad cell can
        // still be referred to.
        Expect(keys_[name].emplace(line.Key(), &line).second, line,
               "key " + std::to_string(line.Key()) + " stands twice");
        rows.OfTable(line, *kind);
    } else {
        rows.OfList(line);
    }
}

void Check::CheckColumns(const std::string& table) {
    const TableKind& kind = *TableKind::Find(table);
    const Json blank = kind.shape().Write(kind.newRow().get());
    std::vector<std::string> needed;  // a number or flag that is left out would silently be 0
    for (const auto& [column, value] : std::span(blank.Members()).subspan(1))
        if (value.IsNumber() || value.IsBool()) needed.push_back(column);

    const std::vector<std::string>* seen = nullptr;
    for (const Line& line : world_[table]) {
        for (const std::string& column : needed)
            if (!line.Has(column)) Expect(false, line, column + " is empty");
        // Compares addresses, not contents: neighbouring lines that share one column list are
        // checked once, so an unknown column is reported at the first of them and not at every
        // line.
        if (std::exchange(seen, &line.Columns()) == &line.Columns()) continue;
        for (const std::string& column : line.Columns()) {
            const bool isKnown = blank.Has(column) || Line::IsRemark(column) || column == "code" || column == "trTR";
            Expect(isKnown, line, table + " has no column " + column);
        }
    }
}

/// "0..7 1000..1006"
static bool IsInRanges(int64_t number, const std::string& ranges) {
    return std::ranges::any_of(Strings::Split(ranges, ' '), [&](const std::string& range) {
        // Both ends count: for the ranges above, 7 and 1000 are in, 8 and 999 are not. Each range
        // needs its two dots, since both numbers are cut out around them.
        const size_t dots = range.find("..");
        return ParseNumber<int>(range.substr(0, dots)) <= number && number <= ParseNumber<int>(range.substr(dots + 2));
    });
}

// Keys that may stand without a row. ExtraResourceData takes anything up to 0, GroupData takes 0
// and 1, three more tables take only 0, and elsewhere the row must exist.
static bool MeansNone(const std::string& table, int64_t key) {
    static constexpr int materialGroup = 1;
    if (table == "ExtraResourceData") return key <= 0;
    if (table == "GroupData") return key == 0 || key == materialGroup;
    return key == 0 && (table == "LocaleData" || table == "ArtistData" || table == "ThemeData");
}

void Check::CheckReference(const Line& line, const std::string& column, const std::string& target) {
    const Json list = line.List(column);
    for (const Json& item : list.Items()) {
        const std::string text = item.IsText() ? item.AsText() : item.ToString();
        const std::optional<int64_t> key = TryParseNumber<int64_t>(text);
        if (target == "media") {
            if (!text.starts_with("media:")) line.Refuse(column, "media:NAME");
        } else if (!TableKind::Find(target)) {
            if (!key || !IsInRanges(*key, target)) line.Refuse(column, target);
        } else if (!key || !(Find(target, *key) || MeansNone(target, *key))) {
            Expect(false, line, column + ": no " + target + " " + text);
        }
    }
}

/// The digits of "{0}" and "{1:N0}".
static std::set<char> PlacesIn(const std::string& text) {
    std::set<char> places;
    // Only the first digit after a brace counts, and the set drops order and repeats: "{1} of {0},
    // {1}" gives 0 and 1. The cast is needed because std::isdigit is undefined for negative
    // values, which bytes of UTF-8 text are where char is signed.
    for (size_t at = text.find('{'); at != text.npos; at = text.find('{', at + 1))
        if (std::isdigit(uint8_t(text[at + 1]))) places.insert(text[at + 1]);
    return places;
}

void Check::CheckText(const Line& line) {
    if (!line.Has("enUS") && !line.Has("jaJP") && !line.Has("zhTW")) return;  // empty on purpose
    for (const std::string language : {"enUS", "jaJP", "zhTW"}) {
        if (!line.Has(language)) Expect(false, line, "no text in " + language);
        else
            Expect(PlacesIn(line[language]) == PlacesIn(line["enUS"]), line,
                   language + " has other {places} than enUS");
    }
}

const Line* Check::Find(const std::string& table, int64_t key) const {
    const auto rows = keys_.find(table);
    if (rows == keys_.end()) return nullptr;
    const auto found = rows->second.find(key);
    return found == rows->second.end() ? nullptr : found->second;
}

static std::string FileOf(const std::string& sheet) {
    return (TableKind::Find(sheet) ? "world/tables/" : "world/lists/") + sheet + ".csv:1: ";
}

// Throws in place of returning null, which ends the rule that asked, as Try catches it. A rule
// that should go on uses Find or ExpectRow.
const Line& Check::At(const std::string& table, int64_t key) const {
    if (const Line* const line = Find(table, key)) return *line;
    throw WorldError(FileOf(table) + "no row " + std::to_string(key));
}

std::vector<const Line*> Check::Where(const std::string& name, const std::string& column, int64_t value) const {
    // Compares text, so "07" does not match 7 and an empty cell does not match 0. The lines come
    // back in the order of the sheet, which StarPass and WeeklyLeague rely on.
    const std::string cell = std::to_string(value);
    std::vector<const Line*> found;
    for (const Line& line : world_[name])
        if (line[column] == cell) found.push_back(&line);
    return found;
}

int64_t Check::Time(const Line& line, const std::string& column) const {
    const std::optional<int64_t> moment = Periods::Moment(line[column], now_);
    return moment ? *moment : line.Integer(column);
}

void Check::Expect(bool holds, const Line& line, const std::string& problem) {
    if (!holds) problems_.push_back(line.Problem(problem));
}

void Check::Expect(bool holds, const std::string& sheet, const std::string& problem) {
    if (!holds) problems_.push_back(FileOf(sheet) + problem);
}

void Check::ExpectRow(const Line& from, const std::string& table, int64_t key) {
    Expect(Find(table, key), from, "no " + table + " " + std::to_string(key));
}

void Check::ExpectKeys(const std::string& table, int64_t first, int64_t last) {
    for (int64_t key = first; key <= last; ++key) Expect(Find(table, key), table, "no row " + std::to_string(key));
}

bool Check::IsGapless(std::vector<int64_t> numbers, int64_t first) {
    std::ranges::sort(numbers);
    // `first` moves on with each number: {3, 1, 2} from 1 holds, {1, 1, 2} fails at the second 1.
    // An empty list holds, so callers that need a count test it themselves.
    return std::ranges::all_of(numbers, [&](int64_t number) { return number == first++; });
}

std::vector<int64_t> Check::Column(const std::vector<const Line*>& lines, const std::string& column) {
    std::vector<int64_t> numbers;
    for (const Line* line : lines) numbers.push_back(line->Integer(column));
    return numbers;
}

}
