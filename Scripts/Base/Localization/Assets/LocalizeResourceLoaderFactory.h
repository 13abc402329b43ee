#pragma once

#include "Scripts/Base/Localization/Assets/AssetLoaderBase.h"
#include "Scripts/Base/Localization/Sources/TermSourceCsvImporterBase.h"

namespace Morvek {

// Makes the loader or importer that was registered for a kind of place.
class LocalizeResourceLoaderFactory {
public:
    // A later registration for the same type takes the place of the earlier one.
    template<class T>
    void RegisterAssetLoader(AssetLoadType inLoadType)
    {
        m_assetLoaders[inLoadType] = [] { return Shared<AssetLoaderBase>(new T); };
    }
    template<class T>
    void RegisterTermSourceImporter(TermSourceImportType inImportType)
    {
        m_termSourceImporters[inImportType] = [] { return Shared<TermSourceCsvImporterBase>(new T); };
    }

    // Ready to load what the parameters say. None when nothing is registered for their type.
    Shared<AssetLoaderBase> CreateAssetLoader(AssetLoadParameters inParams) const;
    Shared<TermSourceCsvImporterBase> CreateTermSourceImporter(TermSourceImportParameters inParams) const;

private:
    std::map<AssetLoadType, std::function<Shared<AssetLoaderBase>()>> m_assetLoaders;
    std::map<TermSourceImportType, std::function<Shared<TermSourceCsvImporterBase>()>> m_termSourceImporters;
};

}
