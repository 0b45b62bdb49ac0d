#pragma once

#include "app/view/popups/Popup.h"
#include "features/signin/SignInChoices.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// A row of tiles. The place of the one that is on is the result's `selectedButtonIndex`.
class TilesPopup : public Popup {
public:
    List<Bound<Toggle>> toggles{this, "toggles"};

    void OnValueChanged(Toggle& toggle);

protected:
    /// A place beyond the last switches none on.
    void Choose(int index);
    void Offer(int index, bool isOffered) { toggles.at(size_t(index))->Object().SetActive(isOffered); }
};

/// The ways to sign in, over the title.
class TitleLoginPopup : public TilesPopup {
public:
    enum class EVENT { Help };
    struct Params : Popup::Params {
        LOGIN_INDEX index = LOGIN_INDEX::None;
    };

    void OnAppleLoginHelp() { DoEvent(EVENT::Help); }

protected:
    void OnBuildContents() override;
};

/// The accounts that a player can be linked to.
class InfoLoginPopup : public TilesPopup {
public:
    static bool OffersOneAccount();  // the maker's

protected:
    void OnBuildContents() override;
};

/// What has been forgotten: the id or the password.
class FindTolvanAccountInfoPopup : public TilesPopup {
public:
    enum Choice { Id, Password };

protected:
    void OnBuildContents() override;
};

/// The question before logging out, with the sign of the account.
class InfoLogoutPopup : public Popup {
public:
    struct Params : Popup::Params {
        ACCOUNT_TYPE type{};
        std::string regularText;
    };

    List<Bound<GameObject>> signs{this, "signs"};
    Bound<Text> regularText{this, "regularText"};

protected:
    void OnBuildContents() override;
};

}
