#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/ControllerRaid.h"

namespace Morvek {

// The castle under siege at one hour of the day: a landscape that a camera of its own looks at. Views: RaidServersNoon
// and its siblings in the raid's folder.
class RaidBattlefront final : public Component {
    COMPONENT(RaidBattlefront, Component)
public:
    // Below the root, with its enemies and banners on their way.
    static RaidBattlefront& Make(GameObject& inPrefab, GameObject& inRoot,
                                 const OrderedMap<int, ControllerRaid::RField>& inLines);

private:
    void awake() override;

    Ref<GameObject> m_landGO; // painted by daylight; it takes the light of the hour
    Color m_light;
};

}
