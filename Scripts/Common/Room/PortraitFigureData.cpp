/*
 * Tells whether a head area is there and active; ask this before taking its rectangle, since
 * m_hitGO is optional.
 */
#include "Scripts/Common/Room/PortraitFigureData.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Morvek {

VIEW(PortraitSwordHeightAdjustment, m_portraitSwordAdjustment)
VIEW(PortraitHeadHitData, m_hitGO)

bool PortraitHeadHitData::IsHitExist() const { return m_hitGO && m_hitGO->IsActiveSelf(); }
RectTransform& PortraitHeadHitData::HitRectTransform() const { return m_hitGO->GetRectTransform(); }

}
