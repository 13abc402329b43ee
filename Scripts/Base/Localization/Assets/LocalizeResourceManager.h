#pragma once

#include "Scripts/Base/Localization/Assets/LocalizeResourceLoaderFactory.h"
#include "Scripts/Base/Localization/Sources/ITermSource.h"

namespace Morvek {

// Loads term sources and other localised assets, and knows which of them are on their way.
class LocalizeResourceManager final : public Counted {
public:
    LocalizeResourceManager();

    LocalizeResourceLoaderFactory& Factory() { return m_factory; }

    // None when there is no such asset. Who asks for one that is on its way gets the same.
    Task<Ref<Object>> LoadAsset(AssetLoadParameters inLoadParams);
    Task<Shared<ITermSource>> LoadTermSourceFromAsset(AssetLoadParameters inLoadParams);
    Task<Shared<ITermSource>> ImportTermSourceFromCSV(TermSourceImportParameters inCsvLoadParams);
    bool IsLoadingAsset(std::string_view inResourcePath) const;

private:
    Task<Ref<Object>> loadFresh(AssetLoadParameters inLoadParams);

    struct Loading {
        std::string path;
        Task<Ref<Object>> task;
    };
    std::vector<Loading> m_loadingTermSourceList;
    LocalizeResourceLoaderFactory m_factory;
};

}
