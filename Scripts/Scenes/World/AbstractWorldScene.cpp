/*
 * Runs the start of a server choice: it turns the worlds in the arguments into shared items, loads
 * the prefabs, lets the subclass build its list, fades in and then checks for room. Subclasses
 * register assets in addListAssets and build in showList, which needs those assets loaded. The
 * items are shared with the lists, so a fill level changed there counts in IsCapacityCrowd too.
 */
#include "Scripts/Scenes/World/AbstractWorldScene.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Scenes/World/WorldSceneView.h"
#include "Scripts/System/Arguments/WorldArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AbstractWorldScene, m_worldSceneView)

Task<> AbstractWorldScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    // The cast to a reference throws std::bad_cast if the scene is started with arguments of
    // another type.
    for (const auto& [name, world] : dynamic_cast<WorldArguments&>(*inArguments).World)
        m_worldDataList.push_back(Make<WorldItemData>(world));
    // The highest id comes first: 1, 3, 2 becomes 3, 2, 1.
    std::ranges::sort(m_worldDataList, std::greater(), [](const auto& world) { return world->WorldId; });
    co_await bundleLoad(token);
    showList();
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, token);
    checkAllFull();
}

Task<> AbstractWorldScene::bundleLoad(CancellationToken inToken)
{
    const bool isWeb = DeviceData::IsPlatformWebGL();
    // On the web, WorldServerFullPopup becomes Prefabs/WebGL/WorldServerFullPopupForWebGL;
    // elsewhere both places read SP.
    const auto path = [isWeb](std::string_view name) {
        const std::string_view platform = isWeb ? "WebGL" : "SP";
        return AssetPathUtil::GetApplicationScenePath(Format("Prefabs/{0}/{1}For{0}", platform, name),
                                                      AssetPathUtil::TypeEnum::prefab);
    };
    std::vector<Asset> assets;
    assets.emplace_back(path("WorldServerConfirmPopup"),
                        [this](GameObject& asset) { m_worldSceneView->InstantiateServerConfirmPop(asset); });
    assets.emplace_back(path("WorldServerFullPopup"),
                        [this](GameObject& asset) { m_worldSceneView->InstantiateServerFullPop(asset); });
    addListAssets(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(assets, inToken);
    co_await AbstractScene::bundleLoad(inToken);
}

bool AbstractWorldScene::IsCapacityCrowd() const
{
    // An empty list counts as full too, since all_of holds when there is nothing to test.
    return std::ranges::all_of(m_worldDataList, [](const auto& world) { return world->IsFull(); });
}

void AbstractWorldScene::checkAllFull()
{
    if (IsCapacityCrowd())
        m_worldSceneView->SetServerFullPopup(true);
}

}
