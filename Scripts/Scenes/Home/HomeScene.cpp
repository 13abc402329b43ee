#include "Scripts/Scenes/Home/HomeScene.h"

#include "Engine/UI/Text.h"
#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

VIEW(HomeScene, m_castleText)

Task<> HomeScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    m_castleText->SetText(PlayerData::Current().CastleName);
    co_await preInitializeSceneAnimation(token);
    co_await bundleLoad(token);
    co_await showSceneAnimation(token);
}

}
