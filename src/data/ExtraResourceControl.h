#pragma once

#include "data/tables/TableControl.h"
#include "world/schema/AppRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class ExtraResourceEntry : public TableEntry<ExtraResourceData> {
public:
    explicit ExtraResourceEntry(Ptr<ExtraResourceData> row);

    const std::string& Url() const { return model->url; }
    bool IsValid() const;  // false for a video code that no screen has
    bool IsVideo() const { return Code() >= 2 && Code() <= 11; }
    bool IsIcon() const { return Code() >= 201 && Code() <= 999; }
    bool IsLanguagePath() const { return Code() == 1005; }

    /// Of its picture; absent for a video or a web address.
    const Ptr<DownloadPath>& GetDownloadPath();
    const Ptr<DownloadPath>& VideoDownloadPath();

private:
    Ptr<DownloadPath> MakePicturePath() const;

    Ptr<DownloadPath> downloadPath_;
    Ptr<DownloadPath> videoDownloadPath_;
};

/// The icons, pictures, videos and web addresses that the rows of other tables name by a code.
class ExtraResourceControl : public TableControl<ExtraResourceEntry> {
public:
    static constexpr int AUTO_SYNC_IMAGE = 1004;

    /// Absent for an unknown code, and while it is closed.
    static Ptr<DownloadPath> FindPath(int code);
};

}
