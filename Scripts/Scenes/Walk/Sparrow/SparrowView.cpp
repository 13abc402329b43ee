/*
 * Shows or hides the hatched sparrow's part of the top bar through its root object.
 */
#include "Scripts/Scenes/Walk/Sparrow/SparrowView.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(SparrowView, m_rootGO, m_parentGO, m_effectParentGO)

void SparrowView::SetActive(bool inIsActive) { m_rootGO->SetActive(inIsActive); }

}
