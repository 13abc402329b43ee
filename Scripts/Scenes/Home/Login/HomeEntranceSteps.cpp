/*
 * Starts the room's music, makes the secretary active and fades the picture in. Both ways to start
 * the music share playMusic; PlayAtOnce can be awaited, while the step lets it go on by itself.
 */
#include "Scripts/Scenes/Home/Login/HomeEntranceSteps.h"

#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Secretary/HomeSecretary.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/System/Sound/SceneBgmData.h"

namespace Morvek {

namespace {

constexpr int LOCKED_ROOM_BGM_ID = 600;

// The special situation beats the server's bgm_no, and that beats the furniture. A bgm_no of 0
// would count as chosen, since only its presence is tested.
int homeBgmId()
{
    const PlayerData& player = PlayerData::Current();
    if (player.IsSpecialSituationInHome())
        return LOCKED_ROOM_BGM_ID;
    const std::optional<int> chosen = HomeSceneUtil::HomeIndexApi().bgm_no;
    return chosen ? *chosen : FurnitureMasterTable::GetFurnitureBgmId(player.furniture_id);
}

Task<> playMusic(bool inWithCrossFade, CancellationToken inToken)
{
    // Set first, as the call below plays by scene and isn't told the id.
    MorvekSoundManager::SetSceneBgmData({SceneData::SCENE_HOME, homeBgmId(), true, false, false});
    return MorvekSoundManager::LoadAndPlayBgmByCurrentScene(inWithCrossFade, std::move(inToken));
}

}

Task<> HomeLoginPlayBgmProcess::PlayAtOnce(CancellationToken inToken) { return playMusic(false, std::move(inToken)); }

Task<> HomeLoginPlayBgmProcess::execute(CancellationToken inToken)
{
    playMusic(!HomeSceneUtil::HomeStartUpApi(), inToken).Forget();
    return {};
}

Task<> HomeShowSecretary::execute(CancellationToken)
{
    m_homeSecretary->GetGameObject().SetActive(true);
    return {};
}

Task<> HomeLoginFadeInProcess::execute(CancellationToken inToken)
{
    // The first tutorial fades in without a HomeShowSecretary before it, so this must be done here
    // too.
    m_homeSecretary->GetGameObject().SetActive(true);
    return MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken, m_fadeInDuration);
}

}
