/*
 * Makes loaders and importers by looking up a maker function for the requested type in a map,
 * calling it and handing the parameters to the new object. A type that has no entry throws a
 * logic_error.
 */
#include "Scripts/Common/Localization/LocalizeResourceLoaderFactory.h"

namespace Morvek {

Shared<AssetLoaderBase> LocalizeResourceLoaderFactory::CreateAssetLoader(AssetLoadParameters inParams) const
{
    const auto found = m_assetLoaders.find(inParams.load_type);
    if (found == m_assetLoaders.end())
        throw std::logic_error(
            Format("There is no loader for assets of the load type {} yet.", int(inParams.load_type)));
    Shared<AssetLoaderBase> loader = found->second();
    // Setup comes before the loader is handed out, because a loader may read its path from these
    // parameters, as the bundle loader does.
    loader->Setup(std::move(inParams));
    return loader;
}

Shared<TermSourceCsvImporterBase>
LocalizeResourceLoaderFactory::CreateTermSourceImporter(TermSourceImportParameters inParams) const
{
    const auto found = m_termSourceImporters.find(inParams.import_type);
    if (found == m_termSourceImporters.end())
        throw std::logic_error(Format("There is no importer for the import type {}.", int(inParams.import_type)));
    Shared<TermSourceCsvImporterBase> importer = found->second();
    importer->Setup(std::move(inParams));
    return importer;
}

}
