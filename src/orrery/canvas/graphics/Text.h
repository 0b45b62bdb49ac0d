#pragma once

#include "orrery/base/Delegate.h"
#include "orrery/canvas/graphics/Graphic.h"
#include "orrery/draw/Typesetter.h"

namespace orrery {

/// A label or a paragraph: `<text text="@630000002" face="semi" size="15" align="center"/>`.
/// What is too long for its rectangle wraps if it may, then shrinks a little, then ends in an ellipsis.
/// It understands <b>, <i>, <size=20> and <color=#FF4F9A>.
class Text : public Graphic {
public:
    enum class Level { Middle, Top, Bottom };

    /// In a layout, "@630000002" names a text by its code. The label follows the language until code writes it.
    class Words : public Field<std::string> {
    public:
        using Field::Field;
        Words& operator=(std::string other) {
            value = std::move(other);
            code_ = 0;
            return *this;
        }
        void Read(std::string_view text, GameObject& self, Component* owner) override;
        void CopyFrom(const Member& source, const Copies& copies) override;
        void Translate();

    private:
        int code_ = 0;
        unsigned language_ = 0;
    };

    /// The game says what a code stands for, and when the answers have changed.
    static inline Delegate<std::string(int code)> lookUp;
    static void Retranslate() { ++language_; }

    Text();

    Words text{this, "text"};
    Field<float> size{this, "size", 15};
    Field<Face> face{this, "face"};
    Field<Align> align{this, "align"};
    Field<Level> level{this, "valign"};
    Field<float> base{this, "base"};        // instead of valign: the first baseline, from the top
    Field<float> line{this, "line"};        // from one baseline to the next; 0: 1.5 times the size
    Field<float> spacing{this, "spacing"};  // between letters
    Field<float> outline{this, "outline"};  // a dark rim, for texts on artwork
    Field<bool> wraps{this, "wrap"};
    Field<bool> evens{this, "even"};          // lines about as long as each other, as short centred texts have them
    Field<bool> counts{this, "counts"};       // its figures are of one width: nothing moves while they change
    Field<bool> overflows{this, "overflow"};  // never shrunk or cut
    Field<bool> abridges{this, "abridge"};    // it is meant to end in an ellipsis: the gallery lets that pass
    Field<bool> rich{this, "rich", true};     // no: tags are shown as they stand, as in a player's name

    /// What is drawn. A class of its own may show something else than it holds.
    virtual const std::string& Shown() const { return text; }

    /// Of the whole of `text`, at its full size.
    float PreferredWidth() const;
    float PreferredHeight() const { return PreferredHeight(GetRect().Width()); }
    float PreferredHeight(float width) const;
    /// Of any one line, set like this text.
    float WidthOf(std::string_view words) const;
    TextStyle Style() const;
    /// As it was last drawn: whether it ends in an ellipsis, and where its lines lie in its own space.
    bool IsCut() const { return drawn_.IsCut(); }
    Box DrawnBounds() const { return drawnBounds_; }

    std::optional<float> Measure(Axis axis) const override;
    void Arrange(Axis axis) override;
    void Draw(Painter& painter) override;

private:
    static inline unsigned language_ = 1;
    mutable TextBlock whole_, wrapped_;
    TextBlock drawn_;
    Box drawnBounds_;
};

void FromText(std::string_view text, Text::Level& level);

}
