#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/text/Format.h"

#include <vector>

namespace Ext {

/// Numbers as the player reads them, the rules of the account forms, and other small work on texts.
/// Lengths count 16-bit units; white space is that of Unicode.
class StringExtension {
public:
    enum class EmailType { Regular, Tolvan };

    struct YYYY_MM_DD {
        static constexpr std::string_view DefaultText = "0000.01.01";
        int year = 0, month = 1, day = 1;

        std::string ToString() const { return Format("{0:D4}.{1:D2}.{2:D2}", year, month, day); }
        bool operator==(const YYYY_MM_DD&) const = default;
    };

    struct ToArrayFailedException : std::runtime_error {
        ToArrayFailedException(int index, std::string_view split, std::string_view text, const char* failure);
        int Index;
    };

    // "1,234,567" and "1,234.57".
    static std::string ToSeparatedString(const FormatArgument& value, char separate, int digit, bool isReal,
                                         int decimalDigit = -1);
    static std::string ToCommaSeparatedStringI(int value, int digit = 3) {
        return ToCommaSeparatedStringL(value, digit);
    }
    static std::string ToCommaSeparatedStringL(int64_t value, int digit = 3);
    static std::string ToCommaSeparatedStringUL(uint64_t value, int digit = 3);
    static std::string ToCommaSeparatedStringF(float value, int digit = 3);
    static std::string ToCommaSeparatedStringR(double value, int digit = 3);

    static bool IsValidLength(std::string_view value, int min, int max);
    static bool IsValidID(std::string_view value, int min, int max);        // letters and digits
    static bool IsValidPassword(std::string_view value, int min, int max);  // a letter, a digit and a symbol
    static bool IsValidCode(std::string_view value);  // six characters from a digit on: the server decides the rest
    /// The regular rule is content with an address somewhere in the text; the maker's wants all of it to be one.
    static bool IsValidEmail(std::string_view value, EmailType type);

    static bool IsYYYY_MM_DD(std::string_view value);  // "2021.02.31": the day is not checked against the month
    static YYYY_MM_DD ToYYYY_MM_DD(std::string_view value);
    static int ExtractInt(std::string_view value, int start, int count);  // what is no digit counts as 0
    static int IntPow(int base, unsigned power);                          // wraps around

    /// (5, 4, 12) is "1205". With `isStrict`, too many digits throw.
    static std::string ToZeroFilledString(int64_t value, int digitCount, std::optional<int64_t> prefix = {},
                                          bool isStrict = false);
    /// Back again, without so many digits of prefix. 0 for what is no number.
    static int64_t ToLong(std::string_view zeroFilled, int trimCount = 0);

    static std::string NormalizePath(std::string_view path, bool isDir);  // absolute, with forward slashes
    static std::string TrimChar(std::string_view text, char token);       // when it stands at both ends
    static std::string RemoveInPlaceCharArray(std::string_view text);     // without any white space
    static bool IsSpace(std::string_view text);                           // whether there is any in it
    static std::string GetUnicodeString(std::string_view text);           // "\u0041\u3042"
    static std::string ToCurrenySymbol(std::string_view price);
    static std::string ToReverse(std::string_view text);
    static constexpr bool IsVariationSelector(char32_t character) { return character >= 0xFE00 && character <= 0xFE0F; }
    /// Replaces each character that has a variation selector, and the selector with it.
    static std::string ReplaceVariation(std::string_view text, std::string_view replacement);

    /// The pieces between any of the separators, each through `parser`.
    template <class Parser>
    static auto ToArray(std::string_view text, Parser parser, std::string_view separators) {
        std::vector<decltype(parser(text))> values;
        ForEachPiece(text, separators, [&](std::string_view piece) { values.push_back(parser(piece)); });
        return values;
    }

    /// Compact JSON text on indented lines. More closing brackets than opening ones throw.
    static std::string FormatJson(std::string_view json);

    // Four blanks for each level, and no line breaks. A bracket stands at the outer level, and changes `indent`.
    static void AppendIndent(std::string& text, int indent) { text.append(size_t(std::max(indent, 0)) * 4, ' '); }
    static void AppendIndentText(std::string& text, int indent, std::string_view more);
    static void AppendOpenBrace(std::string& text, int& indent) { AppendIndentText(text, indent++, "{"); }
    static void AppendOpenArray(std::string& text, int& indent) { AppendIndentText(text, indent++, "["); }
    static void AppendCloseBrace(std::string& text, int& indent) { AppendIndentText(text, --indent, "}"); }
    static void AppendCloseArray(std::string& text, int& indent) { AppendIndentText(text, --indent, "]"); }

private:
    static void ForEachPiece(std::string_view text, std::string_view separators,
                             const Delegate<void(std::string_view)>& take);
};

}
