#include "orrery/draw/Skin.h"

#include "orrery/base/Background.h"
#include "orrery/base/Log.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/files/Files.h"
#include "orrery/draw/PictureFiles.h"
#include "orrery/draw/SharedAtlas.h"
#include "orrery/draw/SkinSheets.h"
#include "orrery/draw/Svg.h"
#include "orrery/scene/Members.h"

#include <cstring>
#include <mutex>
#include <set>
#include <tuple>

namespace orrery {

namespace {

using Drawing = Skin::Drawing;

constexpr uint64_t mostKeptBytes = 128 << 20;  // each size that the window has had leaves its own skins

float Up(float pixels) { return std::ceil(pixels - 0.01f); }

Edges PadOf(const Drawing& drawing, float scale) {
    const Edges& pad = drawing.pad;
    return {Up(pad.left * scale), Up(pad.top * scale), Up(pad.right * scale), Up(pad.bottom * scale)};
}

Vec2 Padded(Vec2 pixels, const Edges& pad) { return pixels + Vec2{pad.left + pad.right, pad.top + pad.bottom}; }

std::string DocumentOf(const Drawing& drawing, Vec2 pixels, float scale) {
    const Edges pad = PadOf(drawing, scale);
    const Vec2 view = Padded(pixels, pad) / scale;
    const std::string body = SkinSheets::Fill(drawing.body, pixels / scale);
    return SkinSheets::Get().Document(body, {-pad.left / scale, -pad.top / scale, view.x, view.y});
}

/// Inside a `catch (...)`. A broken drawing fails at each size that it is asked for, and is logged once.
void Complain(const Drawing& drawing) {
    static std::mutex mutex;
    static std::set<const Drawing*> known;
    const std::lock_guard lock(mutex);
    if (known.insert(&drawing).second) Log::Caught(drawing.place);
}

/// Transparent when the drawing is broken.
Picture DrawIfWhole(const Drawing& drawing, const std::function<Picture()>& draw) try { return draw(); } catch (...) {
    Complain(drawing);
    return {};
}

void Keep(const Path& file, const Picture& picture) try {
    [[maybe_unused]] static const bool trimmed = (Files::Trim(file.parent_path(), mostKeptBytes), true);
    const size_t length = size_t(picture.Width()) * size_t(picture.Height()) * 4;
    Files::Write(file, {reinterpret_cast<const char*>(picture.Bytes()), length});
} catch (const FileError& error) {
    [[maybe_unused]] static const bool said = (Log::Warning(error.what()), true);
}

/// Blurs take milliseconds, reading them back microseconds. The file's name says all that went into it.
Sprite RecallOrOrder(const Drawing& drawing, std::string document, int width, int height) {
    const std::string recipe = std::to_string(width) + "x" + std::to_string(height) + document;
    const Path file = Folders::Cache() / "skins" / Digest::Sha256(recipe).substr(0, 32);
    const size_t length = size_t(width) * size_t(height) * 4;
    if (const auto kept = Files::TryRead(file); kept && kept->size() == length) {
        Picture picture(width, height);
        std::memcpy(picture.Bytes(), kept->data(), length);
        return SharedAtlas::Get().Add(picture);
    }
    const auto draw = [=] { return Svg::Render(document, width, height); };
    return SharedAtlas::Order(width, height, [=, &drawing] { return DrawIfWhole(drawing, draw); },
                              [file](const Picture& drawn) { Keep(file, drawn); });
}

/// Which pixels are drawn for a size: the caps and a middle between them, where that is less than the whole.
struct Cut {
    Vec2 pixels;
    Edges caps;
    bool sliced[2]{};
};

std::vector<float> CapsOf(const Drawing& drawing, Vec2 size) try {
    std::vector<float> caps;
    FromText(SkinSheets::Fill(drawing.caps, size), caps);
    return caps;
} catch (...) {
    Complain(drawing);
    return {};
}

Cut CutFor(const Drawing& drawing, Vec2 size, float scale) {
    Cut cut{{std::max(1.f, std::round(size.x * scale)), std::max(1.f, std::round(size.y * scale))}};
    const std::vector<float> caps = CapsOf(drawing, cut.pixels / scale);
    const float middle = std::max(1.f, std::round(drawing.middle * scale));
    for (size_t axis = 0; axis < 2 && axis * 2 + 1 < caps.size(); ++axis) {
        const float before = Up(caps[axis * 2] * scale), after = Up(caps[axis * 2 + 1] * scale);
        if (cut.pixels[int(axis)] <= before + after + 1) continue;
        cut.sliced[axis] = true;
        cut.pixels[int(axis)] = before + middle + after;
        (axis ? cut.caps.top : cut.caps.left) = before;
        (axis ? cut.caps.bottom : cut.caps.right) = after;
    }
    return cut;
}

bool IsPhoto(const Drawing& drawing) { return !drawing.file.empty() && drawing.file.extension() != ".svg"; }

/// A large photo in a small window is read at a part of its size, with some pixels to spare, so that it stays crisp.
/// A PNG can only be read as a whole, and then serves all sizes.
Cut CutForPhoto(const Drawing& drawing, Vec2 whole, Vec2 pixels) {
    if (drawing.file.extension() == ".png") return {whole};
    constexpr float toSpare = 1.2f, steps = 8;
    const float share = std::max(pixels.x / whole.x, pixels.y / whole.y) * toSpare;
    const Vec2 part = whole * (std::min(steps, std::ceil(share * steps)) / steps);
    return {{std::ceil(part.x), std::ceil(part.y)}};
}

Picture RenderFile(const Drawing& drawing, Vec2 pixels) {
    if (IsPhoto(drawing)) return LoadPictureFor(drawing.file, pixels);
    return Svg::RenderFile(drawing.file, int(pixels.x), int(pixels.y));
}

/// Another thread reads a large one while the rest of the frame is put together, unless all are busy until then.
Sprite PrintFile(const Drawing& drawing, Vec2 pixels) {
    const int width = std::max(1, int(pixels.x)), height = std::max(1, int(pixels.y));
    const auto read = [=, &drawing] { return DrawIfWhole(drawing, [&] { return RenderFile(drawing, pixels); }); };
    if (width * height <= 512 * 512) return SharedAtlas::Order(width, height, read);
    struct Reading {
        std::once_flag once;
        Picture picture;
    };
    const auto reading = std::make_shared<Reading>();
    const auto readOnce = [=] { std::call_once(reading->once, [&] { reading->picture = read(); }); };
    Background::Do(readOnce);
    const auto fetch = [=] { return readOnce(), std::move(reading->picture); };
    return Sprite::Of(New<Texture>(width, height, fetch, drawing.name));
}

Sprite Print(const Drawing& drawing, const Cut& cut, float scale) try {
    if (!drawing.file.empty()) return PrintFile(drawing, cut.pixels);
    const Edges pad = PadOf(drawing, scale);
    const Vec2 whole = Padded(cut.pixels, pad);
    Sprite sprite = RecallOrOrder(drawing, DocumentOf(drawing, cut.pixels, scale), int(whole.x), int(whole.y));
    if (cut.sliced[0]) sprite.border.left = pad.left + cut.caps.left, sprite.border.right = pad.right + cut.caps.right;
    if (cut.sliced[1]) sprite.border.top = pad.top + cut.caps.top, sprite.border.bottom = pad.bottom + cut.caps.bottom;
    return sprite;
} catch (...) {
    Complain(drawing);
    return SharedAtlas::Get().Add(Picture(1, 1));
}

const Drawing* FindFile(std::string_view name) {
    static std::map<std::string, Drawing, std::less<>> files;
    if (const auto known = files.find(name); known != files.end()) return &known->second;
    const Path file = Folders::Assets() / "pictures" / name;
    if (name.find("..") != name.npos || !Files::Exists(file)) return nullptr;
    const std::string key(name);
    return &(files[key] = {.name = key, .place = "assets/pictures/" + key, .file = file});
}

}

Skin Skin::Find(std::string_view name) {
    return Skin(name.find('.') == name.npos ? SkinSheets::Get().Find(name) : FindFile(name));
}

Skin Skin::Named(std::string_view name) {
    if (const Skin found = Find(name)) return found;
    throw std::invalid_argument("there is no skin or picture '" + std::string(name) + "'");
}

std::vector<Skin> Skin::All() {
    std::vector<Skin> all;
    for (const auto& [_, drawing] : SkinSheets::Get().Drawings()) all.push_back(Skin(&drawing));
    return all;
}

const std::string& Skin::Name() const {
    static const std::string none;
    return drawing_ ? drawing_->name : none;
}

Vec2 Skin::Size() const try {
    if (!drawing_) return {};
    if (drawing_->file.empty()) return drawing_->size;
    static std::map<const Drawing*, Vec2> measured;  // a file is opened only when somebody asks
    const auto [size, fresh] = measured.try_emplace(drawing_);
    if (fresh) size->second = IsPhoto(*drawing_) ? SizeOfPicture(drawing_->file) : RenderFile(*drawing_, {}).Size();
    return size->second;
} catch (...) {
    Complain(*drawing_);
    return {};
}

Skin Skin::Variant(std::string_view state) const {
    if (!drawing_) return {};
    const auto found = drawing_->variants.find(state);
    return Skin(found == drawing_->variants.end() ? nullptr : found->second);
}

Picture Skin::Render(Vec2 size, float scale, Edges* pad) const {
    const Vec2 pixels{std::max(1.f, std::round(size.x * scale)), std::max(1.f, std::round(size.y * scale))};
    if (pad) *pad = drawing_ ? PadOf(*drawing_, scale) : Edges();
    if (!drawing_) return Picture(int(pixels.x), int(pixels.y), Color32());
    if (!drawing_->file.empty()) return RenderFile(*drawing_, pixels).Resized(int(pixels.x), int(pixels.y));
    const Vec2 whole = Padded(pixels, PadOf(*drawing_, scale));
    return Svg::Render(DocumentOf(*drawing_, pixels, scale), int(whole.x), int(whole.y));
}

void FromText(std::string_view text, Skin& skin) { skin = text.empty() ? Skin() : Skin::Named(text); }

void SkinPrint::Update(Skin skin, Vec2 size, float scale) {
    const unsigned edition = SharedAtlas::Edition();
    if (skin == skin_ && size == size_ && scale == scale_ && edition == edition_) return;
    std::tie(skin_, size_, scale_, edition_) = std::tie(skin, size, scale, edition);
    if (!skin) {
        sprite = SharedAtlas::Get().White();
        pad = {};
        return;
    }

    static auto& printed = *new std::map<std::tuple<const Drawing*, float, float, bool, bool>, Sprite>;
    static unsigned printedFor = 0;
    if (std::exchange(printedFor, edition) != edition) printed.clear();

    const Drawing& drawing = *skin.drawing_;
    scale *= drawing.resolution;
    const Cut cut = IsPhoto(drawing) ? CutForPhoto(drawing, skin.Size(), size * scale) : CutFor(drawing, size, scale);
    Sprite& known = printed[{&drawing, cut.pixels.x, cut.pixels.y, cut.sliced[0], cut.sliced[1]}];
    if (!known) known = Print(drawing, cut, scale);

    sprite = known;
    texel = 1 / scale;
    const Edges pixels = PadOf(drawing, scale);
    pad = {pixels.left * texel, pixels.top * texel, pixels.right * texel, pixels.bottom * texel};
}

}
