/*
 * Centres its rectangle's anchors and pivot on waking and gives it the canvas size, if there is a
 * scene manager to ask.
 */
#include "Scripts/Widgets/Frames/MorvekBackgroundStretch.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MorvekBackgroundStretch)

void MorvekBackgroundStretch::awake()
{
    RectTransform& rect = GetRectTransform();
    // With both anchors at one point, the parent's size adds nothing to the size set below.
    rect.SetAnchors(Vec2::HALF, Vec2::HALF);
    rect.SetPivot(Vec2::HALF);
    if (const Ref<MorvekSceneManager> sceneManager = MorvekSceneManager::Instance())
        rect.SetSize(sceneManager->CanvasSize());
}

}
