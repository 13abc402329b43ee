/*
 * Holds one language's terms and makes a term source from them at the first LoadTermData; later
 * calls share that source, so it is built once at most.
 */
#include "Scripts/Common/Localization/TermSourceAsset.h"

namespace Morvek {

TermSourceAsset::TermSourceAsset(std::string inName, std::string inLanguageName, std::vector<Term> inTermList)
    : m_languageName(std::move(inLanguageName)), m_termList(std::move(inTermList))
{
    SetName(std::move(inName));
}

Shared<ITermSource> TermSourceAsset::LoadTermData()
{
    if (!m_cachedLoadedTermSource)
        m_cachedLoadedTermSource = Make<LoadedTermSource>(Name(), m_languageName, m_termList);
    return m_cachedLoadedTermSource;
}

}
