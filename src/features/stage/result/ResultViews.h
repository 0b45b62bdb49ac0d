#pragma once

#include "features/shared/cards/CardSmallView.h"
#include "features/shared/songs/AlbumViews.h"
#include "features/shared/songs/DifficultTag.h"
#include "orrery/canvas/controls/Scroller.h"

// The parts of the result screen.

namespace kestrava {

/// A number that is counted up, with a bar that grows.
class NoteCount : public View {
public:
    Bound<Text> number{this, "number"};
    Optional<Image> bar{this, "bar"};

    using View::Refresh;
    void Refresh(int count, float share);
};

/// The song, and the stars that come one after the other.
class ResultMusicView : public View {
public:
    struct Params {
        AlbumItemView::Params musicParam;
        bool rehealsal = false;
    };

    Bound<AlbumItemView> album{this, "album"};
    Bound<DifficultTag> difficult{this, "difficult"};
    Bound<Animation> starAniBase{this, "starAniBase"};
    Bound<GameObject> rehearsalMode{this, "rehearsalMode"};
    Field<std::string> starAniName{this, "starAniName", "result_star_"};

    using View::Refresh;
    void Refresh(const Params& params);
    void StartAnim(int starCount);  // nothing without a star, or in a rehearsal
};

/// The total, the lines of goals and bonuses below it, and the word that says how it went.
class ResultScoreView : public View {
public:
    enum class StageType { CLEARED, FAILED, FINISHED };  // the last: a rehearsal whose life ran out

    Bound<Text> totalScoreText{this, "totalScoreText"};
    Bound<GameObject> newRecord{this, "newRecord"};
    Bound<GameObject> missionBase{this, "missionBase"}, noMissionText{this, "noMissionText"};
    Bound<Text> missionHeader{this, "missionHeader"}, missionText{this, "missionText"};
    Bound<Image> missionIcon{this, "missionIcon"};
    Bound<GameObject> collectEvent{this, "collectEvent"};
    Bound<RawImage> collectIcon{this, "collectIcon"};
    Bound<Text> collectCount{this, "collectCount"};
    Bound<GameObject> weeklyBonusObj{this, "weeklyBonusObj"}, bonusScoreObj{this, "bonusScoreObj"};
    Bound<Text> weeklyBonus{this, "weeklyBonus"}, bonusScoreText{this, "bonusScoreText"};
    Bound<GameObject> rehearsalMode{this, "rehearsalMode"};
    Bound<Text> rehearsalProgressValueText{this, "rehearsalProgressValueText"};
    Bound<Image> rehearsalProgressBar{this, "rehearsalProgressBar"};
    Bound<Animation> stageBase{this, "stageBase"};
    List<Bound<GameObject>> clearedLook{this, "clearedLook"}, failedLook{this, "failedLook"};
    Bound<GameObject> finishedLook{this, "finishedLook"};

    void SetMission(int goal);  // by `GameControl::GetGoalsValue`
    void SetCollectCount(const Ptr<DownloadPath>& iconPath, int count);
    void SetWeeklyBonus(std::optional<int> points);
    void SetTotalScore(int total, float progress);
    void SetBonusScore(int score);  // nothing is shown for 0
    void SetRehesalProgress(float reached, float progress);
    void SetSuccess(StageType type);
};

/// One member's card and share of the score.
class ResultCardScoreItem : public CellView {
public:
    struct StaticParams {
        bool isLeader = false;
        std::string artistName, themeName;
        CardSmallViewParams cardParams;
    };
    struct Params {
        int score = 0;
        float rate = 0;  // of the best member's score
        bool isStarLeague = false;
    };
    using OnEventListener = Delegate<Params(int index)>;

    Bound<GameObject> objLeaderIcon{this, "objLeaderIcon"};
    Bound<CardSmallView> card{this, "card"};
    Bound<Text> textArtistName{this, "textArtistName"}, textThemeName{this, "textThemeName"};
    Bound<Text> textScore{this, "textScore"};
    Bound<Image> imageGaugeBar{this, "imageGaugeBar"};

    void SetItem(const StaticParams& params, Delegate<Params()> counted);
    void RefreshCellView() override;

private:
    Delegate<Params()> counted_;
};

/// The members, the best first.
class ResultCardScoreView : public View, public ScrollerDelegate {
public:
    Bound<Scroller> scroller{this, "scroller"};
    Bound<ResultCardScoreItem> cell{this, "cell"};
    Field<float> itemHeight{this, "itemHeight"};

    void SetData(std::vector<ResultCardScoreItem::StaticParams> list, ResultCardScoreItem::OnEventListener counted);
    void Refresh() override { scroller->RefreshActiveCellViews(); }

    void OnBuild() override { scroller->SetDelegate(*this); }
    int GetNumberOfCells(Scroller&) override { return int(staticParamsList_.size()); }
    float GetCellViewSize(Scroller&, int) override { return itemHeight; }
    CellView& GetCellView(Scroller&, int dataIndex, int cellIndex) override;

private:
    std::vector<ResultCardScoreItem::StaticParams> staticParamsList_;
    ResultCardScoreItem::OnEventListener onEventListener_;
};

}
