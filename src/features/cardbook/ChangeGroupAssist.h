#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/shared/cards/ChangeGroupPopup.h"

namespace kestrava {

/// Lets the player pick a group, or a label and then one of its groups. The caller learns whether the choice differs
/// from the one that it began with, and the group's code: -1 is none, or all.
class ChangeGroupAssist : public PopupAssist<ChangeGroupAssist, bool, int> {
public:
    using CompleteCallback = Callback;
    using GroupItems = std::vector<Ptr<GroupItem>>;

    /// What is there to choose.
    struct Offer {
        std::string icon, title;
        std::vector<int16_t> groups;  // a label stands in the place of its first
        int selectGroupCode = -1;
        bool hasAll = false;         // the first tile stands for all groups
        bool isSorted = true;        // as the player has groups sorted, or else as they are listed
        bool onlyFavorites = false;  // the others cannot be clicked
        bool isProfile = false, isCancellable = true;
    };

    /// Any group. With `isInteractable` the song selection's "favourites first" holds here too.
    static void Open(int selectGroupCode, Callback callback, bool isInteractable);
    /// All groups, or one of the list.
    static void Open(bool isAll, int selectGroupCode, const std::vector<int16_t>& list, Callback callback);
    /// All groups, or one that has live themes.
    static void Open(bool isAll, int selectGroupCode, Callback callback);
    /// The one that leads on to a group's profile pictures. Its code is that of the picture.
    static void Open(bool isCancellable, Callback callback);
    static void Open(Offer offer, Callback callback) { Start(std::move(callback), &ChangeGroupAssist::Begin, offer); }

    static int GetSelectGroupCode();  // that of the player's profile picture, or -1
    static bool HasNewProfile(int groupCode);
    static int GetMajorGroupIndex(const GroupItems& entries, int groupCode);  // of the group or its label, or -1

private:
    struct Level {
        GroupItems entries;  // an absent one stands for all
        Ref<ChangeGroupPopup> popup;
    };

    void Begin(const Offer& offer);
    void Prepare(Level& level, void (ChangeGroupAssist::*open)());
    void OpenFirstLevel();
    void OpenSecondLevel();
    ChangeGroupPopup::Params ParamsOf(const Level& level);
    void ShowEntry(const Level& level, int index, GameObject& item) const;
    void OnClicked(const Level& level, int index);
    void OpenLabel(const Ptr<GroupItem>& label);
    void OpenProfiles(const Ref<ChangeGroupPopup>& popup, int groupCode);
    void OnHelp();
    void OnSecondLevelClosed(bool isChosen);
    void OnFirstLevelClosed();
    bool IsOffered(int groupCode) const { return std::ranges::count(offer_.groups, groupCode) > 0; }

    Offer offer_;
    Level first_, second_;
    Ptr<GroupItem> label_;  // of the second level
    int prevProfileCode_ = -1;
    int selectGroupCode_ = -1;
};

}
