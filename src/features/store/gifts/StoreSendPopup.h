#pragma once

#include "app/view/popups/InputPopup.h"
#include "features/shared/cards/CardPackView.h"
#include "features/shared/players/Profile.h"

namespace kestrava {

/// A gift in three steps: to whom and with what words, whether that is the friend, and that it is on its way.
class StoreSendPopup : public InputPopup {
public:
    enum class STATE { Input, Confirm, Result };

    struct Params : InputPopup::Params {
        Delegate<void()> onSendClicked;
        Ptr<DownloadPath> productPath, packPath;
        std::string goods;  // what it is, and how many
        int price = 0;      // diamonds
    };

    Bound<RawImage> itemImage{this, "itemImage"};
    Bound<CardPackView> cardPack{this, "cardPack"};
    Bound<Text> goods{this, "goods"};
    Bound<Text> price{this, "price"};
    Bound<GameObject> confirmBase{this, "confirmBase"};
    Bound<Profile> profile{this, "profile"};
    Bound<Text> nickname{this, "nickname"};
    Bound<GameObject> resultBase{this, "resultBase"};
    Bound<Text> resultDetailed{this, "resultDetailed"};
    Bound<Text> words{this, "words"};  // what the player has written, in the last two steps

    void RefreshInput();
    void RefreshConfirm(const Ptr<DownloadPath>& profilePath, const std::string& name, const std::string& message);
    void RefreshResult(const std::string& detailed, const std::string& message);

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject& object) override;

private:
    void SetState(STATE state, int okText, int cancelText, const std::string& message);

    STATE state_ = STATE::Input;
};

}
