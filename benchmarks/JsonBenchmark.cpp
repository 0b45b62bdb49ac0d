/*
 * Builds a table of 5,000 rows from a default row, writes it as text, and measures how fast that
 * text is turned into typed rows, parsed into one value, and written again.
 */
#include "benchmarks/support/Measure.h"
#include "orrery/base/text/Format.h"
#include "world/schema/MusicRows.h"

using namespace orrery;
using kestrava::MusicData;

/// How fast the text of a table becomes its rows.
int main() {
    Json table;
    for (int code = 0; code < 5000; ++code) {
        Json row = ToJson(MusicData());
        for (auto& [key, value] : row.Members()) {
            if (value.IsText()) value = Format("http://127.0.0.1/media/{0}/{1}.bytes", key, code);
            else if (value.IsNumber()) value = code;
        }
        table.Add(std::move(row));
    }
    const std::string text = table.ToString();
    const auto report = [&](const char* what, const char* aim, const Delegate<void()>& work) {
        // Bytes / 1000 / milliseconds is megabytes a second: 2,000,000 bytes in 40 ms give 50.
        Report(what, double(text.size()) / 1000 / Measure(9, work).milliseconds, "MB/s", aim);
    };

    report("a table becomes rows", "50 or more", [&] {
        std::vector<Ptr<MusicData>> rows;
        Json::ParseItems(text, [&](const Json& row) { FromJson(row, rows.emplace_back(), Reading::Strict); });
        // Checks that the last row has arrived, so that a parse cut short does not pass as a fast
        // one.
        if (rows.back()->code != 4999) std::exit(EXIT_FAILURE);
    });
    report("it becomes one value", "", [&] { Json::Parse(text); });
    report("that is written", "", [&] { table.ToString(); });
}
