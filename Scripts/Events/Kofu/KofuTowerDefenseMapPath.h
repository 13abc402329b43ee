#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class KofuData;

// The roads of a board that open one after another, while its cannons fall. Each picture of them is named by the status
// that shows it.
class KofuTowerDefenseMapPath final : public Component {
    COMPONENT(KofuTowerDefenseMapPath, Component)
public:
    void Initialize(Shared<KofuData> inKofuData);
    bool IsUpdateActiveStatus() const; // more have opened since
    void UpdateActiveStatus();

protected:
    void awake() override { show(0); }

private:
    void show(int inStatus);

    Ref<GameObject> m_mapPathGO;
    Shared<KofuData> m_kofuData;
    int m_currentActiveStatus = 0;
};

}
