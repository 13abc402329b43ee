#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Localization/Term.h"

namespace Morvek {

// What the first row of a term file is, and how the column of a language is found.
enum class CsvHeaderMode {
    LanguageName, // a header that names the languages
    LanguageCode, // a header that names their codes, without hyphens
    Ignore,       // a header that tells nothing: the languages stand in the order in which they are asked for
    NoHeader,     // data already; the same order
};

// Term files: comma-separated values, the key first, then a column for each language. "\n" and "\r" in a text stand
// for line breaks.
class LocalizeCSVUtil {
public:
    // The terms of each language that has a column, in the order of the rows. Tags that need no argument are
    // expanded when asked for. A broken row is reported with the file's name and the line, and left out; a broken
    // or missing header throws.
    static OrderedMap<std::string, std::vector<Term>> Parse(std::string_view inText,
                                                            std::span<const std::string> inLanguagesToImport,
                                                            CsvHeaderMode inHeaderMode, bool inParseTags,
                                                            std::string_view inFileName);
};

}
