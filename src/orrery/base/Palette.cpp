#include "orrery/base/Color.h"

#include "orrery/base/files/Folders.h"

#include <charconv>
#include <map>
#include <pugixml.hpp>
#include <stdexcept>

namespace orrery {

namespace {

std::map<std::string, Color, std::less<>> ReadColors() {
    std::map<std::string, Color, std::less<>> colors;
    pugi::xml_document xml;
    xml.load_file((Folders::Assets() / "skins/colors.xml").c_str());  // the skin sheets tell what is wrong with it
    for (const pugi::xml_node node : xml.document_element().children("color"))
        if (const auto color = Color::Parse(node.attribute("value").value()))
            colors[node.attribute("name").value()] = *color;
    return colors;
}

}

std::optional<Color> Palette::Find(std::string_view name) {
    if (const size_t slash = name.find('/'); slash != name.npos) {
        const std::optional<Color> color = Find(name.substr(0, slash));
        int percent = 0;
        const char* const end = name.data() + name.size();
        if (!color || std::from_chars(name.data() + slash + 1, end, percent).ptr != end) return {};
        return color->WithAlpha(float(percent) / 100);
    }
    if (const auto color = Color::Parse(name)) return color;
    static const auto colors = ReadColors();
    const auto found = colors.find(name);
    return found == colors.end() ? std::nullopt : std::optional(found->second);
}

Color Palette::Named(std::string_view name) {
    if (const auto color = Find(name)) return *color;
    throw std::invalid_argument("there is no colour '" + std::string(name) + "'");
}

}
