/*
 * Plays one story record in a fixed order: its pre-action, its own Play, its completing action,
 * then a fade-in if the record wants one and the screen is black.
 */
#include "Scripts/Story/AdvManager.h"

#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

Task<> AdvManager::PlayAdv(Shared<AdvBaseData> inData, CancellationToken inToken)
{
    if (inData->OnPreAction)
        inData->OnPreAction();
    co_await inData->Play(inToken);
    if (inData->OnCompleteAction)
        inData->OnCompleteAction();
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    if (inData->IsAfterFadeIn && scenes->IsBlackScreen())
        co_await scenes->Fade(SceneFadeType::In, inToken, MorvekSceneManager::FADE_SPEED_NORMAL);
}

}
