#pragma once

#include <map>
#include <stdexcept>
#include <string>

namespace serving {

/// What the features' own files make known before `main` begins. It is kept by name, so that its order does not depend
/// on the linker.
template <class Entry>
class Registry {
public:
    static void Add(const std::string& name, Entry entry) {
        if (!Entries().emplace(name, std::move(entry)).second) throw std::logic_error(name + " stands twice");
    }
    static const std::map<std::string, Entry>& All() { return Entries(); }

private:
    static std::map<std::string, Entry>& Entries() {
        static auto& entries = *new std::map<std::string, Entry>;  // a static server may outlive the statics
        return entries;
    }
};

}
