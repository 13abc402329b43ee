/*
 * Shows and hides the frame, and tells by a scene's number whether the designed wall is needed.
 */
#include "Scripts/System/OuterWallController.h"

namespace Morvek {

VIEW(OuterWallController, m_designedOuterWallGO)

void OuterWallController::SetActive(bool inIsActive)
{
    m_isActivePrevious = GetGameObject().IsActiveSelf();
    GetGameObject().SetActive(inIsActive);
}

void OuterWallController::RevertActive()
{
    // Emptied as it is used, so a second call in a row changes nothing.
    if (const auto previous = std::exchange(m_isActivePrevious, {}))
        GetGameObject().SetActive(*previous);
}

void OuterWallController::SetNeedDesignedWallBySceneId(int inSceneId)
{
    // 10150 and 10550 give false, 10300 gives true, 9999 false.
    const bool isFramedItself =
        (inSceneId >= 10100 && inSceneId <= 10199) || (inSceneId >= 10500 && inSceneId <= 10599);
    NeedDesignedWallBySceneId = inSceneId > 9999 && !isFramedItself;
}

}
