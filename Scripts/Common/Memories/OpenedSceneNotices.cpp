/*
 * Makes a popup for each scene from its master row and awaits it inside the loop, so the next one
 * isn't created until the last is answered.
 */
#include "Scripts/Common/Memories/OpenedSceneNotices.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/Popups/CommonPopupManager.h"

namespace Morvek {

// The ids are taken by value, as the coroutine still reads them after a wait, when the caller's
// list may be gone.
Task<> TellOpenedScenes(std::vector<int> inSceneIds, CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::COMMON::TEXT;
    for (const int sceneId : inSceneIds) {
        const SceneMaster* const scene = SceneMasterTable::GetData(sceneId);
        // An id without a master row is passed over and doesn't hold up the others.
        if (!scene)
            continue;
        CommonPopupData notice(Terms::MEMORY_OPEN_TITLE,
                               Format(Terms::MEMORY_OPEN_MESSAGE_MAIN, scene->OrderNum, scene->Name),
                               CommonPopupType::Single);
        co_await CommonPopupManager::Instance()->Ask(notice.AppendText(Terms::MEMORY_OPEN_MESSAGE_SUB), inToken);
    }
}

}
