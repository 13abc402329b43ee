/*
 * On leaving the scope, starts a fast fade-in without waiting for it, provided the token, the
 * scene manager and the black screen allow it.
 */
#include "Scripts/System/FadeInScope.h"

#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/SceneFadeType.h"

namespace Morvek {

FadeInScope::~FadeInScope()
{
    if (m_token.IsCancelled())
        return;
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    if (scenes && scenes->IsBlackScreen() && !scenes->IsLoadingSceneActive)
        scenes->StartFade(SceneFadeType::In, MorvekSceneManager::FADE_SPEED_FAST);
}

}
