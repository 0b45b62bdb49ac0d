#include "features/shared/ranks/PlaceBadge.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<PlaceBadge> placeBadge{"PlaceBadge"};

void PlaceBadge::Show(int rank, std::string text) {
    laurel->Object().SetActive(rank >= 0 && rank < std::ssize(laurels.value));
    words->Object().SetActive(!HasLaurel());
    words->text = std::move(text);
    if (!HasLaurel()) return;
    laurel->sprite = laurels.value[size_t(rank)];
    laurelPlace->text = std::to_string(rank + 1);
}

}
