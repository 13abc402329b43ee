/*
 * Keeps the term sources of the languages in the order given to the constructor. A search starts
 * at the front, so of two entries for one language the first is found, while LanguageNames lists
 * the name twice.
 */
#include "Scripts/Common/Localization/TermSourceMasterAsset.h"

namespace Morvek {

TermSourceMasterAsset::TermSourceMasterAsset(std::string inName, std::vector<TermSourceEntry> inTermSources)
    : m_termSources(std::move(inTermSources))
{
    SetName(std::move(inName));
}

std::vector<std::string> TermSourceMasterAsset::LanguageNames() const
{
    std::vector<std::string> names;
    for (const TermSourceEntry& entry : m_termSources)
        names.push_back(entry.language_name);
    return names;
}

const TermSourceEntry* TermSourceMasterAsset::GetTermSourceEntry(std::string_view inLanguageName) const
{
    const auto found = std::ranges::find(m_termSources, inLanguageName, &TermSourceEntry::language_name);
    // The pointer leads into m_termSources, so it must not be kept longer than this asset.
    return found == m_termSources.end() ? nullptr : &*found;
}

}
