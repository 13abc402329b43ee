#include "Tests/Journeys/Journey.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

Journey::Journey()
{
    Resources::SetFile(ProjectFolder() / "build/content/Resources");
    Scenes::Load(SceneData::SCENE_SPLASH).Forget();
}

void Journey::waitFor(std::string_view inName, double inSeconds)
{
    const bool isThere = stage.Until([&] { return stage.CanSee(inName) && isOpen(); }, inSeconds);
    see(isThere ? inName : "Missing");
    ASSERT_TRUE(isThere) << inName << " did not come; the scene is " << Scenes::CurrentName();
}

bool Journey::isOpen()
{
    const Ref<MorvekSceneManager> manager = MorvekSceneManager::Instance();
    return !manager || (!manager->IsFading() && !manager->GetIsWallMaskLocked() && !manager->IsBlackScreen());
}

void Journey::see(std::string_view inName)
{
    if (const char* const folder = std::getenv("PICTURES"))
        stage.Picture(std::filesystem::path(folder) / Format("{:02}-{}.png", ++m_pictures, inName));
}

}
