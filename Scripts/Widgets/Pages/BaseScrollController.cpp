/*
 * Gathers the templates and the sound that a paged list needs, and hands each loaded one to its
 * place. ownAssets pairs every path with a callback that stores the asset, and both ways of
 * loading draw on it: SetAssetLoad passes on the pairs, while SetBundleLoadList gives only the
 * paths and BundleInitialize later finds the assets by them. Once the paged view is built,
 * InitializePageViewer adds the sound of a turn.
 */
#include "Scripts/Widgets/Pages/BaseScrollController.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(BaseScrollController, m_scrollViewTrans, m_arrowTrans, m_pagerTrans)

namespace {

constexpr int TURN_PAGE_SE = 4;

std::string templatePath(std::string_view inName)
{
    return AssetPathUtil::GetAssetbundleCommonPath(Format("UI/Viewpager/{}", inName), AssetPathUtil::TypeEnum::prefab);
}

}

std::string BaseScrollController::getArrowAssetPath() const { return templatePath("Arrow"); }
std::string BaseScrollController::getPagerAssetPath() const { return templatePath("Pager"); }

// Made anew on each call, so the path getters must give the same paths in SetBundleLoadList and
// BundleInitialize, or the assets aren't found. The callbacks hold this object's address, so it
// has to outlive the loading.
std::vector<Asset> BaseScrollController::ownAssets()
{
    std::vector<Asset> assets {Asset(AssetPathUtil::GetSEPath(TURN_PAGE_SE, true), m_turnPageSeClip)};
    const auto addTemplate = [&](std::string path, void (PagerSetup::*take)(Ref<GameObject>)) {
        assets.emplace_back(std::move(path), [this, take](GameObject* asset) { (m_setupClass.*take)(asset); });
    };
    if (m_scrollViewTrans)
        addTemplate(templatePath("ViewPager"), &PagerSetup::AddViewerAsset);
    if (m_pagerTrans)
        addTemplate(getPagerAssetPath(), &PagerSetup::AddPagerAsset);
    if (m_arrowTrans)
        addTemplate(getArrowAssetPath(), &PagerSetup::AddArrowAsset);
    return assets;
}

void BaseScrollController::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    for (const Asset& asset : ownAssets())
        ioAssetList.push_back(asset);
}

void BaseScrollController::SetBundleLoadList(std::vector<std::string>& ioPathList)
{
    for (const Asset& asset : ownAssets()) {
        AddOnce(ioPathList, asset.AssetPath);
    }
}

void BaseScrollController::BundleInitialize(const LoadedAssets& inAssets)
{
    for (const Asset& asset : ownAssets()) {
        // What wasn't loaded is passed over, and its callback isn't run.
        if (const auto loaded = Find(inAssets, asset.AssetPath))
            asset.AssetCallback(loaded->Get());
    }
}

void BaseScrollController::InitializePageViewer()
{
    // PageChanged also comes with false when a page is set directly or shown anew; that stays
    // silent.
    answer(m_setupClass.GetPageScrollRect().PageChanged(), [this](bool hasMoved) {
        if (hasMoved && m_turnPageSeClip)
            MorvekSoundManager::PlaySe(m_turnPageSeClip);
    });
}

void BaseScrollController::UpdateData(const JsonValue& inData, bool inCanClear)
{
    // The data is only passed to the subclass's clearJsonData; nothing of it is kept here.
    if (inCanClear)
        clearJsonData(inData);
}

}
