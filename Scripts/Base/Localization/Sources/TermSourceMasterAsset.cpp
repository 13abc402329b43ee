/*
 * Registers a reader for "termcatalogue" files, whose JSON lists where the term source of each
 * language lies, and answers questions about that list. It only names the sources and doesn't load
 * them.
 */
#include "Scripts/Base/Localization/Sources/TermSourceMasterAsset.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Data/Json.h"

namespace Morvek {

namespace {

const bool s_readsCatalogues = AssetKinds::Register("termcatalogue", [](AssetFile inFile) -> AssetKinds::Make {
    // Parsed as the file is read, outside the factory, so the factory only copies entries that are
    // ready.
    auto entries = Json::Read<std::vector<TermSourceEntry>>(AsText(inFile.bytes));
    return [name = std::filesystem::path(inFile.path).stem().string(),
            entries = std::move(entries)](const AssetReferences&) { return new TermSourceMasterAsset(name, entries); };
});

}

TermSourceMasterAsset::TermSourceMasterAsset(std::string inName, std::vector<TermSourceEntry> inTermSources)
    : m_termSources(std::move(inTermSources))
{
    SetName(std::move(inName));
}

std::vector<std::string> TermSourceMasterAsset::LanguageNames() const
{
    // In the order of the catalogue; a language with two entries is named twice.
    std::vector<std::string> names;
    for (const TermSourceEntry& entry : m_termSources)
        names.push_back(entry.language_name);
    return names;
}

const TermSourceEntry* TermSourceMasterAsset::GetTermSourceEntry(std::string_view inLanguageName) const
{
    // Compares the language_name of the entries exactly. The pointer leads into m_termSources, so
    // it is valid only as long as the asset.
    return Find(m_termSources, inLanguageName, &TermSourceEntry::language_name);
}

}
