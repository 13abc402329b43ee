#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

enum class AssetLoadType {
    ResourceFolder, // built into the program: a path with "Resources/" in it
    AssetBundle,    // downloaded: a path that the bundle manifest knows
};

// Where the term source of one language lies.
struct TermSourceEntry {
    std::string language_name;
    std::string file_path;
    AssetLoadType load_type = AssetLoadType::ResourceFolder;

    RECORD(TermSourceEntry, language_name, file_path, load_type)
};

// A catalogue: one term source in each of its languages.
class TermSourceMasterAsset final : public Object {
public:
    TermSourceMasterAsset(std::string inName, std::vector<TermSourceEntry> inTermSources);

    std::vector<std::string> LanguageNames() const;
    // The first entry of that language, or none.
    const TermSourceEntry* GetTermSourceEntry(std::string_view inLanguageName) const;

private:
    std::vector<TermSourceEntry> m_termSources;
};

}
