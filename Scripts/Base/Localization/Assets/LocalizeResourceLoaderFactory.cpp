/*
 * Looks up the maker registered for a type, calls it and hands the parameters to what it made.
 */
#include "Scripts/Base/Localization/Assets/LocalizeResourceLoaderFactory.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

Shared<AssetLoaderBase> LocalizeResourceLoaderFactory::CreateAssetLoader(AssetLoadParameters inParams) const
{
    const auto found = Find(m_assetLoaders, inParams.load_type);
    if (!found)
        return {};
    Shared<AssetLoaderBase> loader = (*found)();
    // The makers take no arguments, so the parameters have to be set before anyone calls Load.
    // They are moved only after their type has served for the lookup.
    loader->Setup(std::move(inParams));
    return loader;
}

Shared<TermSourceCsvImporterBase>
LocalizeResourceLoaderFactory::CreateTermSourceImporter(TermSourceImportParameters inParams) const
{
    const auto found = Find(m_termSourceImporters, inParams.import_type);
    if (!found)
        return {};
    Shared<TermSourceCsvImporterBase> importer = (*found)();
    importer->Setup(std::move(inParams));
    return importer;
}

}
