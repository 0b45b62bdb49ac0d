#include "features/play/drawing/IngameCardObject.h"

#include "features/play/drawing/IngameCards.h"
#include "orrery/draw/Typesetter.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace kestrava {

static const Register<IngameCardObject> ingameCardObject{"IngameCardObject"};

namespace {

constexpr Vec2 cardSize{92, 130};
constexpr float margin = 4;  // the frame reaches beyond the photo

Picture Rounded(const Texture& texture, Vec2 size) {
    const Picture mask = Skin::Named("fill8").Render(size, Screen::Scale());
    Picture picture = texture.Read().Resized(mask.Width(), mask.Height());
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

Picture FaceOf(const IngameCard& card) {
    const Vec2 whole = (cardSize + Vec2{2 * margin, 2 * margin}) * Screen::Scale(), center = cardSize / 2;
    Picture face(int(std::lround(whole.x)), int(std::lround(whole.y)));
    if (card.cardType == IngameCard::CardType::None || !card.Photo) Lay(face, "card-slot", cardSize, center);
    if (card.Photo) Lay(face, Rounded(*card.Photo, cardSize), center);
    if (card.cardType == IngameCard::CardType::Card) LayGrade(face, card);
    if (card.cardType != IngameCard::CardType::LiveTheme) return face;

    Lay(face, "play-card-live", cardSize, center);
    if (card.isSignature && card.Signature) Lay(face, Rounded(*card.Signature, {80, 80}), center + Vec2{0, 22});
    return face;
}

}

IngameCardFaces::IngameCardFaces(const IngameCards& cards, const Ptr<Texture>& jacket)
    : scale_(Screen::Scale()), atlas_(scale_ > 2 ? 2048 : 1024) {
    if (jacket) jacket_ = atlas_.Add(Rounded(*jacket, {52, 52}));
    for (int place = 0; place < int(cards.Count()); ++place)
        faces_[cards.MemberAt(place)] = atlas_.Add(FaceOf(cards.At(place)));
}

bool IngameCardFaces::IsSharp() const { return scale_ == Screen::Scale(); }

const Sprite& IngameCardFaces::Of(int member) const {
    static const Sprite none;
    const auto found = faces_.find(member);
    return found == faces_.end() ? none : found->second;
}

void IngameCardObject::Show(RawImage& image, const Sprite& sprite) {
    image.texture = sprite.texture;
    image.uv = Box{sprite.uv.x, 1 - sprite.uv.Max().y, sprite.uv.width, sprite.uv.height};
}

void IngameCardObject::ShowGlow(Color color) {
    glow->Object().SetActive(true);
    glow->color = color;
}

}
