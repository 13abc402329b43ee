/*
 * Carries out what a tutorial's buttons and clips ask for: reporting an end, hiding a view,
 * changing the scene or closing a text window. The furniture ending waits for its report before it
 * hides, while the practice ending hands the report to TutorialManager and hides at once.
 */
#include "Scripts/Common/Tutorial/Features/TutorialActions.h"

#include "Engine/Animation/Animator.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Common/Tutorial/Features/TutorialManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/TypeScript.h"

namespace Morvek {

VIEW_WITH_METHODS(TutorialFurnitureManager, (), TutorialEnd)
VIEW_WITH_METHODS(TutorialPractice, (), TutorialEnd)
VIEW_WITH_METHODS(MovingScene, (sceneName), MoveToNextScene)
VIEW_WITH_METHODS(TutorialTextWindowScript, (TypeScriptObj, TextWindowAnim, NextBtnObj, FuncName, DestroyFlag),
                  NextCheck)

Task<> TutorialFurnitureManager::end()
{
    // If the report throws, the object stays in view.
    co_await TutorialApiRepository::Update(Tutorial::TUTORIAL_FURNITURE, DestroyToken());
    GetGameObject().SetActive(false);
}

void TutorialPractice::TutorialEnd()
{
    TutorialManager::Instance()->UpdateTutorial();
    GetGameObject().Parent()->SetActive(false);
}

void MovingScene::MoveToNextScene() { MorvekSceneManager::Instance()->LoadSceneAssetbundle(sceneName, {}, true); }

void TutorialTextWindowScript::NextCheck()
{
    TypeScriptObj->Reset();
    // Presses before this one: at 0 the window fades and FuncName runs, at 1 it fades without the
    // call, and from 2 on only the text is reset.
    const int pressesBefore = NextCounter++;
    if (pressesBefore > 1)
        return;
    TypeScriptObj->SetEnabled(false);
    TextWindowAnim->SetBool("TextWindowFadeOutFlg", true);
    NextBtnObj->SetInteractable(false);
    if (pressesBefore == 0 && !FuncName.IsEmpty())
        FuncName();
}

}
