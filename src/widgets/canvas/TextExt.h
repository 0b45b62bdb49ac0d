#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {

/// Not used by this game. A line that, with `showLimit`, is cut where its rectangle ends and closed by "..", in its
/// first size and colour.
class TextExt : public Text {
public:
    Field<bool> showLimit{this, "showLimit"};

    const std::string& Shown() const override;

private:
    std::string Cut(float width) const;

    // The cut is kept until one of these changes.
    mutable std::tuple<std::string, float, TextStyle> cutFor_;
    mutable std::string editText_;
};

}
