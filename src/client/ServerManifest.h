#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/data/Json.h"

namespace kestrava {

enum class MANIFEST {
    ServerUrl,
    TermsVersion,
    MusicRankServerUrl,
    Cryption,
    OfferwallSuffix,
    MaintenanceUrl,
    TesterIp,
    TransactionUrl = 8,
    ProbabilityUrl,
    ActiveVersion,
    DateOfBirth,
    TolvanAccountDev,
    Max
};

/// The small file that tells each version of the app where its server is. It is JSON, or in the older form a list
/// with commas.
class ServerManifest {
public:
    explicit ServerManifest(std::string_view text);

    std::string Get(MANIFEST type) const;  // empty for what it does not have

    // These throw when the entry is missing or malformed, which makes the manifest unusable.
    std::string Require(MANIFEST type) const;
    std::string ActiveVersion() const;  // the lowest that may connect; empty: any
    std::vector<std::string> TesterIps() const;

private:
    Json ListAt(MANIFEST type) const;

    Json object_;  // null for the older form
    std::vector<std::string> list_;
};

}
