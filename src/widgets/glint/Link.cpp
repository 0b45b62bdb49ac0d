#include "widgets/glint/Link.h"

namespace glint {

GameObject& Follow(GameObject& from, std::string_view path) {
    Ref<GameObject> object = from;
    for (std::string_view rest = path; object && !rest.empty();) {
        const std::string_view step = rest.substr(0, rest.find('/'));
        if (step != ".") object = step == ".." ? object->Parent() : object->Find(step);
        rest.remove_prefix(std::min(step.size() + 1, rest.size()));
    }
    if (!object) throw std::invalid_argument("there is nothing at '" + std::string(path) + "' from " + from.Path());
    return *object;
}

}
