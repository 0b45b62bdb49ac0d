#include "orrery/draw/Typesetter.h"

#include "orrery/base/text/Utf.h"
#include "orrery/draw/SharedAtlas.h"
#include "orrery/draw/text/TextSetting.h"
#include "orrery/scene/Members.h"

namespace orrery {

static constexpr float capMiddle = 0.36f;  // of the size, above the baseline: right for all our faces

void TextBlock::Set(const std::string& text, const TextStyle& style, const TextRoom& room) {
    if (fontSize_ > 0 && text == text_ && style == style_ && room == room_ && Fonts::Script() == script_) return;
    std::tie(text_, style_, room_) = std::tie(text, style, room);
    script_ = Fonts::Script();
    edition_ = 0;
    if (text.empty() || Setting::IsNumber(text)) return SetNumber();

    // Most texts fit as they are, and then all rooms share one setting.
    constexpr size_t longest = 1000;
    if (text.size() <= longest) setting_ = Setting::Of(text, style, {});
    if (text.size() > longest || !setting_->Fits(room)) setting_ = Setting::Of(text, style, room);
    fontSize_ = setting_->fontSize;
    size_ = {setting_->width, float(setting_->lines) * setting_->line};
    baseline_ = setting_->line / 2 + capMiddle * fontSize_;
    align_ = setting_->style.align;
    colored_ = setting_->colored;
    cut_ = setting_->cut;
}

// A number is never cut: it shrinks as far as it must.
void TextBlock::SetNumber() {
    const auto widthAt = [&](float size) {
        TextStyle style = style_;
        style.size = size;
        float width = 0;
        for (const char sign : text_) width += Setting::OfSign(sign, style).width + style.spacing;
        return width;
    };
    fontSize_ = style_.size;
    while (widthAt(fontSize_) > room_.width + 0.5f && fontSize_ > 6) fontSize_ -= Setting::shrinkStep;
    setting_ = nullptr;
    size_ = {widthAt(fontSize_), style_.line > 0 ? style_.line : style_.size * 1.5f};
    baseline_ = size_.y / 2 + capMiddle * fontSize_;
    align_ = style_.align == Align::Auto ? Align::Center : style_.align;
    colored_ = cut_ = false;
}

const std::vector<TextBlock::Piece>& TextBlock::Pieces(float scale) {
    if (std::exchange(edition_, SharedAtlas::Edition()) == SharedAtlas::Edition()) return pieces_;
    pieces_.clear();
    if (setting_) {
        pieces_.push_back(setting_->Print(scale));
        return pieces_;
    }
    TextStyle style = style_;
    style.size = fontSize_;
    pieces_.reserve(16);  // a counter grows
    float pen = 0;
    for (const char sign : text_) {
        Setting& setting = Setting::OfSign(sign, style);
        pieces_.push_back(setting.Print(scale));
        pieces_.back().corner.x += std::round(pen * scale);
        pen += setting.width + style.spacing;
    }
    return pieces_;
}

void Typesetter::Prepare() { Fonts::Context(); }
void Typesetter::SetLanguage(std::string_view tag) { Fonts::SetLanguage(tag); }

Picture Typesetter::Render(const std::string& text, const TextStyle& style, float scale, Vec2* origin) {
    Vec2 corner;
    Picture picture = TextBlock::Setting(text, style, {}).Render(scale, corner);
    if (origin) *origin = -corner;
    return picture;
}

void FromText(std::string_view text, Face& face) { face = Face(OneOf(text, {"read", "bold", "semi", "extra"})); }
void FromText(std::string_view text, Align& align) { align = Align(OneOf(text, {"left", "center", "right", "auto"})); }

}
