#pragma once

#include "Scripts/Scenes/World/WorldItemData.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class Asset;
class WorldSceneView;

// A new player chooses the game server to live on. How the servers are listed is up to the scene.
class AbstractWorldScene : public AbstractScene {
    COMPONENT(AbstractWorldScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

protected:
    Task<> bundleLoad(CancellationToken inToken) override;
    virtual void addListAssets(std::vector<Asset>& ioAssetList) = 0;
    virtual void showList() = 0;

    bool IsCapacityCrowd() const; // no server has room left
    void checkAllFull();          // and tells the player then

    std::vector<Shared<WorldItemData>> m_worldDataList;
    Ref<WorldSceneView> m_worldSceneView;
};

}
