/*
 * Runs one import: Load awaits the loadTermSource of the subclass, keeps the source and returns
 * it. Subclasses get the text and pass it to parse, which builds the source.
 */
#include "Scripts/Base/Localization/Sources/TermSourceCsvImporterBase.h"

#include "Scripts/Base/Localization/Sources/LoadedTermSource.h"

namespace Morvek {

Task<Shared<ITermSource>> TermSourceCsvImporterBase::Load()
{
    // If this throws, nothing is stored and IsDone stays false.
    m_loadedTermSource = co_await loadTermSource();
    co_return m_loadedTermSource;
}

Shared<ITermSource> TermSourceCsvImporterBase::parse(std::string_view inText, CsvHeaderMode inHeaderMode) const
{
    const std::string& language = m_parameters.language_name;
    auto terms = LocalizeCSVUtil::Parse(inText, std::array {language}, inHeaderMode, false, m_parameters.resource_path);
    std::vector<Term>* const found = terms.Find(language);
    // Only modes that search the header can end here; the others assign a column by position.
    if (!found)
        throw std::runtime_error(Format("言語{}：読み込み失敗", language));
    return Make<Morvek::LoadedTermSource>(m_parameters.master_name, language, std::move(*found));
}

}
