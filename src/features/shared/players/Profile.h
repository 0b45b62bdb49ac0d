#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// The face of a player, artist or group, with its frame, its marks and its name. Its layout is "Widgets/Profile":
/// the picture fills whatever size it is given there.
class Profile : public View, public IWaitable {
public:
    enum Tier { normal, select };  // the frames of the standard layout

    Bound<RawImage> face{this, "face"};
    Optional<GameObject> faceTexture{this, "faceTexture"};  // stands in while there is no picture
    Optional<GameObject> allTexture{this, "allTexture"};    // the same for the entry of all groups
    Field<std::vector<Skin>> tierSprites{this, "tierSprites"};
    Optional<Image> tier{this, "tier"};
    Optional<GameObject> tierMajor{this, "tierMajor"};
    Optional<GameObject> locking{this, "locking"};
    Optional<GameObject> newItem{this, "newItem"};
    Optional<Text> profileName{this, "profileName"};

    void UpdateFace(const Ptr<DownloadPath>& path, bool isAllTexture = false);
    void UpdateTier(int index);  // nothing changes when there is no such frame
    void UpdateTierColor(Color color) { tier->color = color; }
    void UpdateFaceColor(Color color) { face->color = color; }
    void UpdateLocking(bool locked) { locking->SetActive(locked); }
    bool IsLocking() const { return locking && locking->IsActive(); }
    void UpdateNew(bool isNew) { newItem->SetActive(isNew); }
    void UpdateMajor(bool isMajor) { tierMajor->SetActive(isMajor); }
    void UpdateProfileName(std::string text) { profileName->text = std::move(text); }
    void SetEnalbe(bool enable);

    bool IsDone() const override { return !IsActivate() || face->IsEnabled(); }
};

}
