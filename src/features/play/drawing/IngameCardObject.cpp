#include "features/play/drawing/IngameCardObject.h"

#include "features/play/rules/IngameCards.h"
#include "orrery/draw/Skin.h"
#include "orrery/draw/Typesetter.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace kestrava {

static const Register<IngameCardObject> ingameCardObject{"IngameCardObject"};

namespace {

constexpr Vec2 cardSize{92, 130}, signatureSize{80, 80}, jacketSize{52, 52};
constexpr float margin = 4;  // the frame reaches beyond the photo

Picture Empty(Vec2 size) {
    const Vec2 pixels = size * Screen::Scale();
    return {int(std::lround(pixels.x)), int(std::lround(pixels.y))};
}

Picture Rounded(const Ptr<Texture>& texture, Vec2 size) {
    if (!texture) return Empty(size);
    const Picture mask = Skin::Named("fill8").Render(size, Screen::Scale());
    Picture picture = texture->Read().Resized(mask.Width(), mask.Height());
    for (int y = 0; y < mask.Height(); ++y)
        for (int x = 0; x < mask.Width(); ++x)
            if (const float cover = Color::Of(mask.At(x, y)).a; cover < 1)
                picture.Set(x, y, (Color::Of(picture.At(x, y)) * cover).ToBytes());
    return picture;
}

// `center` counts from the photo's top left corner.
void Lay(Picture& face, const Picture& part, Vec2 center) {
    const Vec2 corner = (center + Vec2{margin, margin}) * Screen::Scale() - part.Size() / 2;
    face.Blend(part, int(std::lround(corner.x)), int(std::lround(corner.y)));
}

void Lay(Picture& face, const std::string& skin, Vec2 size, Vec2 center) {
    Lay(face, Skin::Named(skin).Render(size, Screen::Scale()), center);
}

void LayGrade(Picture& face, const IngameCard& card) {
    const std::string grade(1, "CBASR"[std::clamp(card.Grade, 0, IngameCard::gradeR)]);
    Lay(face, "card-small-" + grade, cardSize, cardSize / 2);
    const Vec2 foot{cardSize.x / 2, cardSize.y - 11.5f};
    if (card.Grade >= IngameCard::gradeR) {
        Lay(face, "card-level", {40, 14}, foot);
        const TextStyle style{.face = Face::Extra, .size = 12.5f};
        return Lay(face, Typesetter::Render(std::to_string(card.Level), style, Screen::Scale()), foot);
    }
    for (int star = 0; star < 5; ++star)
        Lay(face, star < card.Level ? "star-" + grade : "star-none", {10.4f, 10.4f},
            foot + Vec2{13.4f * float(star - 2)});
}

Picture FrameOf(const IngameCard& card) {
    Picture frame = Empty(cardSize + Vec2{2 * margin, 2 * margin});
    if (card.cardType == IngameCard::CardType::Card) LayGrade(frame, card);
    if (card.cardType == IngameCard::CardType::LiveTheme) Lay(frame, "play-card-live", cardSize, cardSize / 2);
    return frame;
}

Picture PhotoOf(const IngameCard& card) {
    if (card.cardType != IngameCard::CardType::None && card.Photo) return Rounded(card.Photo, cardSize);
    Picture slot = Skin::Named("card-slot").Render(cardSize, Screen::Scale());
    slot.Blend(Rounded(card.Photo, cardSize), 0, 0);
    return slot;
}

// Whole inside a square, as it comes.
Picture IconOf(const Ptr<Texture>& texture) {
    constexpr Vec2 size{26, 26};
    if (!texture) return Empty(size);
    const Vec2 shape = texture->Size() * (size.x * Screen::Scale() / std::max(texture->Size().x, texture->Size().y));
    return texture->Read().Resized(int(std::ceil(shape.x)), int(std::ceil(shape.y)));
}

std::string NameOf(char kind, int member) { return {kind, char('0' + member / 10), char('0' + member % 10)}; }

}

void IngameCardAtlas::Fill(glint::UIAtlas& atlas, const IngameCards& cards, const Ptr<Texture>& jacket,
                           const Ptr<Texture>& collectIcon) {
    std::vector<glint::UIAtlas::Art> art{{"jacket", Rounded(jacket, jacketSize)},
                                         {"collect_icon", IconOf(collectIcon)},
                                         {"glow", Skin::Named("play-card-glow").Render(cardSize, Screen::Scale())}};
    for (int place = 0; place < std::max(1, int(cards.Count())); ++place) {  // without members, the empty place
        const IngameCard& card = cards.At(place);
        const int member = cards.MemberAt(place);
        art.push_back({NameOf('c', member), PhotoOf(card)});
        art.push_back({NameOf('g', member), FrameOf(card)});
        art.push_back({NameOf('s', member), Rounded(card.isSignature ? card.Signature : nullptr, signatureSize)});
    }
    atlas.Fill(art, 1 / Screen::Scale());
}

void IngameCardObject::Refresh(int member) {
    Fill->SetSpriteName(NameOf('c', member));
    Tier->SetSpriteName(NameOf('g', member));
    Signature->SetSpriteName(NameOf('s', member));
}

void IngameCardObject::ShowGlow(Color color) {
    Glow->Object().SetActive(true);
    Glow->SetColor(color);
}

}
