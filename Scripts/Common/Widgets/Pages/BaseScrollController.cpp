/*
 * Queues the assets that a paged list needs and plays a sound when its page turns. SetAssetLoad
 * only registers them: the templates reach m_setupClass through callbacks once they are loaded,
 * and InitializePageViewer needs the page scroll rect to exist before it can subscribe.
 */
#include "Scripts/Common/Widgets/Pages/BaseScrollController.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Sound/MorvekSoundManager.h"
#include "Scripts/Common/System/AssetBundleManager/Asset.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(BaseScrollController, m_scrollViewTrans, m_arrowTrans)

namespace {

constexpr int TURN_PAGE_SE = 4;

std::string templatePath(std::string_view inName)
{
    return AssetPathUtil::GetAssetbundleCommonPath(Format("UI/Viewpager/{}", inName), AssetPathUtil::TypeEnum::prefab);
}

}

void BaseScrollController::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(AssetPathUtil::GetSEPath(TURN_PAGE_SE, true), m_turnPageSeClip);
    ioAssetList.emplace_back(templatePath("ViewPager"),
                             [this](Object* asset) { m_setupClass.AddViewerAsset(dynamic_cast<GameObject*>(asset)); });
    // Without a place for arrows their template is not requested, so m_setupClass gets no arrow
    // prefab from here.
    if (m_arrowTrans) {
        ioAssetList.emplace_back(templatePath("Arrow"), [this](Object* asset) {
            m_setupClass.AddArrowAsset(dynamic_cast<GameObject*>(asset));
        });
    }
}

void BaseScrollController::InitializePageViewer()
{
    m_setupClass.GetPageScrollRect().PageChanged().Subscribe(*this, [this](const bool& hasMoved) {
        // A page change that reports no move stays silent.
        if (hasMoved)
            MorvekSoundManager::PlaySe(m_turnPageSeClip);
    });
}

}
