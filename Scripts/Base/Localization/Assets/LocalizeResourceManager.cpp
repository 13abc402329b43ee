/*
 * Loads assets and term sources through loaders made by the factory, one for each fresh load.
 * LoadAsset keeps a list of the tasks still running, so that a second request for a path joins the
 * first. The entry goes when its load ends, so a later request loads anew. Imports from CSV do not
 * go through this list.
 */
#include "Scripts/Base/Localization/Assets/LocalizeResourceManager.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/Sources/TermSourceAsset.h"
#include "Scripts/Base/Localization/Sources/TermSourceImporterFile.h"
#include "Scripts/Base/Localization/Sources/TermSourceImporterURL.h"

namespace Morvek {

// No loader for AssetBundle is registered here. One has to be added through Factory() before such
// parameters can be loaded.
LocalizeResourceManager::LocalizeResourceManager()
{
    m_factory.RegisterAssetLoader<AssetLoaderResourceFolder>(AssetLoadType::ResourceFolder);
    m_factory.RegisterTermSourceImporter<TermSourceImporterFile>(TermSourceImportType::File);
    m_factory.RegisterTermSourceImporter<TermSourceImporterURL>(TermSourceImportType::URL);
}

Task<Ref<Object>> LocalizeResourceManager::LoadAsset(AssetLoadParameters inLoadParams)
{
    // Only the path is compared: load type and language make no difference while a load for it is
    // running.
    if (const auto loading = Find(m_loadingTermSourceList, inLoadParams.resource_path, &Loading::path))
        return loading->task;

    Task<Ref<Object>> task = loadFresh(inLoadParams);
    // A task that is done already has run its clean-up before this point. An entry made now would
    // never be removed, and later requests would get the old result.
    if (!task.IsDone())
        m_loadingTermSourceList.push_back({std::move(inLoadParams.resource_path), task});
    return task;
}

Task<Ref<Object>> LocalizeResourceManager::loadFresh(AssetLoadParameters inLoadParams)
{
    const Shared<AssetLoaderBase> loader = m_factory.CreateAssetLoader(inLoadParams);
    if (!loader)
        throw std::logic_error(
            Format("There is no loader for assets of the load type {} yet.", int(inLoadParams.load_type)));
    // Runs on an exception too, so a failed load does not block its path for the next attempt.
    const Finally end([&] {
        std::erase_if(m_loadingTermSourceList,
                      [&](const Loading& one) { return one.path == inLoadParams.resource_path; });
    });
    co_return co_await loader->Load();
}

Task<Shared<ITermSource>> LocalizeResourceManager::LoadTermSourceFromAsset(AssetLoadParameters inLoadParams)
{
    const Ref<Object> asset = co_await LoadAsset(inLoadParams);
    // A missing asset and one of another kind both end in an empty result, not in an exception.
    if (TermSourceAsset* terms = dynamic_cast<TermSourceAsset*>(asset.Get()))
        co_return terms->LoadTermData(inLoadParams.language_name);
    co_return Shared<ITermSource>();
}

Task<Shared<ITermSource>> LocalizeResourceManager::ImportTermSourceFromCSV(TermSourceImportParameters inCsvLoadParams)
{
    const auto importer = m_factory.CreateTermSourceImporter(inCsvLoadParams);
    if (!importer)
        throw std::logic_error(
            Format("There is no importer for the import type {}.", int(inCsvLoadParams.import_type)));
    co_return co_await importer->Load();
}

bool LocalizeResourceManager::IsLoadingAsset(std::string_view inResourcePath) const
{
    return Contains(m_loadingTermSourceList, inResourcePath, &Loading::path);
}

}
