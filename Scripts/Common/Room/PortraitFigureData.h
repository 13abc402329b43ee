#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

// What the template of each sword says about him for the portrait mode.

// By how much he must be moved to stand as the others do beside the clock.
class PortraitSwordHeightAdjustment final : public Component {
    COMPONENT(PortraitSwordHeightAdjustment, Component)
public:
    Vec3 PortraitSwordAdjustment() const { return m_portraitSwordAdjustment; }

private:
    Vec3 m_portraitSwordAdjustment;
};

// The part of his picture that must stay inside a photograph when he is moved upwards: its upper edge is his crown.
class PortraitHeadHitData final : public Component {
    COMPONENT(PortraitHeadHitData, Component)
public:
    bool IsHitExist() const;
    RectTransform& HitRectTransform() const;

private:
    OptionalRef<GameObject> m_hitGO;
};

}
