#include "features/shared/songs/DifficultTag.h"

#include "data/texts/LocaleControl.h"
#include "features/shared/songs/AlbumViews.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<DifficultTag> difficultTag{"DifficultTag"};

void DifficultTag::ShowDifficult(Difficult difficult) {
    label->text = LocaleControl::GetString(std::array{90103001, 90103002, 90103003}.at(size_t(difficult)));
    lanes->sprite = Skin::Named(std::array{"lanes-easy", "lanes-normal", "lanes-hard"}.at(size_t(difficult)));
    lanes->color = ColorOf(difficult);
    face->color = ColorOf(difficult).WithAlpha(0.28f);
}

}
