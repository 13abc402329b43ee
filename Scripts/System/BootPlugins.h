#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Makes the services that live as long as the program, once, and knows which objects stay when the game starts over.
class BootPlugins final : public Component {
    COMPONENT(BootPlugins, Component)
public:
    static void AddToSkipList(std::string inName);
    static bool CanSkipObject(std::string_view inName);

    void Initialize();

private:
    static void initializeObject(GameObject& inPrefab);

    Ref<GameObject> m_dataTrackingManagerPrefab;
    Ref<GameObject> m_webglPluginPrefabGo;
    Ref<GameObject> m_kakinPrefabGo;
};

}
