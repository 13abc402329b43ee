/*
 * Builds the news page step by step: it fetches the news, loads the two prefabs, puts the strip
 * below this object and hands it the panel prefab and the news. Each step is awaited, because the
 * next one uses its result.
 */
#include "Scripts/Common/WebView/News/NoticePopupNewsContent.h"

#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/WebView/News/NewsBannerContent.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(NoticePopupNewsContent)

Task<> NoticePopupNewsContentModel::LoadAsset(CancellationToken inToken)
{
    const auto path = [](std::string_view name) {
        return AssetPathUtil::GetAssetbundleCommonPath(name, AssetPathUtil::TypeEnum::prefab);
    };
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(
        {Asset(path(AssetData::Common::UI::Banner::NEWS_CONTENT_PATH), ContentPrefab),
         Asset(path(AssetData::Common::UI::Banner::NEWS_PANEL_PATH), PanelPrefab)},
        inToken);
}

Task<> NoticePopupNewsContent::Initialize(CancellationToken inToken)
{
    co_await m_newsBannerModel->CreateNewsBannerData(inToken);
    co_await m_model->LoadAsset(inToken);
    // Until this line m_newsBanner is null, which Clear allows for.
    m_newsBanner = ObjectUtil::InstantiatePrefabToObject(*m_model->ContentPrefab, GetGameObject())
                       .GetComponent<NewsBannerContent>();
    const std::vector<NewsBannerData>& news = m_newsBannerModel->NewsList();
    m_newsBanner->SetNewsEmptyContentActive(news.empty());
    // With an empty list the strip shows its empty content and is not initialized.
    if (!news.empty())
        co_await m_newsBanner->Initialize(m_model->PanelPrefab, news, inToken);
}

void NoticePopupNewsContent::Clear()
{
    // The popup calls this on each close, also during maintenance, when Initialize was not run and
    // no strip exists.
    if (m_newsBanner)
        m_newsBanner->Clear();
}

}
