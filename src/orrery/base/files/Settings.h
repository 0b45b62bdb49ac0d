#pragma once

#include <cstdint>
#include <string>

namespace orrery {

/// Hosts, keys and switches that client and server share. "network.type" is the key `type` in the section
/// `[network]` of `assets/settings.ini`. Each later source holds over the earlier: that file, `settings.ini` in
/// the home folder, the variable KESTRAVA_NETWORK_TYPE, and `Set`.
class Settings {
public:
    /// These throw for a key that no source has. An unreadable value is logged, and the next source is asked.
    static std::string Text(const std::string& key);
    static int64_t Integer(const std::string& key);
    static double Number(const std::string& key);
    static bool Flag(const std::string& key);  // yes, no

    static void Set(const std::string& key, const std::string& value);  // for this run only
    static void Unset(const std::string& key);                          // takes a `Set` back
};

}
