#include "orrery/draw/PictureFiles.h"

#include "orrery/base/files/Files.h"

#include <csetjmp>
#include <cstdio>
#include <jpeglib.h>
#include <png.h>

#include <jerror.h>  // only after jpeglib.h

namespace orrery {

namespace {

uint8_t* EndOf(Picture& picture) { return picture.Bytes() + size_t(picture.Width()) * picture.Height() * 4; }

bool IsPng(std::string_view bytes) { return bytes.starts_with("\x89PNG"); }

void MultiplyByAlpha(Picture& picture) {
    for (uint8_t *pixel = picture.Bytes(), *end = EndOf(picture); pixel != end; pixel += 4)
        if (const int alpha = pixel[3]; alpha < 255)
            for (int part = 0; part < 3; ++part) pixel[part] = (pixel[part] * alpha + 127) / 255;
}

void DivideByAlpha(Picture& picture) {
    for (uint8_t *pixel = picture.Bytes(), *end = EndOf(picture); pixel != end; pixel += 4)
        if (const int alpha = pixel[3]; alpha > 0 && alpha < 255)
            for (int part = 0; part < 3; ++part) pixel[part] = std::min(255, (pixel[part] * 255 + alpha / 2) / alpha);
}

struct Png : png_image {
    Png() : png_image{.version = PNG_IMAGE_VERSION} {}
    ~Png() { png_image_free(this); }

    void Begin(std::string_view bytes) { Check(png_image_begin_read_from_memory(this, bytes.data(), bytes.size())); }

    void Check(int succeeded) const {
        if (!succeeded) throw PictureError(std::string("wanted a whole PNG picture, found: ") + message);
    }
};

/// A few bytes can claim any size: it is looked at before there is room for it.
Picture RoomFor(int64_t width, int64_t height, int64_t mostPixels) {
    if (width * height > mostPixels)
        throw PictureError("wanted a picture of at most " + std::to_string(mostPixels) + " pixels, found " +
                           std::to_string(width * height));
    return Picture(int(width), int(height));
}

Picture DecodePng(std::string_view bytes, int64_t mostPixels) {
    Png png;
    png.Begin(bytes);
    png.format = PNG_FORMAT_RGBA;
    png.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
    Picture picture = RoomFor(png.width, png.height, mostPixels);
    png.Check(png_image_finish_read(&png, nullptr, picture.Bytes(), 0, nullptr));
    MultiplyByAlpha(picture);
    return picture;
}

/// The library leaves a failure by a long jump. `Run` takes it to where it can be thrown.
struct JpegErrors : jpeg_error_mgr {
    JpegErrors() {
        jpeg_std_error(this);
        error_exit = [](j_common_ptr jpeg) { std::longjmp(static_cast<JpegErrors*>(jpeg->err)->exit, 1); };
        emit_message = [](j_common_ptr jpeg, int) {  // it would fill the missing rest with grey
            if (jpeg->err->msg_code == JWRN_JPEG_EOF || jpeg->err->msg_code == JWRN_HIT_MARKER)
                jpeg->err->error_exit(jpeg);
        };
    }

    /// Nothing with a destructor may live inside `work`.
    template <class Jpeg, class Work>
    void Run(Jpeg& jpeg, const Work& work) {
        if (setjmp(exit) == 0) return work();
        char message[JMSG_LENGTH_MAX];
        format_message(reinterpret_cast<j_common_ptr>(&jpeg), message);
        throw PictureError(std::string("wanted a whole JPEG picture, found: ") + message);
    }

    std::jmp_buf exit;
};

struct Jpeg : jpeg_decompress_struct {
    Jpeg() : jpeg_decompress_struct{.err = &errors} {}
    ~Jpeg() { jpeg_destroy_decompress(this); }

