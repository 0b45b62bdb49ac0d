#include "features/play/drawing/IngameArt.h"

#include "data/texts/LocaleControl.h"
#include "features/play/drawing/FeverFx.h"
#include "features/play/drawing/IngameColors.h"
#include "orrery/base/SideBySide.h"
#include "orrery/draw/Skin.h"
#include "orrery/draw/Typesetter.h"

namespace kestrava {

using namespace IngameColors;

namespace {

/// From the top of a capital over its middle to its foot.
using Shades = std::array<Color, 3>;

using Art = glint::UIAtlas::Art;

/// Collects what is to be drawn, draws the skins side by side, and puts all into the atlas.
class Studio {
public:
    explicit Studio(float screenScale) : screenScale_(screenScale) {}

    /// `detail` is how large it is mostly shown.
    void Order(Cutout& cutout, const std::string& name, float detail = 1) {
        orders_.push_back({&cutout, Skin::Named("play-" + name), screenScale_ * detail});
    }
    void Order(IngameArt::Sizes& sizes, const std::string& name, float detail) {
        Order(sizes.near, name + "-near", detail);
        Order(sizes.middle, name + "-middle", detail * 0.62f);
        Order(sizes.far, name + "-far", detail * 0.38f);
    }
    void OrderInPixels(Cutout& cutout, const std::string& name) { Order(cutout, name, 1 / screenScale_); }

    /// Light letters in a dark rim, on their baseline. `anchor` 0.5 centres them, 1 makes them end there.
    void Letter(Cutout& cutout, int textCode, float size, const Shades& shades, float anchor) {
        Vec2 origin;
        Picture picture = Typeset(LocaleControl::GetString(textCode), size, shades, 1.5f, origin);
        const Vec2 whole = picture.Size() / screenScale_;
        cutout.box = {-whole.x * anchor, -origin.y / screenScale_, whole.x, whole.y};
        Add({std::to_string(textCode), std::move(picture)}, &cutout);
    }
    /// The same for one sign of a number. All have a cell of one size, and lie on the baseline at their pivot.
    void Digit(const std::string& name, const std::string& text, float size, const Shades& shades) {
        constexpr Vec2 cell{1, 1.25f}, pivot{0.5f, 0.76f};
        Vec2 origin;
        const Picture drawn = Typeset(text, size, shades, 0, origin);
        const Vec2 room = cell * size * screenScale_;
        Picture picture(int(std::ceil(room.x)), int(std::ceil(room.y)));
        const Vec2 corner = picture.Size() * pivot - Vec2{drawn.Size().x / 2, origin.y};
        picture.Copy(drawn, int(std::lround(corner.x)), int(std::lround(corner.y)));
        Add({name, std::move(picture), {}, {-pivot.x, -pivot.y, pivot.x - 1, pivot.y - 1}});
    }
    /// All feathers of the gauge, from the badge outwards.
    void Wing(const std::string& name, const std::array<Color, IngameArt::feathers>& colors) {
        const Skin skin = Skin::Named("play-wing");
        Picture picture = skin.Render(skin.Size(), screenScale_);
        for (int y = 0; y < picture.Height(); ++y) {
            for (int x = 0; x < picture.Width(); ++x) {
                const Vec2 place = Vec2{float(x), float(y)} / screenScale_;
                const float upright = place.x - 2 - 0.36f * (place.y + 0.06f * place.x - 12.2f);  // without their slant
                const int feather = std::clamp(int(upright / IngameArt::featherWidth), 0, IngameArt::feathers - 1);
                picture.Set(x, y, (Color::Of(picture.At(x, y)) * colors.at(feather)).ToBytes());
            }
        }
        Add({name, std::move(picture)});
    }

    void Fill(glint::UIAtlas& atlas) {
        SideBySide(orders_.size(), [this](size_t index) { orders_[index].Draw(); });
        for (Ordered& order : orders_) Add({order.skin.Name(), std::move(order.picture)}, order.cutout);
        atlas.Fill(art_, 1 / screenScale_);
        for (size_t index = 0; index < art_.size(); ++index) {
            if (!cutouts_[index]) continue;
            const Box uv = atlas.ToTexCoords(atlas.SpriteList()[index]->outer);
            cutouts_[index]->uv = {uv.x, 1 - uv.Max().y, uv.width, uv.height};
        }
    }

private:
    struct Ordered {
        Cutout* cutout;
        Skin skin;
        float scale;
        Picture picture;

        void Draw() {
            Edges pad;
            picture = skin.Render(skin.Size(), scale, &pad);
            const Vec2 corner = Vec2{pad.left, pad.top} / -scale;
            cutout->box = Box::Between(corner, corner + picture.Size() / scale);
        }
    };

    void Add(Art art, Cutout* cutout = nullptr) {
        art_.push_back(std::move(art));
        cutouts_.push_back(cutout);
    }

    Picture Typeset(const std::string& text, float size, const Shades& shades, float spacing, Vec2& origin) const {
        Picture picture = Typesetter::Render(
            text, {.face = Face::Extra, .size = size, .spacing = spacing, .outline = size / 11}, screenScale_, &origin);
        for (int y = 0; y < picture.Height(); ++y) {
            const float down = 1 + (float(y) - origin.y) / (0.72f * size * screenScale_);
            const Color shade = Mix(Mix(shades[0], shades[1], Ramp(down, 0, 0.5f)), shades[2], Ramp(down, 0.5f, 1));
            for (int x = 0; x < picture.Width(); ++x)
                picture.Set(x, y, (Color::Of(picture.At(x, y)) * shade).ToBytes());
        }
        return picture;
    }

