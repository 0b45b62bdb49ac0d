#include "features/cards/tickets/SelectCardPopups.h"

#include "app/view/parts/TimeLeft.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/cards/EachArtist.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

static const Register<SelectCardCell> selectCardCell{"SelectCardCell"};
static const Register<SelectCardPopup> selectCardPopup{"SelectCardPopup"};
static const Register<SelectCardDetailPopup> selectCardDetailPopup{"SelectCardDetailPopup"};
static const Register<SpecialCardTicketPopup> specialCardTicketPopup{"SpecialCardTicketPopup"};

void SelectCardCell::UpdateLock(DateTime openingDate) {
    openingDate_ = openingDate;
    ShowLock();
}

void SelectCardCell::OnUpdate() {
    if (lockObject->IsActive()) ShowLock();
}

void SelectCardCell::ShowLock() {
    const DateTime now = TimeControl::CurrentTime();
    const bool isLocked = openingDate_ > now;
    baseButton->interactable = !isLocked;
    lockObject->SetActive(isLocked);
    if (!isLocked) return;
    remainText->text = TimeLeft::InDays(openingDate_ - now, 21704005);
}

void SelectCardPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    ticketCount->text = params.ticketCountText;
    Ref<GameObject> shelf;
    for (int lastArtistCode = -1; const Ptr<CardEntry>& card : params.cards) {
        if (std::exchange(lastArtistCode, card->ArtistCode()) != card->ArtistCode())
            shelf = AddArtist(*card).Find("Shelf/Cards");
        SelectCardCell& cell = items.Add(*shelf);
        cell.cardView->Refresh(ViewData::SetCardSmall(*card, params.grade, params.level, true));
        cell.owned->Show(*card);
        cell.UpdateLock(card->OpeningTime() > 0 ? TimeExtension::MsToDateTime(card->OpeningTime()) : DateTime());
        cell.baseButton->Clicked.Add({this, [this, &cell] { OnClickItem(cell.Object()); }});
    }
}

GameObject& SelectCardPopup::AddArtist(const CardEntry& card) {
    GameObject& section = artistItems.Add();
    EachArtist& heading = *section.GetBelow<EachArtist>();
    if (card.Artist) heading.UpdateArtistName(card.Artist->Name(), card.Artist->Position());
    return section;
}

void SelectCardDetailPopup::OnBuildContents() {
    Popup::OnBuildContents();
    card->Refresh(GetParam<Params>().cardParam);
    card->ShowReflection();
}

void SpecialCardTicketPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    ticketCount->text = Format(LocaleControl::GetString(21704019), params.ticketCount);
    profile->UpdateFace(params.emblemImagePath);
    profile->UpdateProfileName(params.groupName);
}

}
