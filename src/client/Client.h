#pragma once

#include "client/ClientObserver.h"
#include "client/NetworkHandler.h"
#include "orrery/scene/Task.h"

namespace kestrava {

/// The line to the game server. Calls wait in a queue and travel one at a time; nothing blocks a frame.
class Client {
public:
    using Request = NetworkHandler::Request;

    static constexpr int apiVersion = 8;

    // What the server's manifest says.
    static inline PerRun<std::string> endpoint;  // empty: the address of the settings
    static inline PerRun<bool> isEncrypted{true};
    static inline PerRun<bool> isDecrypted;

    // Who is speaking.
    static int64_t userObjectID();
    static void SetUserObjectID(int64_t id);
    static bool IsExistUserObjectID() { return userObjectID() > 0; }
    static inline PerRun<std::string> accessToken;
    static inline PerRun<std::string> accessTokenNext;
    static inline PerRun<bool> isRefreshAccessToken;  // the next one waits to be applied
    static int assetVersion();                        // of the tables that it holds
    static void SetAssetVersion(int version);
    /// While this holds, no call fails because those tables are out of date.
    static inline PerRun<bool> toleratesOldTables;

    // Of the stage that was started last.
    static inline PerRun<int> sessionID;
    static inline PerRun<int16_t> starNoteCount;

    // What the server has announced. Whoever acts on one clears it.
    static inline PerRun<bool> isNewMessage;
    static inline PerRun<bool> exceedMaxCardInventory;
    static inline PerRun<bool> isComebackAttendance;
    static inline PerRun<int> diamondPaid;
    static inline PerRun<int> diamondFree;
    static inline PerRun<int> selectCardCode{-1};
    static inline PerRun<int> noticeVersion;  // of the ticker's lines that the game holds

    /// On an idle line the call leaves before these return.
    static Call request(Request request);
    static Call requestFront(Request request);
    /// Sends a failed call again before all others: as the same bytes when no reply came, else as a new call.
    static Call requestRetry(const NetworkHandler& failed);
    /// The same with the current token in the place of the one that the call was made with.
    static Call requestWithNewToken(const NetworkHandler& failed);
    /// Sends nothing, and succeeds at once.
    static Call requestFake(Request request);

    static void stopAll();  // cancels those that wait; one in flight ends as usual
    static void pause(bool isPaused) { isPaused_ = isPaused; }
    static bool isPaused() { return isPaused_; }
    static bool isWork();

    /// By the name of the push.
    static inline PerRun<ClientObserver<std::string, const std::vector<Json>&>> invokeListener;
    static inline PerRun<ClientObserverSimple<const NetworkHandler&>> exceptionHandler;  // hears of failed calls

    /// Runs the callback of a call that has ended. A reply that turns out unreadable makes the call fail instead.
    static void deliver(const NetworkHandler& handle);

private:
    enum class End { Front, Back };

    static Call Make(Request request);
    static Call Remake(const NetworkHandler& failed);
    static Call Enqueue(const Call& call, End end);
    static Task Work();
    static void Dispatch(const Call& call);
    static void Fail(const Call& call);

    static inline PerRun<bool> isPaused_;
};

}
