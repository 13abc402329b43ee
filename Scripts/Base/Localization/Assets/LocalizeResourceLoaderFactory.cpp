#include "Scripts/Base/Localization/Assets/LocalizeResourceLoaderFactory.h"

namespace Morvek {

Shared<AssetLoaderBase> LocalizeResourceLoaderFactory::CreateAssetLoader(AssetLoadParameters inParams) const
{
    const auto found = m_assetLoaders.find(inParams.load_type);
    if (found == m_assetLoaders.end())
        return {};
    Shared<AssetLoaderBase> loader = found->second();
    loader->Setup(std::move(inParams));
    return loader;
}

Shared<TermSourceCsvImporterBase>
LocalizeResourceLoaderFactory::CreateTermSourceImporter(TermSourceImportParameters inParams) const
{
    const auto found = m_termSourceImporters.find(inParams.import_type);
    if (found == m_termSourceImporters.end())
        return {};
    Shared<TermSourceCsvImporterBase> importer = found->second();
    importer->Setup(std::move(inParams));
    return importer;
}

}
