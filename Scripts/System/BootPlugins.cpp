/*
 * Clones the service prefabs that this platform needs and marks each clone to outlive scene
 * changes. Initialize picks the prefabs, and initializeObject makes one unless an object of that
 * name already exists. The name then goes into a static list, from which CanSkipObject answers.
 */
#include "Scripts/System/BootPlugins.h"

#include "Engine/Core/Static.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Base/Device/DeviceData.h"

namespace Morvek {

namespace {

constexpr const char* STORE_OBJECT = "IAPUtil"; // the store's service makes it for itself

Static<std::set<std::string, std::less<>>> s_dontDestroyObjectList;

bool existsObject(const std::string& inName)
{
    return std::ranges::any_of(Scenes::Roots(),
                               [&](GameObject* root) { return root->Name() == inName || root->FindDeep(inName); });
}

}

VIEW(BootPlugins, m_dataTrackingManagerPrefab, m_webglPluginPrefabGo, m_kakinPrefabGo)

void BootPlugins::AddToSkipList(std::string inName) { s_dontDestroyObjectList->insert(std::move(inName)); }
bool BootPlugins::CanSkipObject(std::string_view inName) { return s_dontDestroyObjectList->contains(inName); }

void BootPlugins::Initialize()
{
    initializeObject(*m_dataTrackingManagerPrefab);
    if (DeviceData::IsPlatformWebGL())
        initializeObject(*m_webglPluginPrefabGo);
    if (!DeviceData::IsPlatformMobile())
        return;
    initializeObject(*m_kakinPrefabGo);
    AddToSkipList(STORE_OBJECT);
}

void BootPlugins::initializeObject(GameObject& inPrefab)
{
    if (existsObject(inPrefab.Name()))
        return;
    GameObject& made = Clone(inPrefab);
    // The clone takes the prefab's exact name, since existsObject and the skip list both go by
    // name. Under another name, a second Initialize would clone it again.
    made.SetName(inPrefab.Name());
    made.KeepAcrossScenes();
    AddToSkipList(made.Name());
}

}
