#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"
#include "world/schema/MusicRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// An artist's name over a list of cards or pictures. Its layout is "Widgets/EachArtist".
class EachArtist : public View {
public:
    Bound<Text> artistName{this, "artistName"};
    Bound<Text> posName{this, "posName"};
    Bound<RawImage> nameImage{this, "nameImage"};
    Bound<Text> groupDate{this, "groupDate"};

    void UpdateArtistName(std::string text, std::optional<PositionType> position = {});
    void UpdateArtistName(const Ptr<DownloadPath>& path);  // as a picture
    void UpdateGroupDate(std::string text) { groupDate->text = std::move(text); }
};

/// "Vocal", "Dance" or "Rhythm".
std::string PositionName(std::optional<PositionType> position);

}
