#pragma once

#include "foundation/Prelude.h"

#include <unordered_map>

namespace Ext {
class DownloadPath;
}

namespace kestrava {

struct ExtraResourceData;

/// The icons, pictures, videos and web addresses that the rows of other tables name by a code.
class ExtraResourceControl {
public:
    class Data {
    public:
        explicit Data(Ptr<ExtraResourceData> model);

        int16_t Code() const;
        const std::string& Url() const;
        bool IsValid() const;  // false for a video code that no screen has
        bool IsVideo() const { return Code() >= 2 && Code() <= 11; }
        bool IsIcon() const { return Code() >= 201 && Code() <= 999; }
        bool IsLanguagePath() const { return Code() == 1005; }

        /// Of its picture; absent for a video or a web address.
        const Ptr<DownloadPath>& GetDownloadPath();
        const Ptr<DownloadPath>& VideoDownloadPath();

    private:
        Ptr<DownloadPath> MakePicturePath() const;

        Ptr<ExtraResourceData> model_;
        Ptr<DownloadPath> downloadPath_;
        Ptr<DownloadPath> videoDownloadPath_;
    };

    static constexpr int AUTO_SYNC_IMAGE = 1004;

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    // Absent for an unknown code, and while it is closed.
    static Ptr<Data> Find(int code);
    static Ptr<DownloadPath> FindPath(int code);

private:
    static inline bool isOpened_ = false;
    static inline std::unordered_map<int, Ptr<Data>> map_;
};

}
