#include "features/shared/cards/CardGetPopup.h"

#include "data/AssetSounds.h"
#include "data/texts/LocaleControl.h"
#include "native/SoundFx.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardGetPopup> cardGetPopup{
    "CardGetPopup", {{"OnAppearClick", &CardGetPopup::OnAppearClick}, {"OnAppearEquip", &CardGetPopup::OnAppearEquip}}};

CardGetPopup::Params::Params()
    : btnEquipText(LocaleControl::GetString(120104003)), btnNextText(LocaleControl::GetString(120104002)),
      touchText(LocaleControl::GetString(120103001)), openNormalSound(AssetSounds::SOUND_OPENNORMAL),
      openPremiumSound(AssetSounds::SOUND_OPENPREMIUM), receiveWindSound(AssetSounds::SOUND_RECIVEWIND),
      cardReceiveSound(AssetSounds::SOUND_CARDRECIEVE), equipSound(AssetSounds::SOUND_EQUIP) {
    btnOkText = LocaleControl::GetString(120104001);
}

void CardGetPopup::Result::Clear() {
    Popup::Result::Clear();
    isEquip = false;
}

void CardGetPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    GetResult<Result>().isEquip = isEquip_ = params.preEquip;
    currentIndex_ = 0;
    state_ = STATE::Back;
    type_ = params.iconPath ? params.itemType : TYPE::One;
    HideAll();

    if (type_ == TYPE::Normal) openCardPackNormal->ShowPack(params.iconPath, params.itemParams.size());
    if (type_ == TYPE::Premium) openCardPackPremium->ShowPack(params.iconPath, params.itemParams.size());
    Opening().Open(Method<&CardGetPopup::OnNext>(this), params.touchText,
                   type_ == TYPE::Premium ? params.openPremiumSound : params.openNormalSound,
                   params.itemType == TYPE::One ? params.state : OpenCardOneView::STATE::Loop);
}

OpenCardOneView& CardGetPopup::Opening() const {
    if (type_ == TYPE::Premium) return *openCardPackPremium;
    return type_ == TYPE::Normal ? *openCardPackNormal : *openCardOne;
}

void CardGetPopup::HideAll() {
    wait_.Stop();
    openCardOne->Close();
    openCardPackNormal->Close();
    openCardPackPremium->Close();
    for (const auto& page : appearCardGroup) page->Close();
    foot->SetActive(false);
    messageBase.SetActive(false);
}

void CardGetPopup::OnNext() {
    if (!IsOpened()) return;
    if (state_ == STATE::Back && Opening().State() == OpenCardOneView::STATE::Loop) return Opening().OnTouch();
    if (state_ != STATE::Back && !Page().IsDone()) return;
    if (IsNext()) ShowNextPage();
    else NextEnd();
}

void CardGetPopup::ShowNextPage() {
    HideAll();
    const Params& params = GetParam<Params>();
    const auto left = std::span(params.itemParams).subspan(currentIndex_);
    state_ = STATE::Card1X;
    while (type_ != TYPE::One && state_ != STATE::Card10X && size_t(Page().appearCardCount.value) < left.size())
        state_ = STATE(int(state_) + 1);
    const size_t count = std::min(left.size(), size_t(Page().appearCardCount.value));
    Page().Refresh(left.first(count));
    currentIndex_ += count;

    foot->SetActive(true);
    btnOk.SetText(IsNext() ? params.btnNextText : params.btnOkText);
    btnOk.SetInteractable(false);
    btnEquip.SetActive(!IsNext() && !params.preEquip && !params.isMaterialCard && params.isForDeck);
    btnEquip.SetText(params.btnEquipText);
    btnEquip.SetInteractable(false);
    wait_.Once(this, 0.2f, Method<&CardGetPopup::OpenPage>(this));
}

void CardGetPopup::OpenPage() {
    const Params& params = GetParam<Params>();
    const bool isSelect = params.state == OpenCardOneView::STATE::Select && state_ == STATE::Card1X;
    Page().Open(params.cardReceiveSound, isSelect, Method<&CardGetPopup::OnPageDone>(this));
    if (IsNext()) return;
    wait_.Once(this, Page().appearTimeInterval * float(Page().appearCardCount + 1),
               [this] { messageBase.SetActive(true); });
}

void CardGetPopup::OnPageDone() {
    btnOk.SetInteractable(true);
    btnEquip.SetInteractable(true);
}

void CardGetPopup::OnAppearClick() {
    SoundFx::Play(SelectSound);
    OnNext();
}

void CardGetPopup::OnAppearEquip() {
    SoundFx::Play(GetParam<Params>().equipSound);
    btnEquip.SetInteractable(false);
    btnEquip.SetText(LocaleControl::GetString(630700043));
    GetResult<Result>().isEquip = isEquip_ = true;
}

void CardGetPopup::NextEnd() {
    GetResult<Result>().isEquip = isEquip_;  // being hidden and shown again has cleared the result
    OnOk();
}

}
