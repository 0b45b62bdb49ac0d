#include "features/play/drawing/IngameArt.h"

#include "app/frame/LocaleControl.h"
#include "features/play/drawing/IngameColors.h"
#include "orrery/draw/Atlas.h"
#include "orrery/draw/Skin.h"
#include "orrery/draw/Typesetter.h"

#include <future>

namespace kestrava {

using namespace IngameColors;

namespace {

/// From the top of a capital over its middle to its foot.
using Shades = std::array<Color, 3>;

/// Collects what is to be drawn, draws the skins side by side, and puts all into one atlas.
class Studio {
public:
    explicit Studio(float screenScale) : screenScale_(screenScale), atlas_(screenScale > 1.8f ? 4096 : 2048) {}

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
    Cutout Letter(const std::string& text, float size, const Shades& shades, float anchor, float spacing = 0) {
        Vec2 origin;
        Picture picture = Typesetter::Render(
            text, {.face = Face::Extra, .size = size, .spacing = spacing, .outline = size / 11}, screenScale_, &origin);
        for (int y = 0; y < picture.Height(); ++y) {
            const float down = 1 + (float(y) - origin.y) / (0.72f * size * screenScale_);
            const Color shade = Mix(Mix(shades[0], shades[1], Ramp(down, 0, 0.5f)), shades[2], Ramp(down, 0.5f, 1));
            for (int x = 0; x < picture.Width(); ++x)
                picture.Set(x, y, (Color::Of(picture.At(x, y)) * shade).ToBytes());
        }
        const Vec2 whole = picture.Size() / screenScale_;
        return {atlas_.Add(picture), {-whole.x * anchor, -origin.y / screenScale_, whole.x, whole.y}};
    }

    void Finish() {
        constexpr size_t hands = 4;
        std::vector<std::future<void>> work;
        for (size_t hand = 0; hand < hands; ++hand) {
            work.push_back(std::async(std::launch::async, [this, hand] {
                for (size_t index = hand; index < orders_.size(); index += hands) orders_[index].Draw();
            }));
        }
        for (auto& done : work) done.get();
        for (const Ordered& order : orders_) order.cutout->sprite = atlas_.Add(order.picture);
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

    float screenScale_;
    Atlas atlas_;
    std::vector<Ordered> orders_;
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
        art.judgementWords.at(index) =
            studio.Letter(LocaleControl::GetString(missText - index), 25, judgements.at(index), 0.5f, 1.5f);
        art.feverWords.at(index) =
            studio.Letter(LocaleControl::GetString(feverText + index), 38, fevers.at(index), 1, 1.5f);
    }

    constexpr Shades plain{white, white, Rgb(0xDDD8FF)};
    for (int digit = 0; digit < 10; ++digit) {
        art.combo.digits.at(digit) = studio.Letter(std::to_string(digit), 47, plain, 0.5f);
        art.score.digits.at(digit) = studio.Letter(std::to_string(digit), 40, plain, 0.5f);
    }
    art.comma = studio.Letter(",", 40, plain, 0.5f);
    art.combo.advance = 32;
    art.score.advance = 28;
}

}

IngameArt::IngameArt(float screenScale, float noteWidth) {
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
                                       {&feather, "feather"},
                                       {&featherOff, "feather-off"},
                                       {&badge, "badge"},
                                       {&badgeRim, "badge-rim"},
                                       {&heart, "heart"},
                                       {&mark, "mark"}})
        studio.Order(*cutout, name);
    OrderNotes(studio, *this, noteWidth / noteUnits);
    studio.Finish();
    LetterAll(studio, *this);
}

}
