#include "Scripts/System/StoppedScene.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(StoppedScene, m_titleLogoImage)

Task<> StoppedScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    MorvekSceneManager& manager = *MorvekSceneManager::Instance();
    manager.ForceUnlockWallMask(); // whoever led here may still hold locks
    setUp();
    setTitleLogo();
    co_await manager.Fade(SceneFadeType::In, token);
}

void StoppedScene::setTitleLogo()
{
    m_titleLogoImage->SetSprite(Resources::Load<Sprite>(AssetPathUtil::GetResourcesTexturePath("Logo/TitleLogo")));
}

}
