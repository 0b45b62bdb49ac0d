#pragma once

#include "app/frame/TitleEmblemView.h"
#include "app/view/SceneView.h"
#include "app/view/parts/TipView.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/controls/Button.h"
#include "widgets/canvas/ButtonCache.h"
#include "widgets/canvas/SpritesComponent.h"

namespace kestrava {

/// The title: the name of the game, and below it the terms, a gauge, or the prompt to start.
class TitleView : public SceneView {
public:
    enum class EVENT { LinkTerms, CheckTerms, UncheckTerms, AgreeTerms, NewGame, DownloadConfirm, Login };
    enum class LOADING_TYPE { LoadingAsset, Download, Updating, Loading };

    Bound<GameObject> introBase{this, "introBase"};
    Bound<Animation> introAnim{this, "introAnim"};
    Bound<TitleEmblemView> introEmblem{this, "introEmblem"};

    Bound<GameObject> termsBase{this, "termsBase"};
    Bound<Text> termsHeading{this, "termsHeading"};
    Bound<Button> btnTerms{this, "btnTerms"};
    Bound<GameObject> termsCheck{this, "termsCheck"};
    Bound<SpritesComponent> termsTextSprites{this, "termsTextSprites"};
    Bound<Image> terms{this, "terms"};
    ButtonCache btnAgree{this, "btnAgree"};

    Bound<GameObject> loadingBase{this, "loadingBase"};
    Bound<Text> loadingText{this, "loadingText"};
    Bound<Text> loadingPercent{this, "loadingPercent"};
    Bound<GameObject> loadingTrack{this, "loadingTrack"};
    Bound<Image> loadingGauge{this, "loadingGauge"};
    Bound<TipView> tip{this, "tip"};

    Bound<GameObject> mainBase{this, "mainBase"};
    Bound<GameObject> waitingBase{this, "waitingBase"};  // while the player puts the download off
    Bound<Text> version{this, "version"};

    /// The emblems are taken only once.
    void ShowIntro(TitleEmblemView::Paths emblems);
    void HideIntro() { introBase->SetActive(false); }
    bool IsShowTitleIntro() const { return introBase->IsActive(); }
    bool IsIntroAnimCompleted() const { return !introAnim->IsPlaying(); }

    /// One page, with its box empty. Once ticked, it stays so.
    void ShowTerms(const std::string& btnAgreeText, std::string checkedSpriteName,
                   const std::string& uncheckedSpriteName);
    void HideTerms() { termsBase->SetActive(false); }
    bool IsTermCheck() const { return termsCheck->IsActive(); }

    void ShowLoading(LOADING_TYPE type);
    void ShowLoading() { loadingBase->SetActive(true); }  // of the kind that it was
    void HideLoading() { loadingBase->SetActive(false); }
    bool IsLoading() const { return loadingBase->IsActive(); }
    void StartLoadingGauge();
    void UpdateLoadingGauge(float progress);  // only forwards, until it is started anew

    void ShowMain() { mainBase->SetActive(true); }
    void HideMain() { mainBase->SetActive(false); }
    void ShowWaiting() { waitingBase->SetActive(true); }
    void HideWaiting() { waitingBase->SetActive(false); }
    bool IsTouchToStart() const { return mainBase->IsActive() || waitingBase->IsActive(); }
    void ShowVersion(const std::string& text);
    void HideVersion() { version->text = ""; }
    bool IsShowVersion() const { return !version->Shown().empty(); }

    void OnLink() { DoEvent(EVENT::LinkTerms); }
    void OnCheck();
    void OnAgree() { DoEvent(EVENT::AgreeTerms, IsTermCheck()); }
    void OnNewGame() { DoEvent(EVENT::NewGame); }
    void OnDownloadConfirm() { DoEvent(EVENT::DownloadConfirm); }
    void OnLogin() { DoEvent(EVENT::Login); }

    void OnUpdate() override;

private:
    std::string termsCheckedSpriteName_;
    float curProgress_ = -1;
    bool wasListening_ = false;
};

}
