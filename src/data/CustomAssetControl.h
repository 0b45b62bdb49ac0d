#pragma once

#include "foundation/tasks/CancellableSignal.h"
#include "orrery/base/files/Folders.h"

#include <optional>

namespace kestrava {

/// Fetches and keeps single texts that are no tables, such as a song's ranking. Each operation calls back once, with
/// the text or with what went wrong; not at all when its signal is cancelled.
class CustomAssetControl {
public:
    enum class DOWNLOAD_RESULT { Ok, Except };
    enum class WRITE_RESULT { Ok, Except };
    enum class CHECK_VERSION_RESULT { Saved, New, Except };
    enum class UPDATE_RESULT { Ok, Except };

    using Signal = Ptr<CancellableSignal>;
    template <class Result>
    using Callback = Delegate<void(Result result, const std::string& text)>;

    /// Once the request is under way it calls back in any case: the callback asks the signal itself.
    static void Download(Signal signal, std::string url, Callback<DOWNLOAD_RESULT> callback);
    /// After a failure `rawText` says why; it is empty when there is no such file.
    static bool TryReadFile(const Path& filePath, std::string& rawText);
    static void Write(Signal signal, Path filePath, std::string rawText, Callback<WRITE_RESULT> callback);

    /// Tells the server's version, and whether the data file is of that one.
    static void CheckVersion(Signal signal, std::string verUrl, Path verFilePath, Path dataFilePath,
                             Callback<CHECK_VERSION_RESULT> callback);
    /// Fetches and stores the data, then its version. Without `newVersion` the server is asked for that too.
    static void Update(Signal signal, std::string verUrl, Path verFilePath, std::string dataUrl, Path dataFilePath,
                       std::optional<std::string> newVersion, Callback<UPDATE_RESULT> callback);
};

}
