#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

// The parts of the gauge that shows one piece of equipment: a background for each rank, and how many soldiers stand.
class PlayerEquipment final : public Component {
    COMPONENT(PlayerEquipment, Component)
public:
    Ref<GameObject> BgGreen, BgBlue, BgSilver, BgGold;
    Ref<GameObject> Meter;
    Ref<GameObject> SoldierImage;
    Ref<GameObject> HpNum;
};

}
