/*
 * Registers a reader for "terms" files and makes term sources from their text on demand. The asset
 * keeps the whole text, and LoadTermData parses it for one language at the first request, then
 * hands out the cached source.
 */
#include "Scripts/Base/Localization/Sources/TermSourceAsset.h"

#include "Engine/Assets/AssetKinds.h"
#include "Scripts/Base/Localization/Sources/LoadedTermSource.h"

namespace Morvek {

namespace {

const bool s_readsTerms = AssetKinds::Register("terms", [](AssetFile inFile) -> AssetKinds::Make {
    // The factory owns a copy of the text, and each asset it makes gets its own.
    return [name = std::filesystem::path(inFile.path).stem().string(), text = std::string(AsText(inFile.bytes))](
               const AssetReferences&) { return new TermSourceAsset(name, text); };
});

}

TermSourceAsset::TermSourceAsset(std::string inName, std::string inText) : m_text(std::move(inText))
{
    SetName(std::move(inName));
}

Shared<ITermSource> TermSourceAsset::LoadTermData(const std::string& inLanguageName)
{
    // A new language gets a null entry here. Without a column it stays null, so the next request
    // parses the text again.
    Shared<ITermSource>& source = m_cachedLoadedTermSources[inLanguageName];
    if (!source) {
        auto terms =
            LocalizeCSVUtil::Parse(m_text, std::array {inLanguageName}, CsvHeaderMode::LanguageName, false, Name());
        if (std::vector<Term>* found = terms.Find(inLanguageName))
            source = Make<LoadedTermSource>(Name(), inLanguageName, std::move(*found));
    }
    return source;
}

}
