#include "orrery/draw/Typesetter.h"

#include "orrery/draw/text/Fonts.h"
#include "orrery/draw/text/Markup.h"
#include "tests/support/Pixels.h"

using namespace orrery;

namespace {

TextBlock Set(const std::string& text, TextRoom room = {}, Align align = Align::Left) {
    TextBlock block;
    block.Set(text, {.face = Face::Semi, .size = 20, .line = 30, .align = align}, room);
    return block;
}

}

TEST_CASE("tags are taken out of a text, and all that only looks like one stays") {
    const std::tuple<const char*, const char*, size_t> cases[] = {
        {"<b>a<size=20>b</size></b>c", "abc", 2},
        {"<color=#FF000080>a</color><color=pink>b", "ab", 2},
        {"1 < 2 > 0 <3", "1 < 2 > 0 <3", 0},
        {"</b><size=9999><color=mauve><script>", "</b><size=9999><color=mauve><script>", 0},
    };
    for (const auto& [text, letters, spans] : cases) {
        const Markup markup = Markup::Parse(text);
        CHECK(markup.letters == letters);
        CHECK(markup.spans.size() == spans);
    }
}

TEST_CASE("a text of nothing but tags ends soon, and the rest of it stays") {
    std::string text;
    for (int i = 0; i < 300'000; ++i) text += "<b>";
    CHECK(Markup::Parse(text).letters == text.substr(3 * 1000));
}

TEST_CASE("a text that is too long wraps, then shrinks, then is cut; a number only shrinks") {
    const std::string title = "Weekly league reward";
    const float whole = Set(title).Size().x;
    CHECK(Set(title, {.width = whole * 0.7f, .wraps = true}).Size().y == 60);
    for (const auto& [share, cut] : {std::pair{0.85f, false}, {0.5f, true}}) {
        const TextBlock block = Set(title, {.width = whole * share});
        CHECK(block.Size().x <= whole * share + 0.5f);
        CHECK(block.IsCut() == cut);
    }
    const TextBlock number = Set("3,204,118", {.width = 50});
    CHECK(number.Size().x <= 50.5f);
    CHECK_FALSE(number.IsCut());
    CHECK(Set("broken \xFF\xC3 bytes").Size().x > 0);
}

TEST_CASE("a text is cut soon however long it is, and its ellipsis looks like what stands before it") {
    const TextBlock endless = Set(std::string(65536, 'a'), {.width = 300, .height = 90, .wraps = true});
    CHECK(endless.IsCut());
    CHECK(endless.Size().y <= 92);

    const TextStyle style{.face = Face::Semi, .size = 20, .line = 30, .rich = true};
    const TextRoom room{.width = Set("Hello…").Size().x * 0.8f};  // it shrinks to 78 %
    TextBlock plain, tagged;
    plain.Set("Hello wonderful", style, room);
    tagged.Set("Hello <size=60>wonderful</size>", style, room);
    CHECK(tagged.Size() == plain.Size());
}

TEST_CASE("Japanese wraps between phrases, unless that would take more room than there is") {
    const std::string text = "レーンの下のキーを押すか、タッチします。";
    const auto wrapped = [&](int letters, float height) {
        return Set(text, {.width = 20.f * float(letters), .height = height, .wraps = true}).Size();
    };
    CHECK(wrapped(15, 60) == Set("レーンの下のキーを押すか、\nタッチします。").Size());
    CHECK(wrapped(10, 90) == Set("レーンの下のキーを\n押すか、\nタッチします。").Size());
    CHECK(wrapped(10, 60) == Set("レーンの下のキーを押\nすか、タッチします。").Size());
    // A word that is a little too long shrinks.
    const Vec2 words = Set("プレミアムカード5枚", {.width = 150, .wraps = true}).Size();
    CHECK(words.y < 60);
    CHECK(words.x > 140);
}

TEST_CASE("a Chinese line ends after a word, unless that takes more lines") {
    const auto isSetAs = [](const char* text, float letters, const char* lines) {
        return Set(text, {.width = 20 * letters, .wraps = true}).Size() == Set(lines).Size();
    };
    CHECK(isSetAs("卡片都會依團體和主題收錄在這裡", 11, "卡片都會依團體和主題\n收錄在這裡"));
    CHECK(isSetAs("可以花費任意一張牌組裡的卡片", 9, "可以花費任意一張\n牌組裡的卡片"));
    CHECK(isSetAs("每天消耗總共 5 個耳機", 7.5f, "每天消耗總共\n5 個耳機"));
    CHECK(isSetAs("收錄收錄收錄收錄收錄", 5, "收錄收錄收\n錄收錄收錄"));
}

TEST_CASE("East Asian lines end with a sentence or a clause, where that takes no more of them") {
    // Of letters as wide as they are high, and as many as a line has room for.
    const std::tuple<const char*, int, int> cases[] = {
        {"這是大廳。點擊「開始」選歌。", 10, 9},    {"滑動清單試聽歌曲，再選擇適合的難度。", 12, 9},
        {"歌手伊莎貝「溫柔降落」", 9, 6},           {"這句話中間沒有任何停頓的地方", 12, 12},
        {"まだなにもありませんね。つぎへ", 11, 10},
    };
    for (const auto& [text, room, longest] : cases) {
        const TextBlock block = Set(text, {.width = float(20 * room), .wraps = true});
        CHECK(block.Size().x == doctest::Approx(20 * longest).epsilon(0.01));  // kana are kerned
        CHECK(block.Size().y == 60);
    }
}

TEST_CASE("centred lines, and others that ask for it, are of about one length; a word too long for one is broken") {
    const std::string text = "Songs and pictures are fetched again when needed";
    const TextRoom nearlyAll{.width = Set(text).Size().x * 0.95f, .wraps = true};
    CHECK(Set(text, nearlyAll, Align::Center).Size() ==
          Set("Songs and pictures are\nfetched again when needed").Size());
    CHECK(Set(text, nearlyAll).Size() == Set("Songs and pictures are fetched again when\nneeded").Size());
    TextBlock asked;
    asked.Set(text, {.face = Face::Semi, .size = 20, .line = 30, .even = true}, nearlyAll);
    CHECK(asked.Size() == Set(text, nearlyAll, Align::Center).Size());

    const std::string word = "Incomprehensibilities";
    const float half = Set(word).Size().x * 0.6f;
    CHECK(Set(word, {.width = half, .wraps = true}, Align::Center).Size().x <= half + 0.5f);
}

TEST_CASE("a counter keeps its width, and takes no new room in the atlas") {
    CHECK(Set("111").Size() == Set("808").Size());
    CHECK(Set("12").Pieces(1)[1].sprite == Set("20").Pieces(1)[0].sprite);
    for (const auto& [least, most] : {std::pair{"11m 11s left", "58m 40s left"}, {"残り 11分11秒", "残り 58分40秒"}}) {
        TextBlock narrow, wide;
        narrow.Set(least, {.face = Face::Semi, .counts = true});
        wide.Set(most, {.face = Face::Semi, .counts = true});
        CHECK(narrow.Size() == wide.Size());
    }
}

TEST_CASE("a colour tag colours its letters only") {
    const Picture picture =
        Typesetter::Render("<color=#FF0000>█</color>█", {.size = 40, .rich = true, .color = {0, 0, 1}}, 1);
    CHECK(picture.At(picture.Width() / 4, picture.Height() / 2) == About{red});
    CHECK(picture.At(picture.Width() * 3 / 4, picture.Height() / 2) == About{blue});
}

TEST_CASE("where one of the game's fonts is missing, the system's letters take their place") {
    const char* const moved[] = {"/nowhere/Sora-SemiBold.otf"};
    FcConfig* const found = Fonts::Find(moved);
    const FcFontSet* const fonts = FcConfigGetFonts(found, FcSetSystem);
    CHECK((fonts && fonts->nfont > 0));
    FcConfigDestroy(found);
}
