#pragma once

#include "features/signin/SNSLoginResult.h"
#include "orrery/base/files/KeptFile.h"

namespace kestrava {

/// How this device signs in at the server that is played on. All of it lies in one file of that server's folder, as a
/// guest's password exists nowhere else: only the player, or a server that has deleted the player, makes it forget one.
class StoredLogins {
public:
    struct Login {
        AuthProvider provider = AuthProvider::GUEST;  // a platform's account has this too
        SNSPlatformType platform = SNSPlatformType::NONE;
        std::string code, token;   // a guest's id and password, or the name with a platform and its token
        int64_t authObjectId = 0;  // the server's number for it; 0 while it has no player
        RECORD(provider, platform, code, token, authObjectId)
    };
    struct Content {
        Login current;              // that of the next start
        Login offered;              // may be the only way in after the call that is under way
        std::vector<Login> former;  // guests, the last one first, and members without their passwords
        std::string makerRefreshToken, makerTokenExpiry;
        RECORD(current, offered, former, makerRefreshToken, makerTokenExpiry)

        std::vector<Login> Guests() const;  // who can be signed in, the current one first
        bool KnowsPlayer() const;           // somebody has played here
        bool KnowsMember() const;           // the title then offers the way in by email and password
        void ExpectMember();                // there may have been one
        void KeepFormer();                  // before another player may follow the current one
        void ComeBack(const Login& guest);
    };
    using State = KeptFile::State;

    static const Content& Get();
    /// On disk when it returns. When that fails, it holds for this run, and `Trouble` says why.
    static void Change(const Delegate<void(Content&)>& change);
    static std::string Trouble();
    /// What was found at the start. The second time it is `Whole`: the player is told once.
    static State TakeState();
    static void Reload();  // as a new start would
};

}
