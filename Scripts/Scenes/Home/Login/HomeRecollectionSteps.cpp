#include "Scripts/Scenes/Home/Login/HomeRecollectionSteps.h"

#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/ConfManager.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/MasterData/MasterTable/SceneMasterTable.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"

namespace Morvek {

Task<> HomeRecollectionAdv::execute(CancellationToken inToken)
{
    while (ConfManager::isHomePlayScene()) {
        const int sceneId = ConfManager::GetHomePlaySceneID();
        co_await LoginStepUtil::PlayScene(sceneId, false, inToken);
        ConfManager::RemoveHomePlaySceneID(sceneId);
    }
}

Task<> HomeRecollectionPopup::execute(CancellationToken inToken)
{
    namespace Words = LocalizationKeys::COMMON::TEXT;
    const std::vector<int> sceneIds = ConfManager::openSceneIds();
    LoginStepUtil::StartFadeIn();
    LoginStepUtil::UnlockInput(); // of the fade too
    for (const int sceneId : sceneIds) {
        const SceneMaster* const scene = SceneMasterTable::GetData(sceneId);
        if (!scene)
            continue;
        CommonPopupData notice(Words::MEMORY_OPEN_TITLE,
                               Format(Words::MEMORY_OPEN_MESSAGE_MAIN, scene->OrderNum, scene->Name),
                               CommonPopupType::Single);
        co_await CommonPopupManager::Instance()->Ask(notice.AppendText(Words::MEMORY_OPEN_MESSAGE_SUB), inToken);
    }
    ConfManager::RemoveOpenSceneIds();
}

}
