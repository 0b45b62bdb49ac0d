#pragma once

#include <fontconfig/fontconfig.h>
#include <pango/pango.h>
#include <span>
#include <string_view>

namespace orrery {

/// The game's own fonts, and the forms that they give to Chinese characters.
class Fonts {
public:
    /// See Typesetter::SetLanguage.
    static void SetLanguage(std::string_view tag);
    static unsigned Script();  // a number for each of these forms
    static const char* Language();
    static const char* Family();

    /// Reads the fonts when it is first asked for, from any thread.
    static PangoContext* Context();
    /// None but these. Where one of them is missing, the system may have it elsewhere, and any letters are better than
    /// none.
    static FcConfig* Find(std::span<const char* const> files);
};

}
