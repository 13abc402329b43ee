#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// Lays a tutorial over its screen while one of up to three chained tutorials is not complete, and reports the end of
// the first. The names are keys of Tutorial::TUTORIAL_DEF_DIC.
class TutorialManager final : public SingletonMonoBehaviour<TutorialManager> {
    COMPONENT(TutorialManager, Component)
public:
    void Initialize();
    void UpdateTutorial();

    Ref<GameObject> TutorialPrefab;
    std::string sceneName;
    std::string sceneName2;
    std::string sceneName3;

    Ref<GameObject> InstantiatedGO;
    bool isTutorial_1Start = false; // any link has made an overlay
    bool isTutorial_2Start = false;
    bool isTutorial_3Start = false;

private:
    bool startLink(const std::string& inBefore, const std::string& inName);
    void instantiateAsChild(GameObject& inChildObj);
};

// Lays a tutorial over its screen for each name of its list that is not complete.
class CheckTutorial final : public Component {
    COMPONENT(CheckTutorial, Component)
public:
    void Initialize() { check(false); }

    Ref<GameObject> TutorialPrefab;
    std::vector<std::string> sceneNames;
    MethodCall funcName;             // after each overlay
    bool isManualInitialize = false; // else it checks whenever it is enabled

    Ref<GameObject> instance;
    bool isTutorial = false;

private:
    void onEnable() override;
    void check(bool inKeepsWorldPlace);
};

}
