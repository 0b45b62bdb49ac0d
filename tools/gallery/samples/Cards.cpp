#include "app/frame/LocaleControl.h"
#include "app/view/ViewControl.h"
#include "data/ExtraResourceControl.h"
#include "features/cards/CardGetPopup.h"
#include "features/cards/CardSmallView.h"
#include "features/shared/ViewData.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

using enum CardGrade;

/// One after the other, they show all artists and themes.
const CardEntry& SomeCard(int number) {
    const auto cards = CardControl::FindAll([](const CardEntry& card) { return !card.IsMaterial(); });
    return *cards.at(size_t(number * 17) % cards.size());
}

const CardEntry& MaterialCard() {
    return *CardControl::FindAll([](const CardEntry& card) { return card.IsMaterial(); }).at(0);
}

template <class Face>
Face& PlaceFace(Easel& easel, const std::string& layout, float x, float y) {
    Face& face = easel.Open<Face>(layout);
    face.GetRectTransform().SetX(x);
    face.GetRectTransform().SetY(y);
    return face;
}

void ShowLargeFaces(Easel& easel) {
    Easel::Resize({1400, 788});
    const auto place = [&](int index) -> CardLargeView& {
        return PlaceFace<CardLargeView>(easel, "Widgets/CardLargeView", 44 + 272 * float(index % 5),
                                        index < 5 ? 40 : 420);
    };
    for (int grade = 0; grade < 5; ++grade)
        place(grade).Refresh(ViewData::SetCardLarge(SomeCard(0), CardGrade(grade), grade < 4 ? grade + 1 : 27));
    place(5).Refresh(ViewData::SetCardLarge(MaterialCard(), C, 1));
    place(6).Refresh(ViewData::GetLargeCardViewData(nullptr, SomeCard(0).Artist));
    place(7).Refresh(CardLargeView::Params());
    place(8).Refresh(ViewData::SetCardLarge(*CardControl::FindThemeToCardList(123).at(0), S, 5));
    CardLargeView& chosen = place(9);
    chosen.Refresh(ViewData::SetCardLarge(SomeCard(3), R, 99));
    chosen.ShowSelectEffect();
}

void ShowSmallFaces(Easel& easel) {
    auto next = [&, index = 0](const CardSmallView::Params& params) mutable {
        PlaceFace<CardSmallView>(easel, "Widgets/CardSmallView", 180 + 112 * float(index % 7), index < 7 ? 170 : 330)
            .RefreshWithMark(params);
        ++index;
    };
    for (int grade = 0; grade < 5; ++grade)
        next(ViewData::SetCardSmall(SomeCard(0), CardGrade(grade), grade < 4 ? grade + 1 : 27, false));
    next(ViewData::SetCardSmall(MaterialCard(), C, 1, false));
    next(ViewData::GetSmallCardViewData(nullptr, SomeCard(0).Artist, false));
    using Params = CardSmallView::Params;
    for (int number = 1;
         const auto state : {&Params::isEquip, &Params::isLock, &Params::isMaterial, &Params::isNew, &Params::isGray}) {
        Params params = ViewData::SetCardSmall(SomeCard(number++), A, 3, false);
        params.*state = true;
        next(params);
    }
    next(ViewData::SetCardSmall(SomeCard(9), EMPTY, 0, false));
    next({});
}

/// Opens so many new cards, and plays on for some seconds after the touch.
void Reveal(Easel& easel, CardGetPopup::TYPE type, int count, std::optional<float> seconds) {
    CardGetPopup::Params params;
    params.title = LocaleControl::GetString(21704024);
    params.itemType = type;
    params.iconPath = ExtraResourceControl::FindPath(type == CardGetPopup::TYPE::Premium ? 804 : 811);
    for (int i = 0; i < count; ++i)
        params.itemParams.push_back(
            ViewData::SetCardLarge(SomeCard(i + 1), std::array{S, B, C, A, B, C, C, R, B, C}[size_t(i % 10)], 1));
    ViewControl::OpenPopup("Custom/Popup_Card_Get", params);
    if (!seconds) return;
    easel.pilot.Tap("Touch");
    easel.pilot.Advance(*seconds);
}

using Pack = CardGetPopup::TYPE;

const Sample cardSamples[] = {
    {"Widgets/CardLargeView", ShowLargeFaces},
    {"Widgets/CardSmallView", ShowSmallFaces},
    {"Custom/Popup_Card_Get", [](Easel& easel) { Reveal(easel, Pack::Premium, 10, 5); }},
    {"Custom/Popup_Card_Get#a card", [](Easel& easel) { Reveal(easel, Pack::One, 1, {}); }},
    {"Custom/Popup_Card_Get#a pack", [](Easel& easel) { Reveal(easel, Pack::Premium, 10, {}); }},
    {"Custom/Popup_Card_Get#tearing", [](Easel& easel) { Reveal(easel, Pack::Normal, 5, 0.25f); }},
    {"Custom/Popup_Card_Get#turning", [](Easel& easel) { Reveal(easel, Pack::Normal, 5, 1.9f); }},
    {"Custom/Popup_Card_Get#one", [](Easel& easel) { Reveal(easel, Pack::One, 1, 2); }},
};

}

}
