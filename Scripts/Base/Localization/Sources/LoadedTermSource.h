#pragma once

#include "Scripts/Base/Localization/Sources/ITermSource.h"
#include "Scripts/Base/Localization/Sources/LocalizeCSVUtil.h"

namespace Morvek {

class LoadedTermSource final : public ITermSource {
public:
    // Named after its parent and the code of its language: "Terms_ja". A key that occurs twice throws.
    LoadedTermSource(std::string_view inParentAssetName, std::string inLanguageName, std::vector<Term> inTermList);
    // From the text of a term file, whose date tags are expanded at once.
    static Shared<LoadedTermSource> FromCsv(std::string_view inMasterName, std::string_view inCsvData,
                                            const std::string& inLanguageName, CsvHeaderMode inHeaderMode);

    const std::string& Name() const override { return m_name; }
    const std::string& LanguageName() const override { return m_languageName; }
    int TermCount() const override { return int(m_terms.size()); }
    std::vector<std::string> GetLocalizeKeys() const override;
    const std::string& GetTerm(std::string_view inLocalizeKey) const override;
    std::vector<std::string> GetTerms(std::span<const std::string> inLocalizeKeys) const override;
    // Of every key that begins with the name: "COMMON" selects those of "COMMONPOPUP" too.
    std::vector<std::string> GetTermsForCategory(std::string_view inCategoryName) const override;
    bool HasTerm(std::string_view inLocalizeKey) const override { return find(inLocalizeKey) != nullptr; }
    const std::string* TryGetTerm(std::string_view inLocalizeKey) const override;
    // The term itself, with its categories.
    bool TryGetTerm(std::string_view inLocalizeKey, const Term*& outTerm) const;

    // The terms in the order of the list.
    auto begin() const { return m_terms.begin(); }
    auto end() const { return m_terms.end(); }

private:
    const Term* find(std::string_view inLocalizeKey) const;

    std::string m_name;
    std::string m_languageName;
    std::vector<Term> m_terms;
    std::unordered_map<std::string_view, const Term*> m_termDic;
};

}
