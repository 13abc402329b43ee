#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Localization/Sources/ITermSource.h"

namespace Morvek {

// A term file as an asset: its texts in every language that its header names.
class TermSourceAsset final : public Object {
public:
    TermSourceAsset(std::string inName, std::string inText);

    // The terms of that language, always the same ones. None when the file doesn't have it.
    Shared<ITermSource> LoadTermData(const std::string& inLanguageName);

private:
    std::string m_text;
    std::map<std::string, Shared<ITermSource>> m_cachedLoadedTermSources;
};

}
