#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class Button;
}

// What the buttons and clips of a tutorial's view can call: onClick=Ending.TutorialEnd
namespace Morvek {

class TypeScript;

class TutorialFurnitureManager final : public Component {
    COMPONENT(TutorialFurnitureManager, Component)
public:
    void TutorialEnd() { end().Forget(); } // hides its own object

private:
    Task<> end();
};

class TutorialPractice final : public Component {
    COMPONENT(TutorialPractice, Component)
public:
    void TutorialEnd(); // has the scene's TutorialManager report, and hides its parent
};

class MovingScene final : public Component {
    COMPONENT(MovingScene, Component)
public:
    void MoveToNextScene();

    std::string sceneName;
};

// The button that sends a window with a typed text away.
class TutorialTextWindowScript final : public Component {
    COMPONENT(TutorialTextWindowScript, Component)
public:
    void NextCheck();

    Ref<TypeScript> TypeScriptObj;
    Ref<Animator> TextWindowAnim;
    Ref<Button> NextBtnObj;
    MethodCall FuncName;      // at the first press
    bool DestroyFlag = false; // and again when it has faded: TextWindowFadeOutAnimSmb
    int NextCounter = 0;
};

}
