#pragma once

#include "features/cardbook/ArtistControl.h"
#include "world/schema/AppRows.h"

namespace kestrava {

class ProfileEntry : public TableEntry<ProfileData> {
public:
    explicit ProfileEntry(Ptr<ProfileData> row);

    const Ptr<ArtistControl::Data> artistData;  // absent when the artist is unknown

    int16_t GroupCode() const { return model->groupCode; }
    int16_t ArtistCode() const { return model->artistCode; }
    std::string ArtistName() const { return artistData ? artistData->Name() : ""; }
    int EventType() const { return model->eventType; }
    bool IsNew() const { return model->profileType == 1; }
    bool IsPaidInRhythmPoints() const { return model->paymentType == 3; }  // or else in diamonds
    int Price() const { return model->price; }
    const Ptr<DownloadPath>& ProfileImagePath() const { return profileImagePath_; }

    /// The order in lists: the pictures of one artist stand together.
    int Index() const { return model->index + (artistData ? 100 * artistData->Index() : 0); }
    bool WithinPeriod() const;
    /// It must be bought or earned, and the player has not done so.
    bool IsLocked() const;

private:
    Ptr<DownloadPath> profileImagePath_;
};

/// The pictures that a player can show as a face.
class ProfileControl : public TableControl<ProfileEntry> {};

}
