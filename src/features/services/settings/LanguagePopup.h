#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/canvas/controls/Toggle.h"
#include "world/schema/Enumerations.h"

namespace kestrava {

/// The languages that the game speaks, each in its own words. The popup itself speaks the one that is picked.
class LanguagePopup : public Popup {
public:
    struct Words {
        std::string title, question, ok;
    };
    struct Params : Popup::Params {
        std::optional<Language> language;  // without one the player must pick
        Delegate<Words(Language)> wordsIn;
    };
    struct Result : Popup::Result {
        void Clear() override;

        bool isChanged = false;
        std::optional<Language> language;
    };

    Bound<Toggle> english{this, "english"};
    Bound<Toggle> japanese{this, "japanese"};
    Bound<Toggle> chinese{this, "chinese"};

    void OnSelect(Toggle& toggle);

protected:
    std::unique_ptr<Popup::Result> AllocResultType() const override { return std::make_unique<Result>(); }
    void OnBuildContents() override;
    bool OnClickOverride(GameObject& clicked) override;

private:
    void ShowChoice();

    std::optional<Language> nextLanguage_;
};

}
