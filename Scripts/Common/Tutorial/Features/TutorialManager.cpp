/*
 * Puts tutorial overlays on a screen by asking which tutorials are complete. TutorialManager
 * treats its names as a chain, where a later link starts only when the one before it is complete;
 * CheckTutorial goes through its names as a plain list. Both keep a reference to just the last
 * overlay they made.
 */
#include "Scripts/Common/Tutorial/Features/TutorialManager.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"

namespace Morvek {

VIEW_WITH_METHODS(TutorialManager, (TutorialPrefab, sceneName, sceneName2, sceneName3), Initialize, UpdateTutorial)
VIEW_WITH_METHODS(CheckTutorial, (TutorialPrefab, sceneNames, funcName, isManualInitialize), Initialize)

namespace {

bool isComplete(const std::string& inName) { return Tutorial::IsComplete(Tutorial::TUTORIAL_DEF_DIC.at(inName)); }

}

void TutorialManager::Initialize()
{
    isTutorial_1Start = false;
    if (!isComplete(sceneName))
        instantiateAsChild(*TutorialPrefab);
    isTutorial_2Start = false;
    if (sceneName2.empty())
        return;
    // With the first complete and the second not, this makes the overlay and the third link fails;
    // with the first two complete, only the third can start.
    isTutorial_2Start = startLink(sceneName, sceneName2);
    isTutorial_3Start = !sceneName3.empty() && startLink(sceneName2, sceneName3);
}

bool TutorialManager::startLink(const std::string& inBefore, const std::string& inName)
{
    if (!isComplete(inBefore) || isComplete(inName))
        return false;
    instantiateAsChild(*TutorialPrefab);
    return true;
}

void TutorialManager::instantiateAsChild(GameObject& inChildObj)
{
    InstantiatedGO = &Clone(inChildObj, &GetGameObject());
    isTutorial_1Start = true;
}

void TutorialManager::UpdateTutorial()
{
    const Tutorial::TutorialDef& definition = Tutorial::TUTORIAL_DEF_DIC.at(sceneName);
    // Definitions with another Flag are not reported from here.
    if (definition.Flag == 0)
        TutorialApiRepository::Update(definition.Step, DestroyToken()).Forget();
}

void CheckTutorial::onEnable()
{
    isTutorial = false;
    if (!isManualInitialize)
        check(true);
}

void CheckTutorial::check(bool inKeepsWorldPlace)
{
    // The loop doesn't stop at the first hit: two incomplete names give two overlays and up to two
    // calls of funcName, and instance holds the second.
    for (const std::string& name : sceneNames) {
        if (isComplete(name))
            continue;
        instance = &Clone(*TutorialPrefab);
        instance->SetParent(&GetGameObject(), inKeepsWorldPlace);
        isTutorial = true;
        if (!funcName.IsEmpty())
            funcName();
    }
}

}
