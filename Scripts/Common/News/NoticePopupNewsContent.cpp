/*
 * Builds the news page in order: first the news, then the two prefabs, then the banner made from
 * them. The model lives only as long as Initialize runs.
 */
#include "Scripts/Common/News/NoticePopupNewsContent.h"

#include "Scripts/Common/News/NewsBannerContent.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetPathUtil.h"
#include "Scripts/Common/Utility/ObjectUtil.h"

namespace Morvek {

VIEW(NoticePopupNewsContent)

Task<> NoticePopupNewsContent::Initialize(CancellationToken inToken)
{
    const auto news = Make<NewsBannerModel>();
    co_await news->CreateNewsBannerData(inToken);

    Ref<GameObject> contentPrefab, panelPrefab;
    // The callback writes through a reference to a local of this coroutine, which stays alive
    // because the load is awaited below.
    const auto request = [](std::string_view name, Ref<GameObject>& prefab) {
        return Asset(AssetPathUtil::GetAssetbundleCommonPath(name, AssetPathUtil::TypeEnum::prefab),
                     [&prefab](Object* asset) { prefab = dynamic_cast<GameObject*>(asset); });
    };
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(
        {request("UI/Banner/News/NewsBannerContent", contentPrefab),
         request("UI/Banner/News/NewsBannerPanel", panelPrefab)},
        inToken);

    m_newsBanner =
        ObjectUtil::InstantiatePrefabToObject(*contentPrefab, GetGameObject()).GetComponent<NewsBannerContent>();
    // With an empty list only the notice of no news is switched on, and the banner is never
    // initialised.
    m_newsBanner->SetNewsEmptyContentActive(news->NewsList().empty());
    if (!news->NewsList().empty())
        co_await m_newsBanner->Initialize(panelPrefab, news->NewsList(), inToken);
}

void NoticePopupNewsContent::Clear()
{
    // May be called before Initialize has got as far as creating the banner.
    if (m_newsBanner)
        m_newsBanner->Clear();
}

}
