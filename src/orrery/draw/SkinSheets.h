#pragma once

#include "orrery/draw/Skin.h"

#include <map>

namespace orrery {

/// What a sheet says about one skin:
///
///     <skin name="button-$1" each="primary pink, danger red" pad="18 16 18 28" cap="32 32">
///       <rect width="{w}" height="{h/2}" fill="@$2" filter="url(#b8)"/>
///     </skin>
struct Skin::Drawing {
    std::string name;
    std::string place;           // "buttons.xml:12", for messages
    std::string body;            // SVG, with {formulas} of w and h, and @colours
    std::filesystem::path file;  // instead of a body
    Vec2 size;
    Edges pad;             // room for shadow and glow
    std::string caps;      // left right [top bottom]: what is not stretched
    float middle = 0;      // for a gradient along the stretch: how much of it is drawn
    float resolution = 1;  // less for what is only soft
    std::map<std::string, const Drawing*, std::less<>> variants;
};

/// All of assets/skins, read once.
class SkinSheets {
public:
    SkinSheets();  // what is wrong in them goes to the log
    static const SkinSheets& Get();

    const Skin::Drawing* Find(std::string_view name) const;
    const std::map<std::string, Skin::Drawing, std::less<>>& Drawings() const { return drawings_; }

    /// `body` as a document that shows `view`, with the gradients and filters that it refers to.
    std::string Document(const std::string& body, const Box& view) const;

    /// Works out the formulas and puts in the colours.
    static std::string Fill(std::string_view text, Vec2 size);

private:
    void ReadSheet(const std::filesystem::path& file);
    void Add(Skin::Drawing drawing);
    void Gather(std::string_view text, std::vector<std::string_view>& ids) const;

    std::map<std::string, Skin::Drawing, std::less<>> drawings_;
    std::map<std::string, std::string, std::less<>> definitions_;
};

}
