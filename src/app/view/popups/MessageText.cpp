// A part of a standard popup's body that only its layout knows.

#include "foundation/Prelude.h"
#include "orrery/base/text/Strings.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Register.h"

namespace kestrava {

/// A message. A few lines stand centred, broken where their sense allows; more are easier to read from the left.
class MessageText : public Text {
public:
    Field<int> centredLines{this, "centredLines", 3};

    void Draw(Painter& painter) override;

private:
    std::string Balanced(const std::string& paragraph) const;

    std::pair<std::string, float> shownFor_;  // the text and the width
    std::string shown_;
};

void MessageText::Draw(Painter& painter) {
    if (const float width = GetRect().Width(); shownFor_.first != text.value || shownFor_.second != width) {
        shownFor_ = {text, width};
        const float height = PreferredHeight();
        const bool isCentred = height < line * (float(centredLines) + 0.5f);
        align = isCentred ? Align::Center : Align::Left;
        std::vector<std::string> paragraphs = Strings::Split(text.value, '\n');
        if (isCentred && text.value.find('<') == std::string::npos)  // markup must not be torn apart
            for (std::string& paragraph : paragraphs) paragraph = Balanced(paragraph);
        shown_ = Strings::Join(paragraphs, "\n");
        TextBlock balanced;
        balanced.Set(shown_, Style(), {.width = width, .wraps = true});
        if (balanced.Size().y > height) shown_ = text;  // a line that just fits is not parted
    }
    std::swap(text.value, shown_);  // whoever reads the text gets it as it was given
    Text::Draw(painter);
    std::swap(text.value, shown_);
}

// Two lines are parted after a sentence, or else a clause, or else a word: the most even way of the first that fits.
std::string MessageText::Balanced(const std::string& paragraph) const {
    static const std::vector<std::string_view> breaks[]{
        {". ", "? ", "! ", "。", "？", "！"}, {", ", "、", "，"}, {" "}};
    const float room = GetRect().Width();
    if (WidthOf(paragraph) <= room) return paragraph;
    for (const auto& marks : breaks) {
        std::string best;
        float narrowest = room;
        for (const std::string_view mark : marks)
            for (size_t at = paragraph.find(mark); at != paragraph.npos; at = paragraph.find(mark, at + 1)) {
                const std::string first(Strings::Trim(paragraph.substr(0, at + mark.size())));
                const std::string second = paragraph.substr(at + mark.size());
                if (const float width = std::max(WidthOf(first), WidthOf(second)); width <= narrowest) {
                    narrowest = width;
                    best = first + "\n" + second;
                }
            }
        if (!best.empty()) return best;
    }
    return paragraph;
}

static const Register<MessageText> messageText{"MessageText"};

}
