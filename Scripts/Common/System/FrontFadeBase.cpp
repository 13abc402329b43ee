/*
 * Has MorvekSceneManager destroy the front-fade contents kept under this object's own name.
 */
#include "Scripts/Common/System/FrontFadeBase.h"

#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(FrontFadeBase)

void FrontFadeBase::destroyAfterFade()
{
    MorvekSceneManager::Instance()->DestroyFrontFadeContents(GetGameObject().Name());
}

}
