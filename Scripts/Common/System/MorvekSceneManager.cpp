/*
 * Keeps one manager across scene changes, which holds named objects and the mask that blocks
 * touches. Pre-fade and front-fade contents each have their own parent and their own store by
 * name, where an empty name stands for that of the object or prefab. The mask is counted, so each
 * call that raises it needs one that lowers it.
 */
#include "Scripts/Common/System/MorvekSceneManager.h"

#include "Scripts/Common/System/FrontFadeBase.h"
#include "Scripts/Common/Utility/ObjectUtil.h"

namespace Morvek {

VIEW(MorvekSceneManager, m_preFadeContents, m_frontFadeContents, m_wallMaskImage)

void MorvekSceneManager::awake()
{
    // A second manager destroys its whole game object and leaves the first in place.
    if (Instance() != this) {
        Destroy(&GetGameObject());
        return;
    }
    GetGameObject().KeepAcrossScenes();
}

bool MorvekSceneManager::CheckIsCurrentScene(std::span<const MorvekScene> inScenes) const
{
    return std::ranges::find(inScenes, CurrentMorvekScene()) != inScenes.end();
}

void MorvekSceneManager::SetWallMaskActive(bool inActive)
{
    // Two raises and one lowering leave 1, so the mask stays up. The floor of 0 matters for a
    // lowering that comes after ForceUnlockWallMask: at -1, the next raise would only reach 0 and
    // show no mask.
    m_wallMaskLockCount = std::max(m_wallMaskLockCount + (inActive ? 1 : -1), 0);
    m_wallMaskImage->SetActive(m_wallMaskLockCount > 0);
}

void MorvekSceneManager::ForceUnlockWallMask()
{
    m_wallMaskLockCount = 0;
    m_wallMaskImage->SetActive(false);
}

GameObject& MorvekSceneManager::GetPreFadeContents(GameObject& inSetPrefab, std::string inGOName)
{
    const std::string name = inGOName.empty() ? inSetPrefab.Name() : std::move(inGOName);
    // The prefab is used only when nothing is kept under the name; otherwise the kept object comes
    // back as it is.
    if (GameObject* const kept = m_preFadeContentsDict.Find(name))
        return *kept;
    GameObject& made = ObjectUtil::InstantiatePrefabToObject(inSetPrefab, *m_preFadeContents);
    m_preFadeContentsDict.Keep(name, made);
    return made;
}

void MorvekSceneManager::SetParentPreFadeContents(GameObject& inObject, std::string inGOName)
{
    const std::string name = inGOName.empty() ? inObject.Name() : std::move(inGOName);
    inObject.SetParent(m_preFadeContents.Get());
    // The parent changes in any case, but an object already kept under this name stays the one
    // found by it.
    if (!m_preFadeContentsDict.Find(name))
        m_preFadeContentsDict.Keep(name, inObject);
}

void MorvekSceneManager::DestroyPreFadeContents(const std::string& inGOName)
{
    m_preFadeContentsDict.Destroy(inGOName);
}

bool MorvekSceneManager::IsAnyActivePreFadeContents() const { return m_preFadeContentsDict.IsAnyActive(); }

GameObject* MorvekSceneManager::GetFrontFadeContents(GameObject& inPrefab, bool inAddToGarbage,
                                                     std::string inInstanceName)
{
    // A prefab without FrontFadeBase is refused before anything is made, so callers must expect
    // null.
    if (!inPrefab.GetComponent<FrontFadeBase>())
        return nullptr;
    const std::string name = inInstanceName.empty() ? inPrefab.Name() : std::move(inInstanceName);
    GameObject& made = ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_frontFadeContents, inAddToGarbage);
    // The old holder of the name is destroyed, so the caller gets a fresh object, where
    // keepFrontFadeContents would reuse the old one.
    m_frontFadeContentsDic.Destroy(name);
    m_frontFadeContentsDic.Keep(name, made);
    return &made;
}

GameObject& MorvekSceneManager::keepFrontFadeContents(GameObject& inPrefab, const std::string& inName)
{
    if (GameObject* const kept = m_frontFadeContentsDic.Find(inName))
        return *kept;
    GameObject& made = ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_frontFadeContents);
    m_frontFadeContentsDic.Keep(inName, made);
    return made;
}

void MorvekSceneManager::DestroyFrontFadeContents(const std::string& inGOName)
{
    m_frontFadeContentsDic.Destroy(inGOName);
}

bool MorvekSceneManager::IsAnyFrontFadeContents(const std::string& inGOName) const
{
    return m_frontFadeContentsDic.Contains(inGOName);
}

}
