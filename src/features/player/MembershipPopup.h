#pragma once

#include "app/view/popups/Popup.h"

namespace kestrava {

/// The player's memberships, each with the days that are left. It shows as many as its layout has slots.
class MembershipPopup : public Popup {
public:
    struct Entry {
        std::string name;
        std::string remainDays;
        Ptr<DownloadPath> iconPath;
    };
    struct Params : Popup::Params {
        std::vector<Entry> entries;
    };
    struct Slot : Members {
        Bound<GameObject> membership{this, "membership"};
        Bound<Text> textName{this, "textName"};
        Bound<Text> textRemainDays{this, "textRemainDays"};
        Bound<RawImage> imageIcon{this, "imageIcon"};
    };

    List<Slot> slots{this, "slots"};

    /// With the memberships that still run.
    static Ref<Popup> OpenCurrent(Delegate<void()> callback);

protected:
    void OnBuildContents() override;
};

}
