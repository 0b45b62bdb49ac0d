#include "app/frame/TitleView.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/popups/Popup.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"

namespace kestrava {

static const Register<TitleView> titleView{
    "TitleView",
    {
        {"OnLink", &TitleView::OnLink},
        {"OnCheck", &TitleView::OnCheck},
        {"OnAgree", &TitleView::OnAgree},
        {"OnNewGame", &TitleView::OnNewGame},
        {"OnDownloadConfirm", &TitleView::OnDownloadConfirm},
        {"OnLogin", &TitleView::OnLogin},
    },
};

void TitleView::ShowIntro(TitleEmblemView::Paths emblems) {
    introBase->SetActive(true);
    if (!introEmblem->IsSetup()) introEmblem->SetEmblem(std::move(emblems));
}

void TitleView::ShowTerms(const std::string& btnAgreeText, std::string checkedSpriteName,
                          const std::string& uncheckedSpriteName) {
    termsBase->SetActive(true);
    termsCheckedSpriteName_ = std::move(checkedSpriteName);
    termsCheck->SetActive(false);
    btnTerms->interactable = true;
    btnAgree.SetText(btnAgreeText);
    terms->sprite = termsTextSprites->GetSprite(uncheckedSpriteName);
}

void TitleView::OnCheck() {
    termsCheck->SetActive(true);
    btnTerms->interactable = false;
    terms->sprite = termsTextSprites->GetSprite(termsCheckedSpriteName_);
    DoEvent(EVENT::CheckTerms);
}

void TitleView::ShowLoading(LOADING_TYPE type) {
    static constexpr std::array labels{101, 102, 104, 103};
    ShowLoading();
    loadingText->text = LocaleControl::GetString(labels.at(size_t(type)));
    loadingPercent->Object().SetActive(type != LOADING_TYPE::Loading);
    loadingTrack->SetActive(type != LOADING_TYPE::LoadingAsset);
}

void TitleView::StartLoadingGauge() {
    curProgress_ = -1;
    UpdateLoadingGauge(0);
}

void TitleView::UpdateLoadingGauge(float progress) {
    if (Clamp01(progress) <= curProgress_) return;
    curProgress_ = Clamp01(progress);
    loadingGauge->fillAmount = curProgress_;
    loadingPercent->text = FormatValue(curProgress_, "0.#%");
}

void TitleView::ShowVersion(const std::string& text) {
    version->text = FormatOrLog(LocaleControl::GetString(630000003), text);
}

// The prompt also takes any key, but not the one that has just closed a popup.
void TitleView::OnUpdate() {
    const bool listens = mainBase->IsSeen() && !Popup::Focused() && !LoadingIndicator::IsActive();
    const auto starts = [](const KeyEvent& event) {
        return event.down && !event.repeat &&
               (event.key == Key::Return || event.key == Key::Space || event.symbol > ' ');
    };
    if (std::exchange(wasListening_, listens) && listens && std::ranges::any_of(Input::Keys(), starts)) OnNewGame();
}

}
