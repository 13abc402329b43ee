/*
 * Fetches the sound of a page turn from the asset bundles; PageFeedSeClip is set only once the
 * awaited load has ended.
 */
#include "Scripts/Common/WebView/News/NewsBannerContentModel.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

Task<> NewsBannerContentModel::LoadAsset(CancellationToken inToken)
{
    constexpr int PAGE_FEED_SE_ID = 4;
    PageFeedSeClip = co_await AssetBundleManager::Instance()->LoadAsset<AudioClip>(
        AssetPathUtil::GetSEPath(PAGE_FEED_SE_ID, true), inToken);
}

}
