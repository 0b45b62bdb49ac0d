// How fast a table is decoded, and what the loader costs a frame while a list of 2,000 pictures flies by.

#include "benchmarks/support/Measure.h"
#include "client/Cipher.h"
#include "data/AssetPathControl.h"
#include "data/files/WWWManaged.h"
#include "data/tables/TableFile.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/Random.h"
#include "orrery/base/data/Gzip.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/draw/Texture.h"
#include "orrery/scene/Frame.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Screen.h"
#include "world/schema/CardRows.h"

#include <thread>

using namespace kestrava;

namespace {

constexpr double megabyte = 1 << 20;

// Builds the file in the reverse order of reading: the text is encrypted, then compressed. The
// measured part unpacks, decrypts, parses and opens it. A table that cannot be parsed ends the
// run, since value() throws.
void MeasureDecoding(const char* table, const Delegate<Json(int code)>& rowOf) {
    Json rows = Json::Array();
    for (int code = 0; code < 20'000; ++code) rows.Add(rowOf(code));
    const std::string json = rows.ToString(), file = Gzip::Compress(CipherSimple::encrypt(json));
    const TableKind& kind = *TableKind::Find(table);
    const Cost cost = Measure(7, [&] {
        TableFile::Open(kind, TableFile::Parse(kind, TableFile::Decrypt(TableFile::Unpack(file)), "").value());
    });
    // The speed refers to the plain JSON text, not to the smaller compressed file.
    Report(Format("decoding {0}, from file to table", table), json.size() / megabyte / cost.milliseconds * 1000, "MB/s",
           "above 50");
}

Json TextRow(int code) {
    return Json::Object({{"code32", code},
                         {"enUS", Format("Clear {0} songs on Hard without a single miss.", code)},
                         {"jaJP", Format("ハードで{0}曲をノーミスでクリアしましょう。", code)},
                         {"zhTW", Format("在困難模式下零失誤完成 {0} 首歌曲。", code)}});
}

Json CardRow(int code) {
    CardData card;
    // The highest code is 19,999, which fits into 16 bits.
    card.code = card.artist = card.theme = int16_t(code);
    // Sevenths have long fractions, such as 0.142857 for code 1, so the numbers are not all short
    // ones to read.
    card.percentage = code / 7.0;
    card.cardImageSmall = card.cardImageLarge = Format("http://127.0.0.1:40000/media/cards/{0}.png?v=5d41402a", code);
    return ToJson(card);
}

/// Pictures of a large card's size, already downloaded.
std::vector<Ptr<DownloadPath>> StorePictures(int count) {
    // Noise is made small and then enlarged, and the result is encoded once; all the paths get the
    // same bytes under names of their own.
    Picture noise(28, 40);
    for (int y = 0; y < noise.Height(); ++y)
        for (int x = 0; x < noise.Width(); ++x) noise.Set(x, y, {uint8_t(Random::Shared().Next()), 90, uint8_t(x * y)});
    const std::string png = noise.Resized(226, 318).EncodePng();

    std::vector<Ptr<DownloadPath>> paths;
    for (int code = 0; code < count; ++code) {
        const std::string name = std::to_string(code), url = AssetPathControl::nowhere + name + ".png?v=1";
        paths.push_back(AssetPathControl::ToImagePath(url, AssetPathControl::PATH_FOLDER_IMAGE_CARD, name));
        Files::Write(paths.back()->FilePath(), png);
        // The version beside each picture is the same text as the query of its address.
        Files::Write(WWWFile::MakeVersionPath(paths.back()->FilePath()), "v=1");
    }
    return paths;
}

/// A list reuses its cells: a row of eight comes into view in every fourth frame, and stays for five rows.
void MeasureScrolling() {
    // Forty cells serve 2,000 pictures: picture 40 takes over the cell of picture 0 five rows, or
    // 20 frames, later. A picture has that long to arrive.
    constexpr int pictures = 2000, columns = 8, cellCount = 5 * columns, framesPerRow = 4;
    const std::vector<Ptr<DownloadPath>> paths = StorePictures(pictures);
    GameObject& list = Scene::Root().AddChild("List");
    list.Add<CoroutineTaskManager>();
    std::vector<Ref<RawImage>> cells;
    while (cells.size() < cellCount) cells.push_back(list.AddChild("Cell").Add<RawImage>());
    WWWFile::Capacity = 2048;
    WWWFile::MemoryCapacity = 64 << 20;

    int frame = 0, next = 0;
    int64_t mostBytes = 0;
    std::vector<Ptr<Texture>> arrived;
    std::vector<double> uploads;
    // Just keeps the texture. Binding it here would add the driver's work to the loader's share of
    // the frame.
    const auto note = [&](bool, const Ptr<Texture>& texture) { arrived.push_back(texture); };
    const auto scroll = [&] {
        // A new row starts in frames 0, 4, 8 and so on, and none once all pictures have been asked
        // for. The frame number grows in rest, so the two must take turns.
        for (int column = 0; frame % framesPerRow == 0 && column < columns && next < pictures; ++column, ++next)
            WWWManaged::SetCdnTexture(cells.at(next % cellCount), paths.at(next), nullptr, note);
        WWWFile::Update();
        Frame::Run();
    };
    const auto rest = [&] {
        ++frame;
        // Takes the list and leaves an empty one, so each texture is bound and timed once, outside
        // the measured frame.
        for (const Ptr<Texture>& texture : std::exchange(arrived, {}))  // as drawing would
            uploads.push_back(Measure(1, [&] { texture->Bind(); }).milliseconds);
        mostBytes = std::max(mostBytes, WWWFile::RamCacheMap()->WeightCurrent());
        // Gives work on other threads the real time it would have between two frames.
        std::this_thread::sleep_for(std::chrono::milliseconds(16));
    };
    // 2000 / 8 * 4 = 1,000 frames bring all rows into view; 30 more let the last pictures arrive.
    const Cost cost = Measure(pictures / columns * framesPerRow + 30, scroll, rest);
    Report("scrolling: the loader's share of a frame, median", cost.milliseconds, "ms");
    Report("  the longest", cost.worst, "ms", "below 4");
    Report("  pictures that were shown in time", double(uploads.size()), "", "of 2000");
    std::ranges::sort(uploads);
    // Had no picture arrived, at() would throw here, before back() is called on an empty list.
    Report("  the graphics driver takes one in, median", uploads.at(uploads.size() / 2), "ms");
    Report("    the longest", uploads.back(), "ms");
    Report("  most memory in the cache", mostBytes / megabyte, "MB", "below 64");
    WWWFile::Terminate();
    DestroyImmediate(list);
}

}

int main() {
    const Laboratory laboratory;
    MeasureDecoding("LocaleData", &TextRow);
    MeasureDecoding("CardData", &CardRow);

    Screen::SetDrawing(true);  // for one frame: it brings up the graphics device
    Frame::Run();
    Screen::SetDrawing(false);
    MeasureScrolling();
}
