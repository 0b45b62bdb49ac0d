#pragma once

#include "orrery/draw/Typesetter.h"
#include "orrery/draw/text/Fonts.h"
#include "orrery/draw/text/LineEnds.h"
#include "orrery/draw/text/Markup.h"

#include <cairo.h>

namespace orrery {

/// A text in lines, at the size that fits its room.
struct TextBlock::Setting {
    using At = LineEnds::At;

    static constexpr float shrinkStep = 0.5f;
    static bool IsNumber(std::string_view text);

    Setting(const std::string& text, const TextStyle& style, const TextRoom& room);
    ~Setting() { g_object_unref(layout); }
    Setting(const Setting&) = delete;

    static std::shared_ptr<Setting> Of(const std::string& text, const TextStyle& style, const TextRoom& room);
    static Setting& OfSign(char sign, const TextStyle& style);

    void Lay(float shrunkTo);
    void LeaveOutUnseen(const TextRoom& room);
    void Shrink(const TextRoom& room);
    void ChooseFont();
    void ApplySpans();
    bool Fits(const TextRoom& room) const;
    void Cut(const TextRoom& room);
    void KeepWordsWhole(float room);
    void EndLinesAtPauses(float room);
    void EvenLines();
    void Measure();
    Vec2 StartOf(int index) const;  // of that line's baseline
    void Trace(cairo_t* cairo, bool fills) const;
    Picture Render(float scale, Vec2& corner) const;
    const Piece& Print(float scale);

    PangoLayout* const layout = pango_layout_new(Fonts::Context());
    Markup markup;
    TextStyle style;
    float fontSize = 0, line = 0, width = 0;
    int lines = 0;
    At ends = At::Anywhere;
    bool colored = false, cut = false;
    Piece piece;
    unsigned edition = 0;
};

}
