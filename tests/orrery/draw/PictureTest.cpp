#include "orrery/base/files/Files.h"
#include "orrery/draw/FilmPicture.h"
#include "orrery/draw/PictureFiles.h"
#include "orrery/draw/Svg.h"
#include "tests/support/Pixels.h"

using namespace orrery;

namespace {

constexpr const char* flag = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 2">
    <rect width="2" height="2" fill="#f00"/><rect x="2" width="2" height="1" fill="#00f" opacity=".5"/></svg>)";

}

TEST_CASE("a drawing becomes premultiplied pixels in its own shape") {
    const Picture picture = Svg::Render(flag, 64);
    CHECK(picture.Height() == 32);
    CHECK(picture.At(8, 24) == red);
    CHECK(picture.At(56, 8) == About{{0, 0, 128, 128}});
    CHECK(picture.At(56, 24).a == 0);

    const Path file = Folders::Home() / "flag.svg";
    Files::Write(file, flag);
    CHECK(Svg::RenderFile(file, 32, 0, {2, 0, 2, 1}) == picture.Part(32, 0, 32, 16));

    for (const char* broken : {"", "<svg", "<html/>", R"(<svg xmlns="http://www.w3.org/2000/svg"/>)"})
        CHECK_THROWS_AS(Svg::Render(broken), PictureError);
}

TEST_CASE("pictures come back from their files") {
    const Picture picture = Svg::Render(flag, 64);
    CHECK(Picture::Decode(picture.EncodePng()) == picture);

    const Path file = Folders::Home() / "flag.jpg";
    for (const Path& saved : {Folders::Home() / "flag.png", file}) {
        picture.Save(saved);
        CHECK(SizeOfPicture(saved) == picture.Size());
    }
    for (const auto& [wanted, found] :
         {std::pair{Vec2{1, 1}, Vec2{8, 4}}, {{24, 12}, {24, 12}}, {{25, 1}, {32, 16}}, {{900, 9}, {64, 32}}})
        CHECK(LoadPictureFor(file, wanted).Size() == found);
    const Picture loaded = Picture::Load(file);
    CHECK(loaded.At(8, 24) == About{red});
    CHECK(loaded.At(56, 8) == About{{0, 0, 128}});
}

TEST_CASE("the pictures of a film get their colours") {
    FilmPicture picture(6, 5);
    const auto show = [&](int bright, int blue, int red) {
        const int values[] = {bright, blue, red};
        for (int plane = 0; plane < FilmPicture::planes; ++plane)
            std::fill_n(picture.Plane(plane), picture.PlaneWidth(plane) * picture.PlaneHeight(plane), values[plane]);
        FilmScreen screen;
        screen.Show(picture);
        return screen.GetTexture()->Read().At(5, 4);
    };
    CHECK(show(81, 90, 240) == About{red});
    CHECK(show(41, 240, 110) == About{blue});
    CHECK(show(235, 128, 128) == About{white});
}

TEST_CASE("what is no whole picture is refused") {
    const Picture picture = Svg::Render(flag, 256);
    const std::string png = picture.EncodePng(), jpeg = picture.EncodeJpeg();
    std::string huge = jpeg;
    huge.replace(huge.find("\xFF\xC0") + 5, 4, "\x70\x01\x70\x01");
    for (const std::string& bytes :
         {std::string(), std::string("<html>"), png.substr(0, 20), png.substr(0, png.size() / 2), jpeg.substr(0, 20),
          jpeg.substr(0, jpeg.size() - 100), huge})
        CHECK_THROWS_AS(Picture::Decode(bytes), PictureError);
    for (const std::string& bytes : {png, jpeg})
        CHECK_THROWS_WITH_AS(Picture::Decode(bytes, 10'000), doctest::Contains("at most 10000 pixels"), PictureError);
    CHECK_THROWS_WITH(Picture::Load("none.png"), "none.png: wanted a picture, found no file");
}

TEST_CASE("blocks are copied and blended, and cut at the edges") {
    Picture picture(4, 4, red);
    const Picture veil(3, 3, {0, 0, 128, 128});
    picture.Copy(veil, -2, -2);
    picture.Blend(veil, 3, 3);
    picture.Copy(veil, 9, 0);
    CHECK(picture.At(0, 0) == Color32{0, 0, 128, 128});
    CHECK(picture.At(3, 3) == About{{127, 0, 128}});
    CHECK(picture.Part(1, 1, 2, 2) == Picture(2, 2, red));
    CHECK_THROWS(picture.At(4, 0));
}

TEST_CASE("a shrunk picture has the average colour, right to its edge") {
    Picture stripes(64, 64, black);
    for (int x = 0; x < 64; x += 4) stripes.Copy(Picture(1, 64, white), x + 1, 0);
    CHECK(stripes.Resized(4, 4).At(0, 0) == About{{64, 64, 64}, 8});
}
