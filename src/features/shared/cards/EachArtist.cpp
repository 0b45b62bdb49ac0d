#include "features/shared/cards/EachArtist.h"

#include "data/texts/LocaleControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<EachArtist> eachArtist{"EachArtist"};

std::string PositionName(std::optional<PositionType> position) {
    constexpr int names[]{51003001, 51003002, 51003003};
    return position && size_t(*position) < std::size(names) ? LocaleControl::GetString(names[size_t(*position)]) : "";
}

void EachArtist::UpdateArtistName(std::string text, std::optional<PositionType> position) {
    artistName->text = std::move(text);
    posName->text = PositionName(position);
}

}
