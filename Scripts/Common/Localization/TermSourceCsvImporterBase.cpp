/*
 * Turns the text of a term file into a term source for a single language. Subclasses bring the
 * text; the parser is asked for that one language only.
 */
#include "Scripts/Common/Localization/TermSourceCsvImporterBase.h"

#include "Scripts/Common/Localization/LoadedTermSource.h"

namespace Morvek {

Shared<ITermSource> TermSourceCsvImporterBase::parse(std::string_view inText,
                                                     const TermSourceImportParameters& inParameters)
{
    auto terms = LocalizeCSVUtil::Parse(inText, std::array {inParameters.language_name}, inParameters.header_mode,
                                        false, inParameters.resource_path);
    // A language missing from the result is an error, while one that is there without terms gives
    // an empty source.
    std::vector<Term>* const found = terms.Find(inParameters.language_name);
    if (!found)
        throw std::runtime_error(Format("言語{}：読み込み失敗", inParameters.language_name));
    return Make<LoadedTermSource>(inParameters.master_name, inParameters.language_name, std::move(*found));
}

}
