#pragma once

#include "foundation/Prelude.h"

#include <vector>

namespace kestrava {

struct SimpleNotice;

/// The lines that the server wants on the ticker, and whose turn it is.
class ServerNoticeControl {
public:
    using Notices = std::vector<Ptr<SimpleNotice>>;

    static inline PerRun<bool> IsOn;  // the scene lets the ticker run

    static void Open();
    static void Close();
    static bool IsOpened();

    // These do nothing while it is closed.
    /// For an answer that carries notices: those of another version replace the ones that it has.
    static void Receive(const Notices& notices, int version);
    static void SetData(const Notices& notices);
    static void SetServerNoticeVersion(int version);
    static void UpdateDisplayList();

    /// The first that is due, which then rests for its interval. Empty when none is.
    static std::string GetServerNotice();

    static void StartServerNotice() { IsOn = true; }
    static void StopServerNotice() { IsOn = false; }
};

}
