#pragma once

#include "orrery/base/files/Folders.h"

#include <optional>
#include <string>

namespace orrery {

/// Takes short messages from other programs of the same user, through a socket in a folder that this one has locked.
class Mailbox {
public:
    /// Where the file system has no sockets, that is logged and nothing ever comes.
    explicit Mailbox(const Path& folder);
    Mailbox(const Mailbox&) = delete;
    ~Mailbox();

    std::optional<std::string> Take();  // never waits

    /// False when no running program keeps one there.
    static bool Send(const Path& folder, std::string_view message);

private:
    int socket_;
};

}
