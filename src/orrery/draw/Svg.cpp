#include "orrery/draw/Svg.h"

#include "orrery/base/text/Strings.h"

#include <librsvg/rsvg.h>

namespace orrery {

namespace {

template <class T>
using Owned = std::unique_ptr<T, decltype(&g_object_unref)>;
using Drawing = Owned<RsvgHandle>;

[[noreturn]] void Fail(const std::string& where, GError* error) {
    const std::string found(error ? Strings::Trim(error->message) : "nothing");
    g_clear_error(&error);
    throw PictureError(where + "wanted an SVG drawing, found: " + found);
}

Vec2 OwnSize(RsvgHandle* drawing, const std::string& where) {
    double width = 0, height = 0;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(drawing, &width, &height)) {
        gboolean hasBox = false;
        RsvgRectangle box{};
        rsvg_handle_get_intrinsic_dimensions(drawing, nullptr, nullptr, nullptr, nullptr, &hasBox, &box);
        width = box.width;
        height = box.height;
    }
    if (!(width > 0 && height > 0)) throw PictureError(where + "wanted an SVG drawing with a size or a viewBox");
    return {float(width), float(height)};
}

/// What the drawing names is looked up from `base`, and only there and below.
RsvgHandle* Open(const std::filesystem::path& file, const std::filesystem::path& base, GError** error) {
    const Owned<GFile> source(g_file_new_for_path(file.c_str()), g_object_unref);
    const Owned<GFile> name(g_file_new_for_path((base / file.filename()).c_str()), g_object_unref);
    const Owned<GFileInputStream> stream(g_file_read(source.get(), nullptr, error), g_object_unref);
    if (!stream) return nullptr;
    return rsvg_handle_new_from_stream_sync(G_INPUT_STREAM(stream.get()), name.get(), RSVG_HANDLE_FLAGS_NONE, nullptr,
                                            error);
}

int Pixels(float length) { return int(std::clamp(std::round(length), 1.f, 1e6f)); }

Picture Draw(const Drawing& drawing, int width, int height, const Box& part, const std::string& where) {
    if (width == 0 || height == 0) {
        const Vec2 own = part.IsEmpty() ? OwnSize(drawing.get(), where) : part.Size();
        const float scale = width ? width / own.x : height ? height / own.y : 1;
        width = Pixels(own.x * scale);
        height = Pixels(own.y * scale);
    }
    RsvgRectangle viewport{0, 0, double(width), double(height)};
    if (!part.IsEmpty()) {
        const Vec2 own = OwnSize(drawing.get(), where), scale{width / part.width, height / part.height};
        viewport = {-part.x * scale.x, -part.y * scale.y, own.x * scale.x, own.y * scale.y};
    }
    Picture picture(width, height);
    cairo_surface_t* surface =
        cairo_image_surface_create_for_data(picture.Bytes(), CAIRO_FORMAT_ARGB32, width, height, width * 4);
    cairo_t* cairo = cairo_create(surface);
    GError* error = nullptr;
    const bool drawn = rsvg_handle_render_document(drawing.get(), cairo, &viewport, &error);
    cairo_destroy(cairo);
    cairo_surface_destroy(surface);
    if (!drawn) Fail(where, error);
    picture.SwapRedAndBlue();
    return picture;
}

}

Picture Svg::Render(std::string_view text, int width, int height) {
    if (text.empty()) Fail("", nullptr);
    GError* error = nullptr;
    const Drawing drawing(rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error),
                          g_object_unref);
    if (!drawing) Fail("", error);
    return Draw(drawing, width, height, {}, "");
}

Picture Svg::RenderFile(const std::filesystem::path& file, int width, int height, const Box& part,
                        const std::filesystem::path& folder) {
    const std::string where = file.string() + ": ";
    GError* error = nullptr;
    const Drawing drawing(Open(file, folder.empty() ? file.parent_path() : folder, &error), g_object_unref);
    if (!drawing) Fail(where, error);
    return Draw(drawing, width, height, part, where);
}

}
