#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// What the game asks of texts beyond the standard library.
class StringExtensions {
public:
    // "{0}" is the first argument.
    template<class... Arguments>
    static std::string ToFormat(std::string_view inFormat, const Arguments&... inArguments)
    {
        return Format(inFormat, inArguments...);
    }

    // A text may be missing here; a missing one holds nothing and equals only another missing one.
    static bool IsNullOrEmpty(std::optional<std::string_view> inText) { return !inText || inText->empty(); }
    static bool OrdinalEquals(std::optional<std::string_view> inText1, std::optional<std::string_view> inText2)
    {
        return inText1 == inText2;
    }
    static bool OrdinalIgnoreCaseEquals(std::optional<std::string_view> inText1,
                                        std::optional<std::string_view> inText2);
    static bool OrdinalContains(std::optional<std::string_view> inText, std::string_view inPart)
    {
        return inText && inText->contains(inPart);
    }
    static bool OrdinalIgnoreCaseContains(std::optional<std::string_view> inText, std::string_view inPart);
    static std::string ToLower(std::string inText); // the letters of ASCII alone
    // Returns the text, or throws that this argument is missing.
    static std::string_view CheckIfNullOrEmpty(std::optional<std::string_view> inText, std::string_view inParamName);

    // How many leading bytes both texts share.
    static size_t FastStartsWithLength(std::string_view inText1, std::string_view inText2);
    static bool FastStartsWith(std::string_view inText1, std::string_view inText2)
    {
        return inText1.starts_with(inText2);
    }
    static bool FastEndsWith(std::string_view inText1, std::string_view inText2) { return inText1.ends_with(inText2); }

    // With the separators of the current language: "1,234".
    static std::string ToComma(int64_t inValue) { return ToComma(double(inValue), 0); }
    static std::string ToComma(double inValue, int inDecimalDigit);
};

}