    void Begin(std::string_view bytes) {
        errors.Run(*this, [&] {
            jpeg_create_decompress(this);
            jpeg_mem_src(this, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
            jpeg_read_header(this, TRUE);
        });
    }

    JpegErrors errors;
};

Picture DecodeJpeg(std::string_view bytes, int64_t mostPixels, std::optional<Vec2> size = {}) {
    Jpeg jpeg;
    jpeg.Begin(bytes);
    if (size) {
        const auto eighths = [](float pixels, unsigned whole) {  // the library rounds up what they give
            return std::clamp(int(std::ceil(pixels) - 1) * 8 / int(whole) + 1, 1, 8);
        };
        jpeg.scale_num = unsigned(std::max(eighths(size->x, jpeg.image_width), eighths(size->y, jpeg.image_height)));
        jpeg.scale_denom = 8;
    }
    jpeg_calc_output_dimensions(&jpeg);
    Picture picture = RoomFor(jpeg.output_width, jpeg.output_height, mostPixels);
    jpeg.errors.Run(jpeg, [&] {
        jpeg.out_color_space = JCS_EXT_RGBA;
        jpeg_start_decompress(&jpeg);
        while (jpeg.output_scanline < jpeg.output_height) {
            JSAMPROW row = picture.Bytes() + size_t(jpeg.output_scanline) * picture.Width() * 4;
            jpeg_read_scanlines(&jpeg, &row, 1);
        }
    });
    return picture;
}

}

Picture Picture::Decode(std::string_view bytes, int64_t mostPixels) {
    if (IsPng(bytes)) return DecodePng(bytes, mostPixels);
    if (bytes.starts_with("\xFF\xD8")) return DecodeJpeg(bytes, mostPixels);
    throw PictureError("wanted a PNG or JPEG picture, found " + std::to_string(bytes.size()) +
                       " bytes of something else");
}

/// Reads the file, and gives what goes wrong its name.
static auto ReadPicture(const std::filesystem::path& file, const auto& decode) {
    const std::optional<std::string> bytes = Files::TryRead(file);
    if (!bytes) throw PictureError(file.string() + ": wanted a picture, found no file");
    try {
        return decode(*bytes);
    } catch (const PictureError& error) {
        throw PictureError(file.string() + ": " + error.what());
    }
}

Picture Picture::Load(const std::filesystem::path& file) {
    return ReadPicture(file, [](const std::string& bytes) { return Decode(bytes); });
}

Picture LoadPictureFor(const std::filesystem::path& file, Vec2 size) {
    return ReadPicture(file, [&](const std::string& bytes) {
        constexpr int64_t mostPixels = int64_t(Picture::largestSide) * Picture::largestSide;
        return IsPng(bytes) ? Picture::Decode(bytes) : DecodeJpeg(bytes, mostPixels, size);
    });
}

Vec2 SizeOfPicture(const std::filesystem::path& file) {
    return ReadPicture(file, [](const std::string& bytes) {
        if (IsPng(bytes)) {
            Png png;
            png.Begin(bytes);
            return Vec2{float(png.width), float(png.height)};
        }
        Jpeg jpeg;
        jpeg.Begin(bytes);
        return Vec2{float(jpeg.image_width), float(jpeg.image_height)};
    });
}

std::string Picture::EncodePng() const {
    Picture plain = *this;
    DivideByAlpha(plain);
    Png png;
    png.width = width_;
    png.height = height_;
    png.format = PNG_FORMAT_RGBA;
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    std::string bytes(size, '\0');
    png.Check(png_image_write_to_memory(&png, bytes.data(), &size, false, plain.Bytes(), 0, nullptr));
    return bytes.substr(0, size);
}

std::string Picture::EncodeJpeg(int quality) const {
    struct Output {
        ~Output() { std::free(bytes); }
        unsigned char* bytes = nullptr;
        unsigned long size = 0;
    } output;
    JpegErrors errors;
    jpeg_compress_struct jpeg{.err = &errors};
    const std::unique_ptr<jpeg_compress_struct, void (*)(j_compress_ptr)> end(&jpeg, jpeg_destroy_compress);
    errors.Run(jpeg, [&] {
        jpeg_create_compress(&jpeg);
        jpeg_mem_dest(&jpeg, &output.bytes, &output.size);
        jpeg.image_width = width_;
        jpeg.image_height = height_;
        jpeg.input_components = 4;
        jpeg.in_color_space = JCS_EXT_RGBA;
        jpeg_set_defaults(&jpeg);
        jpeg_set_quality(&jpeg, quality, TRUE);
        jpeg.comp_info[0].h_samp_factor = jpeg.comp_info[0].v_samp_factor = 1;  // drawn art has sharp colours
        jpeg_start_compress(&jpeg, TRUE);
        for (int y = 0; y < height_; ++y) {
            JSAMPROW row = const_cast<uint8_t*>(Bytes()) + Offset(0, y);
            jpeg_write_scanlines(&jpeg, &row, 1);
        }
        jpeg_finish_compress(&jpeg);
    });
    return {reinterpret_cast<const char*>(output.bytes), output.size};
}

void Picture::Save(const std::filesystem::path& file) const {
    const bool jpeg = file.extension() == ".jpg" || file.extension() == ".jpeg";
    Files::Write(file, jpeg ? EncodeJpeg() : EncodePng());
}

}
