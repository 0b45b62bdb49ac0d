#pragma once

#include "foundation/Prelude.h"

#include <pugixml.hpp>
#include <string_view>
#include <vector>

namespace Ext {

/// Not used by this game. Finds the children and attributes of an XML element by their names, whatever namespace they
/// are in.
class XmlUtils {
public:
    static std::vector<pugi::xml_node> GetNodes(pugi::xml_node parent, std::string_view localName) {
        std::vector<pugi::xml_node> found;
        for (const pugi::xml_node child : parent)
            if (IsNamed(child.name(), localName)) found.push_back(child);
        return found;
    }
    // Empty when there is none.
    static pugi::xml_node GetNode(pugi::xml_node parent, std::string_view localName) {
        return parent.find_child([&](pugi::xml_node child) { return IsNamed(child.name(), localName); });
    }
    static pugi::xml_attribute GetAttribute(pugi::xml_node node, std::string_view localName) {
        return node.find_attribute([&](pugi::xml_attribute attribute) { return IsNamed(attribute.name(), localName); });
    }

private:
    static bool IsNamed(std::string_view name, std::string_view localName) {
        return !localName.empty() && name.substr(name.find(':') + 1) == localName;
    }
};

}
