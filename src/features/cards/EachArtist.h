#pragma once

#include "app/view/View.h"
#include "orrery/canvas/Text.h"

namespace kestrava {

/// An artist's name over a list of cards or pictures. Its layout is "Widgets/EachArtist".
class EachArtist : public View {
public:
    Bound<Text> artistName{this, "artistName"};
    Bound<Text> groupDate{this, "groupDate"};

    void UpdateArtistName(std::string text) { artistName->text = std::move(text); }
    void UpdateGroupDate(std::string text) { groupDate->text = std::move(text); }
};

}
