#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MapManager;
class PieceIconContentScript;
class QuestMapDice;
class QuestMapEncountEffect;
class QuestMapHorse;
class QuestMapMagatsu;
class QuestMapRecollection;
class QuestMapReward;
class QuestMapTutorial;
class ReturnSystem;
class TapToNext;

// The parts of the quest map, for its setter, the battle and the result.
class MapHolder final : public Component {
    COMPONENT(MapHolder, Component)
public:
    Ref<QuestMapDice> Dice;
    Ref<PieceIconContentScript> PieceIcon;
    Ref<QuestMapHorse> Horse;
    Ref<QuestMapEncountEffect> Encount;
    Ref<QuestMapMagatsu> Powerful;
    Ref<QuestMapRecollection> Recollection;
    Ref<QuestMapTutorial> Tutorial;
    Ref<QuestMapReward> Reward;
    Ref<ReturnSystem> Return;
    Ref<Morvek::TapToNext> TapToNext;
    Ref<Image> BattleBackgroundImage;
    Ref<GameObject> RainGO, DrizzleGO; // before it
    Ref<GameObject> RoadMapContentGO;
    Ref<GameObject> HorseGO;
    Ref<GameObject> PanelGO; // over the board

    // None until the board has loaded, and for a sortie without one.
    Ref<GameObject> RoadMapGO;
    Ref<Morvek::MapManager> MapManager;

    // A copy of the template in PanelGO.
    GameObject& InstantiatePrefabToCanvas(GameObject& inPrefab) const;
    template<std::derived_from<Component> T>
    T& InstantiatePrefabToCanvas(GameObject& inPrefab) const
    {
        return *InstantiatePrefabToCanvas(inPrefab).GetComponent<T>();
    }
};

}