    float screenScale_;
    std::vector<Ordered> orders_;
    std::vector<Art> art_;
    std::vector<Cutout*> cutouts_;  // for each picture; null where only widgets show it
};

void OrderNotes(Studio& studio, IngameArt& art, float detail) {
    constexpr std::array names{"tap", "start", "joint", "end", "slide", "star", "event"};
    for (size_t head = 0; head < names.size(); ++head) {
        studio.Order(art.heads.at(head), names[head], detail);
        studio.Order(art.halos.at(head), names[head] + std::string("-halo"), detail / 2);
    }
    studio.Order(art.dash, "dash", detail);
    studio.Order(art.chevron, "chevron", detail);
    for (const auto& [cutout, name] : {std::pair{&art.guide, "guide"},
                                       {&art.gemGuide, "gem-guide"},
                                       {&art.ring, "ring"},
                                       {&art.splinters, "splinters"}})
        studio.Order(*cutout, name, detail);
}

void LetterAll(Studio& studio, IngameArt& art) {
    constexpr int missText = 630400010, feverText = 630400011;
    constexpr std::array<Shades, 4> judgements{{{Rgb(0xD6D3EE), Rgb(0xB0ADD3), Rgb(0x8A86B8)},
                                                {white, Rgb(0xB8FFD9), green},
                                                {white, Rgb(0xFFE9A8), gold},
                                                {white, Rgb(0xA7E6FF), Rgb(0xFF8FC4)}}};
    constexpr std::array<Shades, 4> fevers{{{white, green, Rgb(0xC6F24A)},
                                            {white, pink, Rgb(0xFF9A6A)},
                                            {white, gold, Rgb(0xFF8A3A)},
                                            {white, Rgb(0xCFE9FF), Rgb(0xB48CFF)}}};
    for (int index = 0; index < 4; ++index) {
        studio.Letter(art.judgementWords.at(index), missText - index, 25, judgements.at(index), 0.5f);
        studio.Letter(art.feverWords.at(index), feverText + index, 38, fevers.at(index), 1);
    }

    constexpr Shades plain{white, white, Rgb(0xDDD8FF)};
    for (int digit = 0; digit < 10; ++digit) {
        studio.Digit("combo" + std::to_string(digit), std::to_string(digit), 47, plain);
        studio.Digit("score" + std::to_string(digit), std::to_string(digit), 40, plain);
    }
    studio.Digit("comma", ",", 40, plain);
}

// In the order of the gauge's frames: the life in three states, the levels, and the last level's round of colours.
void FeatherAll(Studio& studio) {
    std::array<Color, IngameArt::feathers> colors;
    const auto wing = [&](const std::string& name, Color inner, Color outer) {
        for (int feather = 0; feather < IngameArt::feathers; ++feather)
            colors.at(feather) = Mix(inner, outer, float(feather) / (IngameArt::feathers - 1));
        studio.Wing(name, colors);
    };
    wing("wing-white", white, white);
    wing("wing-safe", green, green);
    wing("wing-hurt", gold, gold);
    wing("wing-low", red, red);
    for (int level = int(FEVER::Begin); level < int(FEVER::FeverFinal); ++level) {
        const FeverStyle& style = FeverFx::StyleOf(FEVER(level));
        wing("wing-" + std::to_string(level), style.second, style.main);
    }
    for (int turn = 0; turn < IngameArt::feathers; ++turn) {
        for (int feather = 0; feather < IngameArt::feathers; ++feather) colors.at(feather) = Prism(feather + turn);
        studio.Wing("wing-prism" + std::to_string(turn), colors);
    }
}

}

IngameArt::IngameArt(glint::UIAtlas& atlas, float screenScale, float noteWidth) {
    Studio studio(screenScale);
    for (const auto& [cutout, name] : {std::pair{&white, "white"},
                                       {&hair, "hair"},
                                       {&soft, "soft"},
                                       {&beam, "beam"},
                                       {&lane, "lane"},
                                       {&glow, "glow"},
                                       {&streak, "streak"}})
        studio.OrderInPixels(*cutout, name);
    for (const auto& [cutout, name] : {std::pair{&spark, "spark"},
                                       {&dot, "dot"},
                                       {&wall, "wall"},
                                       {&truss, "truss"},
                                       {&lamp, "lamp"},
                                       {&pill, "pill"},
                                       {&stick, "stick"},
                                       {&crowd, "crowd"},
                                       {&core, "core"},
                                       {&kite, "kite"},
                                       {&wingUnfilled, "wing-unfilled"},
                                       {&badge, "badge"},
                                       {&badgeRim, "badge-rim"},
                                       {&heart, "heart"},
                                       {&mark, "mark"}})
        studio.Order(*cutout, name);
    OrderNotes(studio, *this, noteWidth / noteUnits);
    LetterAll(studio, *this);
    FeatherAll(studio);
    studio.Fill(atlas);
}

}
