#include "features/play/TestPlay.h"

#include "app/frame/LocaleControl.h"
#include "app/frame/SceneControl.h"
#include "app/frame/SystemControl.h"
#include "app/view/Fade.h"
#include "app/view/ViewControl.h"
#include "features/play/IngameView.h"
#include "features/play/TestStage.h"
#include "native/BgmPlayer.h"
#include "native/SeqSequencer.h"
#include "orrery/base/Format.h"
#include "orrery/stage/Platform.h"

namespace kestrava {

namespace {

using EVENT = IngameView::EVENT;

constexpr int missText = 630400010, retryText = 630400021, clearedText = 630400062, bestComboText = 630400063;
constexpr int quitText = 630400064, failedText = 630400065, damagedText = 630400066, songsText = 630400067;

std::optional<TestStage> chosen;

void Quit() { SystemControl::Quit(); }
void PlayAgain() { SceneControl::OpenScene(SCENE_TYPE::Ingame); }

void Tell(const char* icon, int titleText, std::string message, bool offersRetry) {
    Popup::Params params;
    params.icon = icon;
    params.title = LocaleControl::GetString(titleText);
    params.message = std::move(message);
    params.btnOkText = LocaleControl::GetString(offersRetry ? retryText : quitText);
    params.btnCancelText = offersRetry ? LocaleControl::GetString(quitText) : "";
    params.useBtnX = false;
    ViewControl::OpenNoticePopup(params, [offersRetry](bool isOk) {
        Fade::Out(Fade::black, 0.4f, isOk && offersRetry ? PlayAgain : Quit, -100);
    });
}

std::string ResultOf(const IngameStage& stage) {
    std::string text = Format("<size=34><b>{0:N0}</b></size>\n", stage.Score().CalcIngameScore().score);
    for (int judge = int(Note::JUDGEMENT::SuperPerfect); judge >= 0; --judge)
        text += Format("{0} <b>{1}</b>{2}", LocaleControl::GetString(missText - judge),
                       stage.Counts().JudgementCount.at(judge), judge > 0 ? "   " : "\n");
    return text + Format("{0} <b>{1}</b> / {2}", LocaleControl::GetString(bestComboText), stage.Counts().ComboCountMax,
                         stage.PlayNoteCount());
}

/// Hosts the play screen for one try. Every way out of it that is no new try ends the game.
class TestPlayScene : public based::Scene {
protected:
    void OnOpen() override {
        view_ = MainViewComponent()->Object().Get<IngameView>();
        for (const EVENT event : {EVENT::Lobby, EVENT::SelectMusic, EVENT::Error,
                                  EVENT::DeprecatedInterface_ClearAutoSync, EVENT::DeprecatedInterface_ClearTutorial})
            view_->AddEvent(event, Leaving(Quit));
        for (const EVENT event : {EVENT::Retry, EVENT::Restart}) view_->AddEvent(event, Leaving(PlayAgain));
        view_->AddEvent(EVENT::Clear, Method<&TestPlayScene::ShowResult>(this));
        view_->AddEvent(EVENT::Gameover, Method<&IngameView::ShowGameOverPopup>(view_.Get()));

        BgmPlayer::StopAll();
        Input::multiTouchEnabled = true;
        Platform::AllowScreenSaver(false);
        AddTask(view_, Load(view_));
    }
    void OnClose() override {
        Input::multiTouchEnabled = false;
        Platform::AllowScreenSaver(true);
        if (view_) view_->Unload();
    }
    void OnBack() override { view_->OnBack(); }
    void OnAppSuspend() override { view_->AppSuspend(); }
    void OnAppResume() override { view_->AppResume(); }

private:
    static Task Load(Ref<IngameView> view) {
        try {
            const auto datas = New<IngameLoadingDatas>();
            Task loading = TestStage::Load(chosen.value(), datas);
            co_await std::move(loading);
            IngameView::Switches = chosen->Switches();
            view->IsAutoPlay = chosen->autoPlayTick.has_value();
            view->TestPlayTime = datas->LoadedContext->TickToSec(chosen->autoPlayTick.value_or(0));
            view->Load(std::move(*datas), chosen->difficult);
        } catch (...) {
            Log::Caught("the test play");
            view->Root->SetActive(false);
            Fade::Close();
            Tell("ic-warn", failedText, LocaleControl::GetString(damagedText), true);
        }
    }

    // A lesson has faded out by itself.
    Delegate<void()> Leaving(void (*next)()) {
        return [next] { Fade::IsActive() ? next() : Fade::Out(Fade::black, 0.4f, next, -100); };
    }

    void ShowResult() {
        Tell("ic-trophy", clearedText, ResultOf(view_->Stage()), true);
        Fade::In(Fade::black, 0.4f);
    }

    Ref<IngameView> view_;
};

const RegisterScene<TestPlayScene> testPlayScene{SCENE_TYPE::Ingame};

}

void TestPlay::Open(const std::string& song, const std::string& difficulty) {
    chosen = TestStage::Named(song, difficulty);
    if (chosen) return Fade::Out(Fade::black, 0.01f, PlayAgain, -100);

    std::string names;
    for (const std::string& name : TestStage::Names()) names += (names.empty() ? "" : ", ") + name;
    Log::Error(Format("wanted one of {0} and easy, normal or hard, found '{1}' '{2}'", names, song, difficulty));
    Tell("ic-note", failedText, LocaleControl::GetString(songsText) + "\n" + names, false);
}

}
