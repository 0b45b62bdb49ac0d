#pragma once

#include "orrery/draw/Sprite.h"

#include <memory>

namespace orrery {

/// `Read` and `Bold` are for sentences; `Semi` and `Extra` show titles, labels and numbers.
/// A text with Chinese, Japanese or Korean in it is set wholly in the reading face.
enum class Face { Read, Bold, Semi, Extra };
/// `Auto`: up to three lines in the middle, more at the left.
enum class Align { Left, Center, Right, Auto };

void FromText(std::string_view text, Face& face);
void FromText(std::string_view text, Align& align);

/// All measures are design pixels.
struct TextStyle {
    Face face = Face::Read;
    float size = 15;
    float line = 0;  // from baseline to baseline; 0: 1.5 times the size
    float spacing = 0;
    float outline = 0;
    Align align = Align::Left;
    bool rich = false;
    bool even = false;    // lines about as long as each other; up to three in the middle always are
    bool counts = false;  // all its figures are of one width, as those of a mere number are
    Color color;          // of what lies between colour tags; all other texts are white
    float detail = 1;     // its pictures are drawn for a scale of their own, that much larger than the screen's

    bool operator==(const TextStyle&) const = default;
};

/// Where a text must fit. It shrinks to 78 % for that, and is then cut with an ellipsis.
struct TextRoom {
    static constexpr float endless = 1e5f;

    float width = endless;
    float height = endless;
    bool wraps = false;

    bool operator==(const TextRoom&) const = default;
};

/// A text that has been set: its measures, and its pictures in the shared atlas. Equal texts are set only once,
/// and a number is put together from single digits, so that a counter costs nothing when it changes.
class TextBlock {
public:
    /// In pixels, y down, from where the first baseline meets the left edge of the block.
    struct Piece {
        Sprite sprite;
        Vec2 corner;
    };
    struct Setting;

    /// Costs nothing while nothing changes.
    void Set(const std::string& text, const TextStyle& style, const TextRoom& room = {});

    Vec2 Size() const { return size_; }
    float FirstBaseline() const { return baseline_; }  // from the top
    Align GetAlign() const { return align_; }          // never Auto
    bool HasColors() const { return colored_; }        // it has its colours already, and is not to be tinted
    bool IsCut() const { return cut_; }

    const std::vector<Piece>& Pieces(float scale);

private:
    void SetNumber();

    std::string text_;
    TextStyle style_;
    TextRoom room_;
    unsigned script_ = 0;
    std::shared_ptr<Setting> setting_;  // none for a number
    Vec2 size_;
    float baseline_ = 0;
    float fontSize_ = 0;
    Align align_ = Align::Left;
    bool colored_ = false;
    bool cut_ = false;
    std::vector<Piece> pieces_;
    unsigned edition_ = 0;
};

/// Sets texts in the game's own fonts, the same on every machine.
class Typesetter {
public:
    /// Reads the fonts, which takes three frames' time; else the first text does it. For any thread.
    static void Prepare();

    /// Which forms the Chinese characters take: "ja", "zh-TW", "zh-CN", "ko"; any other language gets Japanese ones.
    static void SetLanguage(std::string_view tag);

    /// One text as a picture of its own. `origin` learns where its first baseline begins.
    static Picture Render(const std::string& text, const TextStyle& style, float scale, Vec2* origin = nullptr);
};

}
