/*
 * Binds the parts of the map to its view, and puts copies of prefabs on the panel over the board.
 */
#include "Scripts/Scenes/QuestMap/MapHolder.h"

#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapDice.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapHorse.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapEncountEffect.h"
#include "Scripts/Scenes/QuestMap/QuestMapMagatsu.h"
#include "Scripts/Scenes/QuestMap/QuestMapRecollection.h"
#include "Scripts/Scenes/QuestMap/QuestMapTutorial.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"

namespace Morvek {

// RoadMapGO and MapManager stay out of this list: they belong to the board, which is loaded later.
VIEW(MapHolder, Dice, PieceIcon, Horse, Encount, Powerful, Recollection, Tutorial, Reward, Return, TapToNext,
     BattleBackgroundImage, RainGO, DrizzleGO, RoadMapContentGO, HorseGO, PanelGO)

GameObject& MapHolder::InstantiatePrefabToCanvas(GameObject& inPrefab) const
{
    // The template overload comes through here too and dereferences the component it finds, so its
    // prefab must carry that component.
    return ObjectUtil::InstantiatePrefabToObject(inPrefab, *PanelGO);
}

}
