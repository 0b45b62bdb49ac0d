#pragma once

namespace kestrava {

/// The rows of the table of popups that more than one part of signing in shows.
struct AccountPopupCodes {
    static constexpr int platformSilent = 55, systemTooOld = 1002, emailNotSent = 1014, joinedAs = 1017,
                         accountExpired = 1019, serviceDown = 1020, cannotLink = 1024, noSuchEntry = 1025,
                         restartNeeded = 1032;
};

}
