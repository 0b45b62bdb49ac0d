#pragma once

#include "features/play/drawing/FPSUtil.h"
#include "features/play/drawing/IngameCardObject.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"
#include "widgets/glint/UIPanel.h"

namespace kestrava {

class IngameStage;
struct IngameLoadingDatas;

/// The panels around the lanes: song, cards, target, bonus and keys. It follows the stage by itself.
class IngameHud : public NView {
public:
    /// The stage must stay until Close.
    void Open(const IngameStage& stage, const IngameLoadingDatas& datas);
    void Close() { stage_ = nullptr; }
    void OnLateUpdate() override;
    /// After the last note: the bonus that the fever still pays.
    void ShowFinale(int bonus);

    Bound<GameObject> top{this, "top"}, left{this, "left"}, right{this, "right"}, cardBase{this, "cardBase"};
    Bound<GameObject> keyCap{this, "keyCap"};
    Bound<Text> comboCaption{this, "comboCaption"}, factor{this, "factor"}, raveComplete{this, "raveComplete"};

    Bound<Text> title{this, "title"}, group{this, "group"}, difficulty{this, "difficulty"};
    List<Bound<Graphic>> difficultyTint{this, "difficultyTint"};
    Bound<Image> progress{this, "progress"};

    List<Bound<IngameCardObject>> cards{this, "cards"};  // the one that leaves, the front one, and two behind it
    Bound<Animation> cardChange{this, "cardChange"};
    Bound<glint::UIPanel> cardPanel{this, "cardPanel"};
    Bound<glint::UISprite> cardGlow{this, "cardGlow"};
    Bound<Image> turn{this, "turn"};
    Bound<Text> cardName{this, "cardName"}, cardBonus{this, "cardBonus"};

    Bound<GameObject> missionBase{this, "missionBase"}, collectBase{this, "collectBase"};
    Bound<Text> mission{this, "mission"}, collect{this, "collect"}, raveBonus{this, "raveBonus"};
    Bound<GameObject> collectGem{this, "collectGem"};  // for an event without a picture
    Bound<GameObject> collectIcon{this, "collectIcon"};
    Bound<Animation> collectDisappear{this, "collectDisappear"};
    Bound<Rect> raveBase{this, "raveBase"};
    Bound<GameObject> finale{this, "finale"};
    Bound<Text> finaleBonus{this, "finaleBonus"};

    Bound<GameObject> rehearsalBase{this, "rehearsalBase"};
    Bound<Text> rehearsalBpm{this, "rehearsalBpm"};
    List<Bound<Text>> rehearsalCounts{this, "rehearsalCounts"};  // by judgement

    // For layouts that measure the frame rate.
    Optional<FPSUtil> Fps{this, "Fps"}, FpsMax{this, "FpsMax"}, FpsMin{this, "FpsMin"}, FpsAve{this, "FpsAve"};

private:
    struct KeyCap {
        int channel;
        Ref<Rect> light;
    };

    void ShowSong(const IngameLoadingDatas& datas);
    void DrawCards();
    void TypesetAhead() const;
    void MakeKeyCaps();
    void UpdateCards();
    void UpdateFigures();
    void UpdateRehearsal();

    const IngameStage* stage_ = nullptr;
    Ptr<Texture> jacket_, icon_;
    float cardScale_ = 0;  // of the screen, when its cards were drawn
    std::vector<KeyCap> keyCaps_;
    std::vector<std::string> factors_;  // by fever level
    int shownTurn_ = -1;
};

}
