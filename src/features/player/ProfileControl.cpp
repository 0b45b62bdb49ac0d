#include "features/player/ProfileControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/TimeControl.h"
#include "features/player/UserControl.h"

namespace kestrava {

ProfileEntry::ProfileEntry(Ptr<ProfileData> row)
    : TableEntry(std::move(row)), artistData(ArtistControl::Find(ArtistCode())),
      profileImagePath_(AssetPathControl::ToImagePath(model->profileImage, AssetPathControl::PATH_FOLDER_IMAGE_PROFILE,
                                                      std::to_string(Code()))) {
    AssetControl::AddDownloadPath(profileImagePath_);
}

bool ProfileEntry::WithinPeriod() const {
    TimeSpan remaining;
    return TimeControl::WithinPeriod(model->timeStartAt.value_or(0), model->timeEndAt.value_or(0), remaining);
}

bool ProfileEntry::IsLocked() const {
    return (EventType() > 0 || model->saleItem == 1) && !UserControl::IsOwnProfile(Code());
}

}
