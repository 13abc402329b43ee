#pragma once

namespace Engine {

// What a reader takes for one character each: a letter with its accents, an emoji with its skin colour.
std::vector<std::string_view> SplitCharacters(std::string_view inText);
// Each letter as its capital, one for one and in no particular language: for comparing without regard to case.
std::u32string ToCapitals(std::string_view inText);

}
