/*
 * Works through scene ids that ConfManager keeps: one step plays the queued scenes, the other
 * announces the newly opened ones. Ids are removed after the playing or telling, so an exception
 * on the way leaves them in place.
 */
#include "Scripts/Scenes/Home/Login/HomeRecollectionSteps.h"

#include "Scripts/Common/Memories/OpenedSceneNotices.h"
#include "Scripts/Player/ConfManager.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"

namespace Morvek {

Task<> HomeRecollectionAdv::execute(CancellationToken inToken)
{
    while (ConfManager::isHomePlayScene()) {
        const int sceneId = ConfManager::GetHomePlaySceneID();
        co_await LoginStepUtil::PlayScene(sceneId, false, inToken);
        // Lets the loop move on to the next id.
        ConfManager::RemoveHomePlaySceneID(sceneId);
    }
}

Task<> HomeRecollectionPopup::execute(CancellationToken inToken)
{
    const std::vector<int> sceneIds = ConfManager::openSceneIds();
    LoginStepUtil::StartFadeIn();
    LoginStepUtil::UnlockInput(); // of the fade too
    co_await TellOpenedScenes(sceneIds, inToken);
    ConfManager::RemoveOpenSceneIds();
}

}
