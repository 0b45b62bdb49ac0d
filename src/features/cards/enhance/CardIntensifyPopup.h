#pragma once

#include "app/view/popups/Popup.h"
#include "features/cards/CardStatViews.h"
#include "features/cards/enhance/MaterialChoice.h"
#include "features/shared/cards/CardLargeView.h"
#include "orrery/canvas/Animation.h"

namespace kestrava {

/// A card and its material on a stage, with what the try costs and promises. After it the stage shows what each
/// material has done, one by one.
class CardIntensifyPopup : public Popup {
public:
    enum class STATE { Arrow, Starting, Waiting, Result };  // Waiting: for the server

    struct Params : Popup::Params {
        std::string tryText, nextText, soundSucceed, soundFailed;
        bool isMaxLevel = false;                                       // the card is to go up a grade
        CardLargeView::Params selectedCardParams, materialCardParams;  // the first of the materials
        int materialCount = 1;
        MaterialChoice::Estimate estimate;
        Delegate<void()> onEventTry;  // at most once
    };

    /// One material's success or failure, and the card as it was then.
    struct Outcome {
        bool isSuccess = false;
        CardLargeView::Params material, card;
        CardStatInfoView::Params stat;
        int deltaScore = 0, deltaEnergy = 0;
        CardStatInfoView::ParamsAnimGauge gauge;
    };

    Bound<Animation> anim{this, "anim"};  // "arrow", "starting", "waiting", "succeed", "failed"
    Bound<CardLargeView> selectedCard{this, "selectedCard"};
    Bound<CardLargeView> materialCard{this, "materialCard"};
    Bound<Text> materialCount{this, "materialCount"};
    Bound<Text> chanceCaption{this, "chanceCaption"};
    Bound<Text> chance{this, "chance"};
    Bound<Text> loss{this, "loss"};
    Bound<Text> price{this, "price"};
    Bound<CardLargeView> newCard{this, "newCard"};
    Bound<CardStatInfoView> stat{this, "stat"};
    Bound<Rect> newStar{this, "newStar"};
    Field<float> starInterval{this, "starInterval"};
    Bound<Image> newGrade{this, "newGrade"};  // it is stamped upon the card
    ButtonCache btnTry{this, "btnTry"};

    STATE State() const { return state_; }
    /// The server has answered: the first one is shown when the material has reached the card.
    void ShowOutcomes(std::vector<Outcome> outcomes);
    /// It has refused: the player can only leave.
    void GiveUp();

    void OnTry();
    void OnUpdate() override;

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject& button) override;

private:
    void ShowTerms();
    void ShowReady();
    void ShowButtons(bool isReady);
    void ShowNextOutcome();

    STATE state_ = STATE::Arrow;
    std::vector<Outcome> contextList_;
    size_t index_ = 0;  // of the next one
};

}
