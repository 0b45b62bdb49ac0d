#include "orrery/draw/text/TextSetting.h"

#include "orrery/base/text/Utf.h"
#include "orrery/draw/SharedAtlas.h"

#include <map>
#include <pango/pangocairo.h>

namespace orrery {

namespace {

float SmallestSize(float size) { return std::min(size, std::max(11.f, size * 0.78f)); }
int ToPango(float length) { return int(std::lround(length * PANGO_SCALE)); }
float FromPango(int length) { return float(length) / PANGO_SCALE; }

}

bool TextBlock::Setting::IsNumber(std::string_view text) {
    return text.find_first_not_of("0123456789,.:/%+- ") == text.npos && text.find_first_of("0123456789") != text.npos;
}

TextBlock::Setting::Setting(const std::string& text, const TextStyle& wanted, const TextRoom& room) : style(wanted) {
    const std::string valid = Utf::IsValid(text) ? text : Utf::From32(Utf::To32(text));
    markup = style.rich ? Markup::Parse(valid) : Markup{valid};
    colored = std::ranges::count(markup.spans, Markup::Kind::Color, &Markup::Span::kind);
    LeaveOutUnseen(room);
    pango_layout_set_text(layout, markup.letters.data(), int(markup.letters.size()));
    if (room.wraps) pango_layout_set_width(layout, ToPango(std::max(room.width, 1.f) + 0.1f));

    ends = room.wraps && LineEnds::IsJapanese(markup.letters) ? At::Phrases : At::Anywhere;
    Lay(style.size);
    while (!Fits(room) && ends != At::Anywhere) {
        ends = At(int(ends) + 1);
        Lay(style.size);
        if (ends == At::Words && width > room.width + 0.5f) Shrink(room);  // sooner than to break that word
    }
    Shrink(room);
    if (!Fits(room)) Cut(room);
    else if (room.wraps && lines > 1) {
        const bool isShort = lines <= 3, isCentred = style.align == Align::Center || style.align == Align::Auto;
        if (!LineEnds::IsEastAsian(markup.letters)) {
            if (style.even || (isShort && isCentred)) EvenLines();
        } else {
            KeepWordsWhole(room.width);
            if (isShort) EndLinesAtPauses(room.width);
        }
    }
    if (style.align == Align::Auto) style.align = lines > 3 ? Align::Left : Align::Center;
}

/// Pango takes seconds for a very long text: what surely lies beyond its room is not even tried.
void TextBlock::Setting::LeaveOutUnseen(const TextRoom& room) {
    constexpr float narrowest = 0.15f;  // of a letter's size
    const float smallest = SmallestSize(style.size);
    const float most = (room.height / smallest + 2) * (room.width / (smallest * narrowest) + 2);
    if (float(markup.letters.size()) > most) markup.letters = Utf::Left16(markup.letters, size_t(most));
}

void TextBlock::Setting::Lay(float shrunkTo) {
    fontSize = shrunkTo;
    float largest = style.size;
    for (const Markup::Span& span : markup.spans) largest = std::max(largest, span.size);
    line = (style.line > 0 ? style.line : largest * 1.5f) * fontSize / style.size;
    ChooseFont();
    ApplySpans();
    Measure();
}

void TextBlock::Setting::Shrink(const TextRoom& room) {
    while (!Fits(room) && fontSize - shrinkStep >= SmallestSize(style.size)) Lay(fontSize - shrinkStep);
}

void TextBlock::Setting::ChooseFont() {
    // Debian's Sora files carry wrong weights, so each is asked for as a family of its own.
    const bool shows = style.face >= Face::Semi && !LineEnds::IsEastAsian(markup.letters);
    const std::string showing = !shows ? "" : style.face == Face::Semi ? "Sora SemiBold," : "Sora ExtraBold,";
    PangoFontDescription* const font = pango_font_description_new();
    pango_font_description_set_family(font, (showing + Fonts::Family()).c_str());
    if (!shows && style.face != Face::Read) pango_font_description_set_weight(font, PANGO_WEIGHT_BOLD);
    pango_font_description_set_absolute_size(font, ToPango(fontSize));
    pango_layout_set_font_description(layout, font);
    pango_font_description_free(font);
}

void TextBlock::Setting::ApplySpans() {
    PangoAttrList* const list = pango_attr_list_new();
    pango_attr_list_insert(list, pango_attr_language_new(pango_language_from_string(Fonts::Language())));
    pango_attr_list_insert(list, pango_attr_insert_hyphens_new(false));
    // The fonts are East Asian: in any other text, dots stand on the line and quotation marks are narrow.
    if (IsNumber(markup.letters)) pango_attr_list_insert(list, pango_attr_font_features_new("tnum"));
    else if (!LineEnds::IsEastAsian(markup.letters))
        pango_attr_list_insert(list, pango_attr_font_features_new(style.counts ? "pwid, tnum" : "pwid"));
    if (style.spacing != 0) pango_attr_list_insert(list, pango_attr_letter_spacing_new(ToPango(style.spacing)));
    for (const Markup::Span& span : markup.spans) {
        PangoAttribute* attribute = nullptr;
        switch (span.kind) {
        case Markup::Kind::Bold: attribute = pango_attr_weight_new(PANGO_WEIGHT_BOLD); break;
        case Markup::Kind::Italic: attribute = pango_attr_style_new(PANGO_STYLE_ITALIC); break;
        case Markup::Kind::Size:
            attribute = pango_attr_size_new_absolute(ToPango(span.size * fontSize / style.size));
            break;
        case Markup::Kind::Color: attribute = pango_attr_foreground_new(0, 0, 0); break;  // only parts the runs
        }
        attribute->start_index = guint(span.from);
        attribute->end_index = guint(span.to);
        pango_attr_list_insert(list, attribute);
    }
    LineEnds::Allow(list, markup.letters, ends);
    pango_layout_set_attributes(layout, list);
    pango_attr_list_unref(list);
    // Whatever is longer than a line may be broken only once lines may end anywhere.
    pango_layout_set_wrap(layout, ends == At::Anywhere ? PANGO_WRAP_WORD_CHAR : PANGO_WRAP_WORD);
}

bool TextBlock::Setting::Fits(const TextRoom& room) const {
    return width <= room.width + 0.5f && (lines == 1 || float(lines) * line <= room.height + 2);
}

/// It ends in an ellipsis, after as many letters as there is room for. Pango's own has dots of the wrong height.
void TextBlock::Setting::Cut(const TextRoom& room) {
    cut = true;
    const Markup whole = markup;
    const auto keep = [&](size_t units) {
        const size_t end = Utf::Left16(whole.letters, units).find_last_not_of(" \n") + 1;
        markup = whole;
        markup.letters.replace(end, std::string::npos, "…");
        for (Markup::Span& span : markup.spans)  // the ellipsis looks like the letter before it
            for (size_t* const edge : {&span.from, &span.to})
                if (*edge >= end) *edge = markup.letters.size();
        pango_layout_set_text(layout, markup.letters.data(), int(markup.letters.size()));
        ApplySpans();
        Measure();
    };
    size_t kept = 0, tooMany = Utf::Length16(whole.letters);
    while (tooMany > kept + 1) {
        const size_t middle = (kept + tooMany) / 2;
        keep(middle);
        (Fits(room) ? kept : tooMany) = middle;
    }
    keep(kept);
}

/// No line ends within a word, where that takes no more lines.
void TextBlock::Setting::KeepWordsWhole(float room) {
    if (ends != At::Anywhere) return;
    const int allowed = lines;
    ends = At::Words;
    ApplySpans();
    Measure();
    if (lines <= allowed && width <= room + 0.5f) return;
    ends = At::Anywhere;
    ApplySpans();
    Measure();
}

/// Where it takes no more lines, each ends with a sentence, or else with a clause, or else before a quotation too.
void TextBlock::Setting::EndLinesAtPauses(float room) {
    constexpr std::u32string_view sentences = U"。！？", clauses = U"。！？，、；：", quotations = U"「『（";
    const int allowed = lines;
    for (const LineEnds::Pauses& pauses : {LineEnds::Pauses{sentences, {}}, {clauses, {}}, {clauses, quotations}}) {
        ApplySpans();
        PangoAttrList* const list = pango_attr_list_copy(pango_layout_get_attributes(layout));
        LineEnds::Allow(list, markup.letters, pauses);
        pango_layout_set_attributes(layout, list);
        pango_attr_list_unref(list);
        pango_layout_set_wrap(layout, PANGO_WRAP_WORD);
        Measure();
        if (lines <= allowed && width <= room + 0.5f) return;
    }
    ApplySpans();
    Measure();
}

/// All are about as long as each other, so that no single word is left for the last.
void TextBlock::Setting::EvenLines() {
    const int allowed = lines;
    const float longest = width;
    float tooNarrow = longest / float(lines), enough = longest + 0.1f;
    pango_layout_set_wrap(layout, PANGO_WRAP_WORD);
    while (enough - tooNarrow > 2) {
        const float middle = (tooNarrow + enough) / 2;
        pango_layout_set_width(layout, ToPango(middle));
        (pango_layout_get_line_count(layout) > allowed ? tooNarrow : enough) = middle;
    }
    pango_layout_set_width(layout, ToPango(enough));
    Measure();
    if (lines == allowed && width <= longest + 0.5f) return;

    pango_layout_set_wrap(layout, PANGO_WRAP_WORD_CHAR);  // a word is longer than a line
    pango_layout_set_width(layout, ToPango(longest + 0.1f));
    Measure();
}

void TextBlock::Setting::Measure() {
    PangoRectangle logical;
    pango_layout_get_extents(layout, nullptr, &logical);
    width = FromPango(logical.width);
    lines = pango_layout_get_line_count(layout);
}

Vec2 TextBlock::Setting::StartOf(int index) const {
    PangoRectangle logical;
    pango_layout_line_get_extents(pango_layout_get_line_readonly(layout, index), nullptr, &logical);
    const float spare = width - FromPango(logical.width);
    return {style.align == Align::Left ? 0 : style.align == Align::Right ? spare : spare / 2, float(index) * line};
}

// As outlines: Cairo would put glyphs on whole pixels, which spaces small text unevenly.
void TextBlock::Setting::Trace(cairo_t* cairo, bool fills) const {
    for (int index = 0; index < lines; ++index) {
        Vec2 pen = StartOf(index);
        for (const GSList* next = pango_layout_get_line_readonly(layout, index)->runs; next; next = next->next) {
            const auto& run = *static_cast<const PangoLayoutRun*>(next->data);
            cairo_move_to(cairo, pen.x, pen.y);
            pango_cairo_glyph_string_path(cairo, run.item->analysis.font, run.glyphs);
            pen.x += FromPango(pango_glyph_string_get_width(run.glyphs));
            if (!fills) continue;

            Color color = colored ? style.color : Color();
            const auto at = size_t(run.item->offset);
            for (const Markup::Span& span : markup.spans)
                if (span.kind == Markup::Kind::Color && at >= span.from && at < span.to) color = span.color;
            cairo_set_source_rgba(cairo, color.r, color.g, color.b, color.a);
            cairo_fill(cairo);
        }
    }
}

Picture TextBlock::Setting::Render(float scale, Vec2& corner) const {
    Vec2 min{1e6, 1e6}, max{-1e6, -1e6};
    for (int index = 0; index < lines; ++index) {
        PangoRectangle ink;
        pango_layout_line_get_extents(pango_layout_get_line_readonly(layout, index), &ink, nullptr);
        const Vec2 from = StartOf(index) + Vec2{FromPango(ink.x), FromPango(ink.y)};
        min = {std::min(min.x, from.x), std::min(min.y, from.y)};
        max = {std::max(max.x, from.x + FromPango(ink.width)), std::max(max.y, from.y + FromPango(ink.height))};
    }
    const float rim = style.outline * scale + 1;
    corner = {std::floor(min.x * scale - rim), std::floor(min.y * scale - rim)};
    const auto side = [&](int axis) {
        return int(std::min<float>(std::ceil(max[axis] * scale + rim) - corner[axis], Picture::largestSide));
    };
    Picture picture(side(0), side(1));

    cairo_surface_t* const surface = cairo_image_surface_create_for_data(
        picture.Bytes(), CAIRO_FORMAT_ARGB32, picture.Width(), picture.Height(), picture.Width() * 4);
    cairo_t* const cairo = cairo_create(surface);
    cairo_translate(cairo, -corner.x, -corner.y);
    cairo_scale(cairo, scale, scale);
    if (style.outline > 0) {
        const Color ink = Palette::Find("ink").value_or(Color{0, 0, 0});
        Trace(cairo, false);
        cairo_set_source_rgba(cairo, ink.r, ink.g, ink.b, 0.85);
        cairo_set_line_width(cairo, style.outline * 2);
        cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
        cairo_stroke(cairo);
    }
    Trace(cairo, true);
    cairo_destroy(cairo);
    cairo_surface_destroy(surface);
    if (colored || style.outline > 0) picture.SwapRedAndBlue();
    return picture;
}

const TextBlock::Piece& TextBlock::Setting::Print(float scale) {
    if (std::exchange(edition, SharedAtlas::Edition()) != SharedAtlas::Edition())
        piece.sprite = SharedAtlas::Get().Add(Render(scale, piece.corner));
    return piece;
}

std::shared_ptr<TextBlock::Setting> TextBlock::Setting::Of(const std::string& text, const TextStyle& style,
                                                           const TextRoom& room) {
    constexpr size_t kept = 2000;
    static auto& known = *new std::unordered_map<std::string, std::shared_ptr<Setting>>;
    if (known.size() > kept) std::erase_if(known, [](const auto& one) { return one.second.use_count() == 1; });

    const Color color = text.find("<color") == text.npos ? Color() : style.color;
    const float facts[] = {float(Fonts::Script()),
                           float(style.face),
                           style.size,
                           style.line,
                           style.spacing,
                           style.outline,
                           float(style.align),
                           float(style.rich),
                           float(style.even),
                           float(style.counts),
                           color.r,
                           color.g,
                           color.b,
                           style.detail,
                           room.width,
                           room.height,
                           float(room.wraps)};
    static std::string key;  // keeps its room: a known text allocates nothing
    key.assign(reinterpret_cast<const char*>(facts), sizeof facts).append(text);
    std::shared_ptr<Setting>& setting = known[key];
    if (!setting) setting = std::make_shared<Setting>(text, style, room);
    return setting;
}

TextBlock::Setting& TextBlock::Setting::OfSign(char sign, const TextStyle& style) {
    static auto& signs = *new std::map<std::tuple<char, Face, float, float, float>, std::unique_ptr<Setting>>;
    std::unique_ptr<Setting>& setting = signs[{sign, style.face, style.size, style.outline, style.detail}];
    if (!setting) {
        const TextStyle plain{.face = style.face, .size = style.size, .outline = style.outline};
        setting = std::make_unique<Setting>(std::string(1, sign), plain, TextRoom());
    }
    return *setting;
}

}
