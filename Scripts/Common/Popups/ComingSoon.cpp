/*
 * Checks whether the asset bundle of a scene is there before anything tries to load it. The
 * scene's name becomes a bundle path, then a full asset path, and the asset bundle manager is
 * asked for that. Only when it finds nothing is the dialog opened.
 */
#include "Scripts/Common/Popups/ComingSoon.h"

#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleUtil.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

Task<bool> ComingSoon::TellIfMissing(MorvekScene inScene, CancellationToken inToken)
{
    const std::string path = AssetPathUtil::GetScenesAssetbundlePath(SceneData::SceneNameOf(inScene));
    if (AssetBundleManager::Instance()->AssetPathExists(AssetBundleUtil::ToFullAssetPath(path)))
        co_return false;
    constexpr TermKey TEXT {"COMMON-GLOBALMENU-MENU_TILE_BLOCK_TEXT"};
    co_await CommonPopupManager::Instance()->Create(LocalizationKeys::COMMON::GLOBALMENU::MENU_TILE_BLOCK, TEXT,
                                                    CommonPopupType::Single, inToken);
    co_return true;
}

}
