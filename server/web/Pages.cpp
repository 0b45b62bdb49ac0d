#include "server/web/Pages.h"

#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

namespace serving {

using namespace orrery;

namespace {

std::string LanguageOfPage(std::string_view name, const HttpRequest& request) {
    const size_t suffix = name.find('_');
    const std::string wanted =
        suffix == name.npos ? request.Header("accept-language") : std::string(name.substr(suffix + 1));
    return wanted.starts_with("ja") ? "ja" : wanted.starts_with("zh") ? "zh-TW" : "en";
}

/// A file has an <article> for each language.
std::string ArticleIn(std::string_view file, const std::string& language) {
    constexpr std::string_view end = "</article>";
    const size_t start = file.find("<article lang=\"" + language + "\">");
    return start == file.npos ? "" : std::string(file.substr(start, file.find(end, start) + end.size() - start));
}

/// "{premium card 2}" becomes the chance of the second row of that draw, so that a page tells what is really drawn.
std::string WithOdds(std::string article, const packing::Sheet& draws) {
    std::map<std::string, double> totals;
    for (const packing::Line& row : draws) totals[row["draw"]] += row.Number("weight");
    std::map<std::string, int> rowsMet;
    for (const packing::Line& row : draws) {
        const std::string& draw = row["draw"];
        article = Strings::Replace(article, "{" + draw + " " + std::to_string(++rowsMet[draw]) + "}",
                                   Format("{0:F1}%", 100 * row.Number("weight") / totals[draw]));
    }
    return article;
}

}

HttpResponse WebPage(const packing::World& world, const std::string& name, const HttpRequest& request) {
    const Path folder = world.Folder() / "pages";
    const std::string page = name.substr(0, name.find('_'));
    const bool isPlainName = std::ranges::all_of(page, [](char letter) { return letter >= 'a' && letter <= 'z'; });
    const auto file = isPlainName ? Files::TryRead(folder / (page + ".html")) : std::nullopt;
    const std::string article = ArticleIn(file.value_or(""), LanguageOfPage(name, request));
    if (article.empty()) return {404};
    return {.body =
                Strings::Replace(Files::Read(folder / "frame.html"), "<article/>", WithOdds(article, world["draws"])),
            .type = "text/html; charset=utf-8"};
}

void CutPart(std::string& page, const std::string& id) {
    constexpr std::string_view end = "</section>";
    const size_t start = page.find("<section id=\"" + id + "\">");
    if (start != page.npos) page.erase(start, page.find(end, start) + end.size() - start);
}

}
