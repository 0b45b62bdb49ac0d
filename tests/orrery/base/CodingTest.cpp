/*
 * Ciphers, Base64, percent coding, gzip, CSV and Unicode conversions are held against known
 * results and sent there and back. Input that is damaged mostly gives an empty result instead of
 * an exception, so the tests look at both what is read and what is refused.
 */
#include "orrery/base/data/Cipher.h"
#include "orrery/base/data/Csv.h"
#include "orrery/base/data/Gzip.h"
#include "orrery/base/text/Utf.h"

#include <doctest/doctest.h>

#include <stdexcept>

using namespace orrery;

TEST_CASE("AES gives the known bytes, and nothing under another key") {
    const std::string key = "0123456789abcdef0123456789abcdef";
    const std::string other(32, 'x');
    const std::string iv = "ABCDEFGHIJKLMNOP";
    const std::string plain = R"([{"code":7,"keyword":"abc"}])";
    const std::string ecb = Aes::EncryptEcb(key, plain);
    const std::string cbc = Aes::EncryptCbc(key, iv, plain);
    CHECK(Base64::Encode(ecb) == "ZpHlO4+oOLfdD2p2TrK5Mhp0xu+fQQrwydmNzBaTKh4=");
    CHECK(Base64::Encode(cbc) == "sUy5u4SRHKTw63i4NV82Cp0u94WXN1B+6ilgbzgx7MI=");
    CHECK(Aes::DecryptEcb(key, ecb) == plain);
    CHECK(Aes::DecryptCbc(key, iv, cbc) == plain);
    // Decrypting reports failure by an empty result: here the padding doesn't fit under the other
    // key, and below, 31 bytes are no whole number of 16-byte blocks. A key of the wrong length
    // throws instead.
    CHECK_FALSE(Aes::DecryptEcb(other, ecb));
    CHECK_FALSE(Aes::DecryptCbc(key, iv, cbc.substr(1)));
    CHECK_THROWS_AS(Aes::EncryptEcb("short", plain), std::invalid_argument);
}

TEST_CASE("Base64 and percent coding") {
    // Lengths of 0 to 3 bytes cover each amount of padding.
    for (const std::string bytes : {"", "\xFF", "ab", "abc"}) CHECK(Base64::Decode(Base64::Encode(bytes)) == bytes);
    CHECK(Base64::Decode("YW\r\nI=\n") == "ab");
    for (const char* const text : {"YWI", "Y=I=", "YQ=a", "Y===", "Y*I=", "YWJj----"})
        CHECK_FALSE(Base64::Decode(text));

    CHECK(Percent::Encode("a+b&c=星~") == "a%2Bb%26c%3D%E6%98%9F~");
    // A plus sign stays a plus and doesn't become a space, and a percent sign without two hex
    // digits is left as it stands.
    CHECK(Percent::Decode("%e6%98%9F+%zz%4") == "星+%zz%4");
    CHECK(Digest::Sha256("abc").starts_with("ba7816bf8f01cfea"));
}

TEST_CASE("gzip unpacks only what is whole and within its limit") {
    const std::string bytes(100'000, 'a');
    const std::string packed = Gzip::Compress(bytes);
    CHECK(packed.starts_with("\x1F\x8B"));
    CHECK(Gzip::Decompress(packed, bytes.size()) == bytes);
    // An empty text that was packed is a result; empty input, as below, is none. The limit itself
    // is still allowed, one byte less is not.
    CHECK(Gzip::Decompress(Gzip::Compress("")) == "");
    CHECK_FALSE(Gzip::Decompress(packed, bytes.size() - 1));
    CHECK_FALSE(Gzip::Decompress(packed.substr(0, packed.size() - 1)));
    CHECK_FALSE(Gzip::Decompress(""));
}

TEST_CASE("CSV cells may hold commas, quotes and line breaks") {
    const std::vector<Csv::Row> rows{{"a", " b ", ""}, {}, {"x,\"y\"\r\nz"}, {""}, {"last"}};
    // The mark at the start is skipped, and \r\n, \r and \n each end a row. An empty line is a row
    // without cells, while a pair of quotes is a row with one empty cell; Line has to write the
    // two differently for the way back to work.
    CHECK(Csv::Parse("\uFEFFa, b ,\r\n\r\"x,\"\"y\"\"\r\nz\"\n\"\"\nlast") == rows);
    std::string written;
    for (const Csv::Row& row : rows) written += Csv::Line(row);
    CHECK(Csv::Parse(written) == rows);
    CHECK(Csv::Parse("\"x\"junk,y") == std::vector<Csv::Row>{{"x", "y"}});
    CHECK(Csv::Parse("\"never,closed\nnext") == std::vector<Csv::Row>{{"never,closed\nnext"}});
    CHECK(Csv::Parse("\"never,closed\r\nnext", Csv::Unclosed::EndsWithLine) ==
          std::vector<Csv::Row>{{"never,closed"}, {"next"}});
}

TEST_CASE("texts are measured in 16-bit units, and malformed bytes become a mark") {
    const std::string text = "aé星😀";
    CHECK(Utf::Length16(text) == 5);
    // The last character takes two units, so a cut at 4 would split it and is moved back to 3.
    CHECK(Utf::Left16(text, 4) == "aé星");
    CHECK(Utf::To16(text) == u"aé星😀");
    CHECK(Utf::From16(u"aé星😀") == text);
    CHECK(Utf::IsValid(text + "\uFFFD"));
    // In turn: a stray continuation byte, a zero written too long, half a surrogate pair, a
    // sequence cut short, and a number beyond U+10FFFF. Each becomes a single mark, however many
    // bytes it has, and the x after it survives.
    for (const std::string bad : {"\x80", "\xC0\x80", "\xED\xA0\x80", "\xE6\x98", "\xF4\x90\x80\x80"}) {
        CHECK_FALSE(Utf::IsValid(bad));
        CHECK(Utf::To32(bad + "x") == U"\uFFFDx");
    }
}
