#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Shows the throw of the die that the server has decided.
class QuestMapDice final : public Component {
    COMPONENT(QuestMapDice, Component)
public:
    static std::string GetBaseDiceAssetPath();
    void SetPrefabAsset(Ref<GameObject> inPrefab) { m_dicePrefabGO = inPrefab; } // anew for each throw

    // Done when the die has gone; at once for a value that it has no face for.
    Task<> PlayDice(int inValue, std::function<void()> inCallback, CancellationToken inToken);

private:
    Ref<GameObject> m_dicePrefabGO;
};

}
