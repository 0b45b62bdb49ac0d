#pragma once

#include "foundation/Prelude.h"

#include <array>
#include <vector>

namespace kestrava {

enum class MANIFEST {
    ServerUrl, TermsVersion, MusicRankServerUrl, Cryption, OfferwallSuffix, MaintenanceUrl, TesterIp,
    TransactionUrl = 8, ProbabilityUrl, ActiveVersion, DateOfBirth, TolvanAccountDev, Max
};

/// The small file that tells each version of the app where its server is. It is JSON, or in the older form a list
/// with commas.
class ServerManifest {
public:
    /// Throws when the text cannot be used.
    explicit ServerManifest(std::string_view text);

    std::string Get(MANIFEST type) const;                // empty for what it does not have

    std::string activeVersion;                           // the lowest app version that may connect; empty: any
    std::vector<std::string> testerIps;
    int dateOfBirth = 0;

private:
    void ReadList(std::string_view text);

    std::array<std::string, size_t(MANIFEST::Max)> entries_;
};

}
