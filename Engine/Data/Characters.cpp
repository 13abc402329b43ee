#include "Engine/Data/Characters.h"

#include "Engine/Core/Strings.h"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/utext.h>

namespace Engine {

std::vector<std::string_view> SplitCharacters(std::string_view inText)
{
    UErrorCode status = U_ZERO_ERROR;
    const std::unique_ptr<UBreakIterator, decltype(&ubrk_close)> breaks(
        ubrk_open(UBRK_CHARACTER, "", nullptr, 0, &status), &ubrk_close);
    const std::unique_ptr<UText, decltype(&utext_close)> text(
        utext_openUTF8(nullptr, inText.data(), int64_t(inText.size()), &status), &utext_close);
    ubrk_setUText(breaks.get(), text.get(), &status);
    if (U_FAILURE(status))
        throw std::runtime_error("The rules for splitting texts into characters are missing");

    std::vector<std::string_view> characters;
    int32_t begin = ubrk_first(breaks.get());
    for (int32_t end = ubrk_next(breaks.get()); end != UBRK_DONE; end = ubrk_next(breaks.get())) {
        characters.push_back(inText.substr(size_t(begin), size_t(end - begin)));
        begin = end;
    }
    return characters;
}

std::u32string ToCapitals(std::string_view inText)
{
    std::u32string letters = Strings::ToCharacters(inText);
    for (char32_t& letter : letters)
        letter = char32_t(u_toupper(UChar32(letter)));
    return letters;
}

}
