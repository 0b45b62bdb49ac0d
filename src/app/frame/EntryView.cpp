#include "app/frame/EntryView.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<EntryView> entryView{"EntryView"};

void EntryView::SetPlaying(bool play) {
    partner.AnimationPlayAndShow(false);
    tolvan.AnimationPlayAndShow(play);
}

void EntryView::OnUpdate() {
    if (tolvan.AnimationAutoHide()) {
        DoEvent(EVENT::DoneTolvan);
        partner.AnimationPlayAndShow(true);
    } else if (partner.AnimationAutoHide()) {
        DoEvent(EVENT::DonePartner);
    }
}

}
