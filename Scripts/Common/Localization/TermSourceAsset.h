#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Common/Localization/LoadedTermSource.h"

namespace Morvek {

// The terms of one language as an asset: a term file whose header names the language.
class TermSourceAsset final : public Object {
public:
    TermSourceAsset(std::string inName, std::string inLanguageName, std::vector<Term> inTermList);

    const std::string& LanguageName() const { return m_languageName; }
    // Always the same one.
    Shared<ITermSource> LoadTermData();

private:
    std::string m_languageName;
    std::vector<Term> m_termList;
    Shared<ITermSource> m_cachedLoadedTermSource;
};

}
