#pragma once

#include "Scripts/Common/System/AbstractScene.h"
#include "Scripts/Scenes/World/WorldItemData.h"

namespace Morvek {

struct LoginWorld;
class WorldSceneView;
class WorldScrollViewContent;

// A new player chooses the game server to live on.
class WorldScene final : public AbstractScene {
    COMPONENT(WorldScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

protected:
    Task<> bundleLoad(CancellationToken inToken) override;

private:
    void login(const LoginWorld& inReply);
    void checkAllFull();

    std::vector<Shared<WorldItemData>> m_worldDataList;
    Ref<WorldSceneView> m_worldSceneView;
    Ref<WorldScrollViewContent> m_worldScrollViewContent;
};

}
