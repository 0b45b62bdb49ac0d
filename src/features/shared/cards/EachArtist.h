#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/Text.h"
#include "world/schema/MusicRows.h"

namespace kestrava {

/// An artist's name over a list of cards or pictures. Its layout is "Widgets/EachArtist".
class EachArtist : public View {
public:
    Bound<Text> artistName{this, "artistName"};
    Bound<Text> posName{this, "posName"};
    Bound<Text> groupDate{this, "groupDate"};

    void UpdateArtistName(std::string text, std::optional<PositionType> position = {});
    void UpdateGroupDate(std::string text) { groupDate->text = std::move(text); }
};

/// "Vocal", "Dance" or "Rhythm".
std::string PositionName(std::optional<PositionType> position);

}
