#pragma once

#include "foundation/tasks/CancellableSignal.h"
#include "orrery/base/files/Folders.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// The emblem of a group, as the loading indicator and the title show it. Their list is kept in a file, so that they
/// are known before any table is.
class EmblemInfo {
public:
    using List = std::vector<Ptr<EmblemInfo>>;

    static constexpr int majorGroupOffset = 100000;  // added to the code of a major group

    static inline PerRun<Path> PATH_INSTALL_FOLDER;
    static inline PerRun<Path> PATH_INSTALL_CSV;
    static inline PerRun<List> OrderList;

    /// Reads the list, the packed one when there is no other, and loads its pictures.
    static void BuildEmblemsRuntime(Ptr<CancellableSignal> signal);
    static bool IsLoaded() { return isLoaded_; }
    /// Takes over the list that a new table of groups brings, and calls back when its pictures are loaded.
    static void UpdateNewEmblems(Ptr<CancellableSignal> signal, std::string csvVer, List newEmblems,
                                 Delegate<void()> callback);

    EmblemInfo(std::string id, int code, int16_t index, std::string emblemImageUrl)
        : id(std::move(id)), code(code), index(index), emblemImageUrl(std::move(emblemImageUrl)) {}

    bool IsValid() const { return !id.empty() && code != -1 && index != -1 && !emblemImageUrl.empty(); }
    Path ImagePath() const;  // empty unless it is valid
    const Ptr<DownloadPath>& GetDownloadPath();

    std::string id;
    int code;
    int index;  // its place in the order
    std::string emblemImageUrl;

private:
    static inline PerRun<bool> isLoaded_;
    Ptr<DownloadPath> downloadPath_;
};

}
