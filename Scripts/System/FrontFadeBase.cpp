/*
 * Ends an overlay by handing its object's name to the scene manager.
 */
#include "Scripts/System/FrontFadeBase.h"

#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(FrontFadeBase)

void FrontFadeBase::destroyAfterFade()
{
    MorvekSceneManager::Instance()->DestroyFrontFadeContents(GetGameObject().Name());
}

}
