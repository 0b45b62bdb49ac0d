#include "orrery/draw/text/Fonts.h"

#include "orrery/base/Log.h"

#include <algorithm>
#include <pango/pangocairo.h>
#include <pango/pangofc-fontmap.h>

namespace orrery {

namespace {

constexpr const char* fontFiles[] = {
    "/usr/share/fonts/opentype/sora/Sora-SemiBold.otf",
    "/usr/share/fonts/opentype/sora/Sora-ExtraBold.otf",
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc",
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc",
};

constexpr struct {
    const char* language;
    const char* family;
} scripts[] = {
    {"ja", "Noto Sans CJK JP"},
    {"zh-TW", "Noto Sans CJK TC"},
    {"zh-CN", "Noto Sans CJK SC"},
    {"ko", "Noto Sans CJK KR"},
};
unsigned script = 0;

/// Without hinting: a text has the same measures at every scale.
PangoContext* MakeContext() {
    FcConfig* const config = Fonts::Find(fontFiles);
    PangoFontMap* const fonts = pango_cairo_font_map_new();
    pango_fc_font_map_set_config(PANGO_FC_FONT_MAP(fonts), config);
    PangoContext* const context = pango_font_map_create_context(fonts);

    cairo_font_options_t* const options = cairo_font_options_create();
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    pango_cairo_context_set_font_options(context, options);
    cairo_font_options_destroy(options);
    pango_context_set_round_glyph_positions(context, false);
    return context;
}

}

void Fonts::SetLanguage(std::string_view tag) {
    const auto found = std::ranges::find(scripts, tag, [](const auto& one) { return one.language; });
    script = found == std::end(scripts) ? 0 : unsigned(found - scripts);
}

unsigned Fonts::Script() { return script; }
const char* Fonts::Language() { return scripts[script].language; }
const char* Fonts::Family() { return scripts[script].family; }

FcConfig* Fonts::Find(std::span<const char* const> files) {
    FcConfig* const ours = FcConfigCreate();
    for (const char* file : files)
        if (!FcConfigAppFontAddFile(ours, reinterpret_cast<const FcChar8*>(file))) {
            Log::Warning(std::string("the system's fonts take the place of ") + file +
                         ", which is missing: install fonts-sora and fonts-noto-cjk");
            FcConfigDestroy(ours);
            return FcInitLoadConfigAndFonts();
        }
    return ours;
}

PangoContext* Fonts::Context() {
    static PangoContext* const context = MakeContext();
    return context;
}

}
