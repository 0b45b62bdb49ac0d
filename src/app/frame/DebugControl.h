#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/files/Folders.h"

namespace kestrava {

/// Keeps the warnings and errors of this run in a file, each with the state of the game at that moment.
class DebugControl {
public:
    static inline PerRun<int> ErrorLogLimit{200};  // how many records may still be written

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }
    static Path ErrorLogFilePath();

    /// One record, or nothing once the limit is used up. `stackTrace` has one call on each line.
    static std::string GetErrorComment(const std::string& log, const std::string& stackTrace, Log::Level type);
    /// Logs what the download cache holds.
    static void CaptureWWWFileRamUsage();

private:
    static void LogCallback(Log::Level type, const std::string& log);

    static inline PerRun<bool> isOpened_;
};

}
