/*
 * Asks for pictures from the test server, for one RawImage widget and for groups that load ahead,
 * lets the work settle and checks what is shown and how often the callbacks ran. The served
 * pictures differ in width, so a width tells which request won. The widget cases lean on delays,
 * to have an earlier picture arrive after a later one.
 */
#include "data/files/WWWManaged.h"

#include "data/AssetControl.h"
#include "data/files/WWWFileWaiting.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/draw/Texture.h"
#include "tests/data/Downloads.h"

using namespace kestrava;

namespace {

struct Pictures : Downloads {
    /// Known by its width.
    Ptr<DownloadPath> PictureOf(int width, int delayMs = 0) {
        const std::string name = std::to_string(width) + ".png";
        const std::string url = Serve(name, {.body = Png(width), .delayMs = delayMs});
        return New<DownloadPath>(WWWFile::TYPE::Texture, url, File(name), "1");
    }

    const Ptr<DownloadPath> missing = New<DownloadPath>(WWWFile::TYPE::Texture, Url("missing"));
    RawImage& image = stage->AddChild("Image").Add<RawImage>();
};

}

TEST_CASE_FIXTURE(Pictures, "a widget shows the picture that was asked for last") {
    const Ptr<DownloadPath> slow = PictureOf(1, 100);
    WWWManaged::GetCdnTexture(slow, {});  // another holder keeps it coming
    WWWManaged::SetCdnTexture(image, slow);
    // Served without delay, so 2 is in before the slow 1, whose late arrival must not replace it.
    // The last argument keeps the widget disabled while it waits.
    WWWManaged::SetCdnTexture(image, PictureOf(2), nullptr, nullptr, false, true);
    CHECK_FALSE(image.IsEnabled());
    Settle();
    CHECK(image.texture->Width() == 2);
    CHECK(image.IsEnabled());

    // One that is asked for from inside a callback can be displaced as well.
    WWWManaged::SetCdnTexture(image, PictureOf(3), nullptr,
                              [&](bool, const Ptr<Texture>&) { WWWManaged::SetCdnTexture(image, PictureOf(4, 100)); });
    // Stops as soon as 3 is shown. The 4 that its callback asks for takes another 100 ms, so it is
    // still under way when the next line displaces it.
    RunUntil([&] { return image.texture->Width() == 3; });
    WWWManaged::SetCdnTexture(image, slow);
    Settle();
    CHECK(image.texture->Width() == 1);
}

TEST_CASE_FIXTURE(Pictures, "a picture that cannot be had leaves the widget alone, or shows the stand-in") {
    std::vector<bool> shown;
    const auto note = [&](bool isShown, const Ptr<Texture>&) { shown.push_back(isShown); };
    WWWManaged::SetCdnTexture(image, missing, nullptr, note, false, true);
    Settle();
    CHECK_FALSE(image.IsEnabled());
    WWWManaged::SetCdnTexture(image, missing, Texture::White(), note);
    CHECK(image.texture == Texture::White());

    WWWManaged::SetCdnTexture(image, PictureOf(1), nullptr, note);
    DestroyImmediate(image.Object());
    Settle();
    CHECK(shown == std::vector{false, true});
}

TEST_CASE_FIXTURE(Pictures, "a group ends once: when all have ended, or when it is cancelled") {
    int ends = 0;
    // With nothing but a null path there is nothing to wait for, so the callback runs inside the
    // call.
    AssetControl::PreloadTexture({nullptr}, [&] { ++ends; });
    CHECK(ends == 1);

    const Ptr<DownloadPath> picture = PictureOf(1);
    AssetControl::PreloadTexture({picture, missing}, [&] { ++ends; });
    Settle();
    CHECK(ends == 2);
    CHECK(WWWManaged::GetCdnTexture(picture, {})->Value()->IsSucceed);

    const auto group = New<WWWFileWaiting>();
    group->Callback = [&](WWWFileWaiting&) { ++ends; };
    group->Add(WWWManaged::GetCdnTexture(PictureOf(2), {}));
    // Paused before it starts, so settling brings no progress and the group is still there to be
    // cancelled.
    group->IsPaused = true;
    group->Start();
    Settle();
    CHECK(group->Progress() == 0);
    group->Cancel(true);
    // A second end would show in these frames as 4.
    Frames(3);
    CHECK(ends == 3);
}
