/*
 * Holds the terms of one language in a list and finds them by key through a dictionary. The list
 * owns the terms, while the dictionary holds only views of their keys and pointers to them, so the
 * list must stay as it is once the constructor has indexed it. Lookups by key end in find; the
 * public forms differ in how they report a missing key, as an empty text, a null pointer or false.
 */
#include "Scripts/Base/Localization/Sources/LoadedTermSource.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LanguageDefinitions.h"

namespace Morvek {

// Members are initialised in the order of their declaration, so m_name is built from
// inLanguageName before that string is moved away.
LoadedTermSource::LoadedTermSource(std::string_view inParentAssetName, std::string inLanguageName,
                                   std::vector<Term> inTermList)
    : m_name(Format("{}_{}", inParentAssetName, LanguageDefinitions::NameToCode(inLanguageName, true))),
      m_languageName(std::move(inLanguageName)), m_terms(std::move(inTermList))
{
    m_termDic.reserve(m_terms.size());
    for (const Term& term : m_terms) {
        // emplace leaves the first entry in place and returns false for a second term with the
        // same key.
        if (!m_termDic.emplace(term.LocalizeKey(), &term).second)
            throw std::invalid_argument(Format("{}: the key {} occurs twice.", m_name, term.LocalizeKey()));
    }
}

Shared<LoadedTermSource> LoadedTermSource::FromCsv(std::string_view inMasterName, std::string_view inCsvData,
                                                   const std::string& inLanguageName, CsvHeaderMode inHeaderMode)
{
    std::vector<Term> terms;
    // Empty text skips the parser, which would throw for a missing header. Both empty text and a
    // missing column give a source without terms.
    if (!inCsvData.empty()) {
        auto parsed = LocalizeCSVUtil::Parse(inCsvData, std::array {inLanguageName}, inHeaderMode, true, inMasterName);
        if (std::vector<Term>* found = parsed.Find(inLanguageName))
            terms = std::move(*found);
    }
    return Make<LoadedTermSource>(inMasterName, inLanguageName, std::move(terms));
}

std::vector<std::string> LoadedTermSource::GetLocalizeKeys() const
{
    std::vector<std::string> keys;
    for (const Term& term : m_terms)
        keys.push_back(term.LocalizeKey());
    return keys;
}

const std::string& LoadedTermSource::GetTerm(std::string_view inLocalizeKey) const
{
    // Static, so that the returned reference stays valid after the call.
    static const std::string s_missing;
    const std::string* const term = TryGetTerm(inLocalizeKey);
    return term ? *term : s_missing;
}

std::vector<std::string> LoadedTermSource::GetTerms(std::span<const std::string> inLocalizeKeys) const
{
    std::vector<std::string> terms;
    // A missing key still adds an empty text, so the result matches the keys index by index.
    for (const std::string& key : inLocalizeKeys)
        terms.push_back(GetTerm(key));
    return terms;
}

std::vector<std::string> LoadedTermSource::GetTermsForCategory(std::string_view inCategoryName) const
{
    std::vector<std::string> terms;
    for (const Term& term : m_terms) {
        if (term.LocalizeKey().starts_with(inCategoryName))
            terms.push_back(term.Value());
    }
    return terms;
}

const std::string* LoadedTermSource::TryGetTerm(std::string_view inLocalizeKey) const
{
    const Term* const term = find(inLocalizeKey);
    return term ? &term->Value() : nullptr;
}

bool LoadedTermSource::TryGetTerm(std::string_view inLocalizeKey, const Term*& outTerm) const
{
    outTerm = find(inLocalizeKey);
    return outTerm != nullptr;
}

const Term* LoadedTermSource::find(std::string_view inLocalizeKey) const
{
    // Find gives a pointer to the map's value, which is a pointer itself; hence the second step to
    // reach the term.
    const auto found = Find(m_termDic, inLocalizeKey);
    return found ? *found : nullptr;
}

}
