/*
 * Fills in the canvas group and both rects when it awakes; SwordImage must be set by then, as
 * ImageRect is taken from it.
 */
#include "Scripts/Battle/Effects/Templates/KneelMoveHelper.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(KneelMoveHelper, SwordImage)

void KneelMoveHelper::awake()
{
    MyCanvas = GetComponent<CanvasGroup>();
    MyRect = &GetRectTransform();
    ImageRect = &SwordImage->GetRectTransform();
}

}
