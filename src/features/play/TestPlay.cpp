#include "features/play/TestPlay.h"

#include "app/frame/LocaleControl.h"
#include "app/frame/SceneControl.h"
#include "app/frame/SystemControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "features/play/IngameView.h"
#include "features/play/TestPlayResultPopup.h"
#include "features/play/TestStage.h"
#include "native/BgmPlayer.h"
#include "native/SeqSequencer.h"
#include "native/VideoControl.h"
#include "orrery/base/Format.h"
#include "orrery/stage/Platform.h"

namespace kestrava {

namespace {

using EVENT = IngameView::EVENT;

constexpr int retryText = 630400021, clearedText = 630400062, quitText = 630400064;
constexpr int failedText = 630400065, damagedText = 630400066, songsText = 630400067;

std::optional<TestStage> chosen;

void Quit() { SystemControl::Quit(); }
void PlayAgain() { SceneControl::OpenScene(SCENE_TYPE::Ingame); }

Popup::Params Notice(const char* icon, int titleText, bool offersRetry) {
    Popup::Params params;
    params.icon = icon;
    params.title = LocaleControl::GetString(titleText);
    params.btnOkText = LocaleControl::GetString(offersRetry ? retryText : quitText);
    params.btnCancelText = offersRetry ? LocaleControl::GetString(quitText) : "";
    params.useBtnX = false;
    return params;
}

void RetryOrQuit(bool retries) { Fade::Out(Fade::black, 0.4f, retries ? PlayAgain : Quit, -100); }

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
        if (VideoControl::Instance()) VideoControl::Instance()->Close();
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
            Popup::Params params = Notice("ic-warn", failedText, true);
            params.message = LocaleControl::GetString(damagedText);
            ViewControl::OpenNoticePopup(params, RetryOrQuit);
        }
    }

    // A lesson has faded out by itself.
    Delegate<void()> Leaving(void (*next)()) {
        return [next] { Fade::IsActive() ? next() : Fade::Out(Fade::black, 0.4f, next, -100); };
    }

    void ShowResult() {
        TestPlayResultPopup::Params params;
        static_cast<Popup::Params&>(params) = Notice("ic-trophy", clearedText, true);
        params.score = view_->Stage().Score().CalcIngameScore().score;
        params.tally = view_->Stage().Counts();
        params.hideScene = false;
        params.useBlind = true;
        ViewControl::OpenPopup("Custom/Popup_TestPlayResult", params, ViewControl::WhenAnswered(RetryOrQuit));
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
    Popup::Params params = Notice("ic-note", failedText, false);
    params.message = LocaleControl::GetString(songsText) + "\n" + names;
    ViewControl::OpenNoticePopup(params, [](bool) { Quit(); });
}

}
