#include "orrery/draw/SkinSheets.h"

#include "orrery/base/Log.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Strings.h"
#include "orrery/scene/Members.h"

#include <charconv>
#include <pugixml.hpp>
#include <sstream>

namespace orrery {

namespace {

/// + - * / ( ) over numbers, w and h.
class Formula {
public:
    Formula(std::string_view text, Vec2 size) : whole_(text), rest_(text), size_(size) {}

    float Value() {
        const float value = Sum();
        if (!rest_.empty()) Refuse();
        return value;
    }

private:
    bool Take(char sign) {
        if (!rest_.starts_with(sign)) return false;
        rest_.remove_prefix(1);
        return true;
    }

    float Sum() {
        for (float value = Product();;) {
            if (Take('+')) value += Product();
            else if (Take('-')) value -= Product();
            else return value;
        }
    }

    float Product() {
        for (float value = Single();;) {
            if (Take('*')) value *= Single();
            else if (Take('/')) value /= Single();
            else return value;
        }
    }

    float Single() {
        if (Take('w')) return size_.x;
        if (Take('h')) return size_.y;
        if (Take('-')) return -Single();
        float value = 0;
        if (Take('(')) {
            value = Sum();
            if (!Take(')')) Refuse();
            return value;
        }
        const auto [end, error] = std::from_chars(rest_.data(), rest_.data() + rest_.size(), value);
        if (error != std::errc()) Refuse();
        rest_.remove_prefix(size_t(end - rest_.data()));
        return value;
    }

    [[noreturn]] void Refuse() const { throw PictureError("'" + std::string(whole_) + "' is no formula of w and h"); }

    std::string_view whole_, rest_;
    Vec2 size_;
};

std::string Outer(pugi::xml_node node) {
    std::ostringstream text;
    node.print(text, "", pugi::format_raw);
    return text.str();
}

std::string Inner(pugi::xml_node node) {
    std::string text;
    for (const pugi::xml_node child : node.children()) text += Outer(child);
    return text;
}

/// `words` stand for $1, $2 …
Skin::Drawing ReadSkin(pugi::xml_node node, const std::vector<std::string_view>& words) {
    const auto filled = [&](std::string text) {
        for (size_t i = 0; i < words.size(); ++i) text = Strings::Replace(text, "$" + std::to_string(i + 1), words[i]);
        return text;
    };
    const auto attribute = [&](const char* name, const char* otherwise) {
        return filled(node.attribute(name).as_string(otherwise));
    };
    Skin::Drawing drawing{.name = attribute("name", ""), .body = filled(Inner(node)), .caps = attribute("cap", "")};
    Vec4 pad;
    FromText(attribute("pad", "0"), pad);
    drawing.pad = {pad.x, pad.y, pad.z, pad.w};
    FromText(attribute("size", "0"), drawing.size);
    FromText(attribute("mid", "0"), drawing.middle);
    FromText(attribute("res", "1"), drawing.resolution);
    return drawing;
}

/// An icon is white, to be tinted, unless it has colours of its own.
Skin::Drawing ReadSymbol(pugi::xml_node node) {
    const std::string view = node.attribute("viewBox").value();
    Box box;
    FromText(view, box);
    return {.name = node.attribute("id").value(),
            .body = "<svg width='{w}' height='{h}' color='#fff' viewBox='" + view + "'>" + Inner(node) + "</svg>",
            .size = box.Size()};
}

}

const SkinSheets& SkinSheets::Get() {
    static const SkinSheets sheets;
    return sheets;
}

SkinSheets::SkinSheets() {
    for (const Path& file : Files::List(Folders::Assets() / "skins")) ReadSheet(file);
    for (const auto& [name, drawing] : drawings_) {
        const size_t colon = name.find(':');
        const auto base = drawings_.find(name.substr(0, colon));
        if (colon != name.npos && base != drawings_.end()) base->second.variants[name.substr(colon + 1)] = &drawing;
    }
}

void SkinSheets::ReadSheet(const Path& file) {
    const std::string text = Files::Read(file);
    const auto place = [&](ptrdiff_t offset) {
        const auto line = 1 + std::count(text.begin(), text.begin() + std::clamp(offset, {}, std::ssize(text)), '\n');
        return "assets/skins/" + file.filename().string() + ":" + std::to_string(line);
    };
    pugi::xml_document xml;
    if (const auto result = xml.load_buffer(text.data(), text.size()); !result)
        Log::Error(place(result.offset) + ": " + result.description());  // what stands before it is still read

    for (const pugi::xml_node node : xml.document_element().children()) try {
            const auto add = [&](Skin::Drawing drawing) {
                drawing.place = place(node.offset_debug());
                Add(std::move(drawing));
            };
            const std::string_view tag = node.name();
            if (tag == "symbol") add(ReadSymbol(node));
            if (tag == "skin")
                for (const std::string& words : Strings::Split(node.attribute("each").as_string(" "), ','))
                    add(ReadSkin(node, Words(words)));
            if (tag == "defs")
                for (const pugi::xml_node one : node.children())
                    definitions_[one.attribute("id").value()] = Fill(Outer(one), {});
        } catch (...) {
            Log::Caught(place(node.offset_debug()));
        }
}

void SkinSheets::Add(Skin::Drawing drawing) {
    const auto [there, fresh] = drawings_.try_emplace(drawing.name, drawing);
    if (!fresh) throw std::invalid_argument("'" + drawing.name + "' stands at " + there->second.place + " already");
}

const Skin::Drawing* SkinSheets::Find(std::string_view name) const {
    const auto found = drawings_.find(name);
    return found == drawings_.end() ? nullptr : &found->second;
}

std::string SkinSheets::Fill(std::string_view text, Vec2 size) {
    std::string filled;
    for (size_t at; (at = text.find_first_of("{@")) != text.npos;) {
        filled += text.substr(0, at);
        const bool isFormula = text[at] == '{';
        text.remove_prefix(at + 1);
        const std::string_view word = text.substr(0, text.find_first_of(isFormula ? "}" : "\"' ;"));
        if (isFormula) filled += std::to_string(Formula(word, size).Value());
        else filled += "#" + Palette::Named(word).ToHex().substr(0, 6);
        text.remove_prefix(std::min(text.size(), word.size() + isFormula));
    }
    return filled += text;
}

void SkinSheets::Gather(std::string_view text, std::vector<std::string_view>& ids) const {
    for (size_t at = text.find('#'); at != text.npos; at = text.find('#', at + 1)) {
        const auto found = definitions_.find(text.substr(at + 1, text.find_first_of(")\"'", at) - at - 1));
        if (found == definitions_.end() || std::ranges::count(ids, found->first)) continue;
        ids.push_back(found->first);
        Gather(found->second, ids);
    }
}

std::string SkinSheets::Document(const std::string& body, const Box& view) const {
    std::string document = "<svg xmlns='http://www.w3.org/2000/svg' preserveAspectRatio='none' viewBox='";
    for (const float number : {view.x, view.y, view.width, view.height}) document += std::to_string(number) + " ";
    document.back() = '\'';
    document += "><defs>";
    std::vector<std::string_view> ids;
    Gather(body, ids);
    for (const std::string_view id : ids) document += definitions_.find(id)->second;
    return document + "</defs>" + body + "</svg>";
}

}
