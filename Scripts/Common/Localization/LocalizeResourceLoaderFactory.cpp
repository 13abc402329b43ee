#include "Scripts/Common/Localization/LocalizeResourceLoaderFactory.h"

namespace Morvek {

Shared<AssetLoaderBase> LocalizeResourceLoaderFactory::CreateAssetLoader(AssetLoadType inLoadType) const
{
    const auto found = m_assetLoaders.find(inLoadType);
    if (found == m_assetLoaders.end())
        throw std::logic_error(Format("There is no loader for assets of the load type {} yet.", int(inLoadType)));
    return found->second();
}

Shared<TermSourceCsvImporterBase>
LocalizeResourceLoaderFactory::CreateTermSourceImporter(TermSourceImportType inImportType) const
{
    const auto found = m_termSourceImporters.find(inImportType);
    if (found == m_termSourceImporters.end())
        throw std::logic_error(Format("There is no importer for the import type {}.", int(inImportType)));
    return found->second();
}

}
