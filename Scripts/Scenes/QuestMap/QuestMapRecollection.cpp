/*
 * Sorts the scenes that a step of the sortie opens by the Place in their master row. Those for the
 * map are played one after another, then announced in a popup; those for home are handed to
 * ConfManager. What the start of the sortie has opened is announced without this sorting.
 */
#include "Scripts/Scenes/QuestMap/QuestMapRecollection.h"

#include "Scripts/Common/Memories/OpenedSceneNotices.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/Player/ConfManager.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"

namespace Morvek {

VIEW(QuestMapRecollection)

namespace {

constexpr int LAST_SCENE_OF_SWORDS = 9999; // those above have no row, and play where they come
constexpr int ON_MAP = 1, AT_HOME = 2;

int placeOf(int inSceneId)
{
    // 0 is neither ON_MAP nor AT_HOME, so a scene without a row passes neither filter.
    const SceneMaster* const scene = SceneMasterTable::GetData(inSceneId);
    return scene ? scene->Place : 0;
}

std::vector<int> thosePlaced(int inPlace, std::vector<int> inSceneIds)
{
    std::erase_if(inSceneIds, [inPlace](int sceneId) { return placeOf(sceneId) != inPlace; });
    return inSceneIds;
}

}

Task<> QuestMapRecollection::PlaySceneOnEnter(Shared<AbstractSallyData> inSallyData, CancellationToken inToken)
{
    co_await activatePopup(inSallyData->SceneAlbum, inToken);
    // Cleared only when the popup is over, so an exception on the way leaves the list for another
    // call.
    inSallyData->ClearSceneAlbum();
}

Task<> QuestMapRecollection::PlaySceneByForward(Maybe<AbstractSallyForwardApi> inForwardApi, CancellationToken inToken)
{
    if (!inForwardApi)
        co_return;
    for (const ControllerSally::RScene& scene : inForwardApi->scene) {
        // Scene 10000 is played here without a look-up, while 9999 still goes by its row.
        const int place = scene.scene_id > LAST_SCENE_OF_SWORDS ? ON_MAP : placeOf(scene.scene_id);
        if (place == AT_HOME)
            ConfManager::SetHomePlayScene(scene);
        // The map itself plays the story, so one must be running by now.
        if (place == ON_MAP)
            co_await IQuestMap::Instance()->PlayRecollection(scene.scene_id, inToken);
    }
    co_await activatePopup(thosePlaced(ON_MAP, inForwardApi->scene_album), inToken);
    ConfManager::SetOpenSceneIds(thosePlaced(AT_HOME, inForwardApi->scene_album));
}

Task<> QuestMapRecollection::activatePopup(std::vector<int> inRecollectionArray, CancellationToken inToken)
{
    return TellOpenedScenes(std::move(inRecollectionArray), inToken);
}

}
