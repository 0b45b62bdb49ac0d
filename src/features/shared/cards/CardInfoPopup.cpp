#include "features/shared/cards/CardInfoPopup.h"

#include "app/view/ViewControl.h"
#include "data/URLsControl.h"
#include "features/cards/CardControl.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardInfoPopup> cardInfoPopup{"CardInfoPopup", {{"OnClickCard", &CardInfoPopup::OnClickCard}}};
static const Register<CardPortraitPopup> cardPortraitPopup{
    "CardPortraitPopup", {{"OnClickCardDetatilOK", &CardPortraitPopup::OnClickCardDetatilOK}}};

Ref<Popup> CardInfoPopup::Show(const CardEntry& card, CardLargeView::Params face, Delegate<void()> closed) {
    Params params = PopupTexts{.icon = 50403010, .title = 50403011, .ok = 50403012}.ToParams<Params>();
    params.cardLargeParam = std::move(face);
    if (const Ptr<ArtistEntry>& artist = card.Artist) {
        params.artist = artist->Name();
        params.birthday = artist->Birthday();
        params.debutDay = artist->Debut();
        params.debutWork = artist->DebutAlbum();
    }
    return ViewControl::OpenPopup("Custom/Popup_Card_Info", params, ViewControl::WhenClosed(std::move(closed)));
}

void CardInfoPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    card->Refresh(params.cardLargeParam.value_or(CardLargeView::Params()));
    artist->text = params.artist;
    birthday->text = params.birthday;
    debutDay->text = params.debutDay;
    debutWork->text = params.debutWork;
}

void CardInfoPopup::OnClickCard() {
    const auto& face = GetParam<Params>().cardLargeParam;
    if (!face) return;
    Hide();
    const Ref<Popup> portrait = CardPortraitPopup::Show(*face, {this, [this] { Show(); }});
    if (portrait) closePortrait_ = portrait->Aborter();
}

Ref<Popup> CardPortraitPopup::Show(CardLargeView::Params face, Delegate<void()> closed, const std::string& okText) {
    Params params = PopupTexts{.ok = 114004102}.ToParams<Params>();
    if (!okText.empty()) params.btnOkText = okText;
    params.cardLargeParam = std::move(face);
    return ViewControl::OpenPopup("Custom/Popup_Card_PortraitView", params, ViewControl::WhenClosed(std::move(closed)));
}

void CardPortraitPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const CardLargeView::Params& face = GetParam<Params>().cardLargeParam;
    card->Refresh(face, {this, [this, closeUp = face.closeUpPath] {
        if (closeUp) URLsControl::SetCdnTexture(card->photo, closeUp);  // the usual one stays until this is there
    }});
}

void CardPortraitPopup::OnLateUpdate() { enlarged->SetScale(Canvas::ScaleToFill(cardSpace)); }

}
