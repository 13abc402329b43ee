#include "Scripts/Common/Popups/ComingSoon.h"

#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleUtil.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

Task<bool> ComingSoon::TellIfMissing(MorvekScene inScene, CancellationToken inToken)
{
    return tellIfMissing(AssetPathUtil::GetScenesAssetbundlePath(SceneData::SceneNameOf(inScene)), inToken);
}

Task<bool> ComingSoon::TellIfMissing(AbstractPopupInfo inPopup, CancellationToken inToken)
{
    return tellIfMissing(inPopup.AssetPath(), inToken);
}

Task<bool> ComingSoon::tellIfMissing(std::string inAssetPath, CancellationToken inToken)
{
    if (AssetBundleManager::Instance()->AssetPathExists(AssetBundleUtil::ToFullAssetPath(inAssetPath)))
        co_return false;
    co_await Tell(inToken);
    co_return true;
}

Task<> ComingSoon::Tell(CancellationToken inToken)
{
    constexpr TermKey TEXT {"COMMON-GLOBALMENU-MENU_TILE_BLOCK_TEXT"};
    co_await CommonPopupManager::Instance()->Create(LocalizationKeys::COMMON::GLOBALMENU::MENU_TILE_BLOCK, TEXT,
                                                    CommonPopupType::Single, inToken);
}

}
