#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "features/player/ProfileControl.h"
#include "orrery/canvas/Groups.h"

namespace kestrava {

class ChangeBgItem;
class Profile;

/// The profile pictures of a group, artist by artist. At the first start a page of lobby backgrounds follows.
class ChangeProfileNewPopup : public Popup {
public:
    enum class TYPE { ProfileSelect, BGSelect };

    struct Background {
        std::string name;
        Ptr<DownloadPath> path;
    };
    struct Params : Popup::Params {
        std::vector<Ptr<ProfileControl::Data>> profiles;  // those of one artist stand together
        std::vector<Background> backgrounds;
        int selectedIndex = -1;
        std::string bgTitle, bgSelectText;
        Delegate<void(int index)> profileClickedCallback, bgClickedCallback;
    };

    List<Bound<GameObject>> innerContents{this, "innerContents"};  // the two pages
    Bound<Grid> itemBase{this, "itemBase"};                        // of the artists
    Bound<GameObject> bgItemBase{this, "bgItemBase"};
    // A picture goes into the "Pictures" of its artist.
    Clones<> artists{this, "artists"};
    Clones<Profile> profileItems{this, "profileItems"};
    Clones<ChangeBgItem> bgItems{this, "bgItems"};
    Field<int> itemColumnCount{this, "itemColumnCount", 3};
    Field<float> itemInterval{this, "itemInterval"};  // from one row of an artist's pictures to the next

    void SetState(TYPE type);
    int SelectedIndex() const { return selectedProfileIndex_; }
    void SetSelectedIndex(int index);  // one that there is not selects none

    void OnClickProfile(Button& button);
    void OnClickBG(Button& button);
    void OnBack() override;

protected:
    void OnAwake() override { artistSize_ = itemBase->cell; }
    void OnBuildContents() override;
    void OnRefresh() override;  // the locks and the frames

private:
    GameObject& AddArtist(const ProfileControl::Data& first);
    void AddProfiles();
    void AddBackgrounds();

    Vec2 artistSize_;  // with one row of pictures
    int selectedProfileIndex_ = -1;
};

}
