/*
 * Plays one throw by placing a copy of the die on the map's canvas and waiting until it reports
 * its end. The prefab reference is given up afterwards, so SetPrefabAsset must come before each
 * PlayDice.
 */
#include "Scripts/Scenes/QuestMap/Board/QuestMapDice.h"

#include "Scripts/Scenes/QuestMap/Board/DiceController.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"

namespace Morvek {

VIEW(QuestMapDice)

std::string QuestMapDice::GetBaseDiceAssetPath() { return QuestMapAssets::Prefab("Dice/Dice"); }

Task<> QuestMapDice::PlayDice(int inValue, std::function<void()> inCallback, CancellationToken inToken)
{
    if (m_dicePrefabGO->GetComponent<DiceController>()->HasFace(inValue)) {
        // Shared with the die's callback, which may still write to it after a cancelled wait has
        // ended this coroutine.
        const auto hasEnded = std::make_shared<bool>();
        IQuestMap::Instance()
            ->MapCommon()
            .InstantiatePrefabToCanvas<DiceController>(*m_dicePrefabGO)
            .Initialize(inValue, [hasEnded] { *hasEnded = true; });
        co_await WaitUntil([hasEnded] { return *hasEnded; }, inToken);
    }
    m_dicePrefabGO = nullptr;
    if (inCallback)
        inCallback();
}

}
