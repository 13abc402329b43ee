#include "Scripts/Scenes/Home/HomeScene.h"

#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/HomeApiRepository.h"
#include "Scripts/Api/Repository/Records/HomeIndexApi.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Popups/Menu/MorvekHeader.h"

namespace Morvek {

VIEW(HomeScene, m_castleText, m_morvekHeader)

Task<> HomeScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    m_castleText->SetText(PlayerData::Current().CastleName);
    co_await preInitializeSceneAnimation(token);
    co_await HomeApiRepository::Index(token);
    co_await bundleLoad(token);
    m_morvekHeader->InitializeHeader();
    co_await showSceneAnimation(token);
}

}
