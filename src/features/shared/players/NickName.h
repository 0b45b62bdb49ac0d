#pragma once

#include "app/view/View.h"
#include "features/shared/players/NickNameParams.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Task.h"

namespace kestrava {

/// The icon and the glitter beside a special player's name. Its layout is "Widgets/SpecialUser".
class SpecialUser : public View, public IWaitable {
public:
    Bound<RawImage> iconImage{this, "iconImage"};
    Optional<GameObject> defaultIcon{this, "defaultIcon"};  // stands in while there is no picture
    List<Bound<GameObject>> fxList{this, "fxList"};

    void UpdateIcon(const Ptr<DownloadPath>& iconPath, int effectCode);  // the effects count from 1

    bool IsDone() const override { return !IsActivate() || iconImage->IsEnabled(); }

private:
    std::string curIconPath_;
};

/// A nickname, plain or decorated, and always letter for letter. Its layout is "Widgets/NickName".
///
///     nickName->SetNickName(SpecialUserControl::GetNickNameParam());
class NickName : public View {
public:
    using Params = NickNameParams;

    Bound<GameObject> normal{this, "normal"};
    Bound<GameObject> special{this, "special"};
    List<Bound<Text>> nickname{this, "nickname"};  // the plain one, then the decorated one
    Bound<SpecialUser> specialUser{this, "specialUser"};

    void SetNickName(const Params& params);
    /// Makes the decorated name smaller, a step each frame, until it fits.
    Task CheckFontSize(float width);
};

}
