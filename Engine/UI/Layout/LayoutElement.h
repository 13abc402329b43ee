#pragma once

#include "Engine/Core/Math.h"
#include "Engine/UI/InterfacePart.h"

namespace Engine {

// Says what an object asks for, whatever it shows. A number below 0 leaves that to the others.
class LayoutElement final : public InterfacePart {
    COMPONENT(LayoutElement, InterfacePart)
public:
    Vec2 Least() const { return m_least; }
    Vec2 Preferred() const { return m_preferred; }
    void SetPreferred(Vec2 inSize);
    Vec2 Flexible() const { return m_flexible; }
    void SetFlexible(Vec2 inShare);

    SizeRequest RequestAlong(Axis inAxis) override;
    int RequestPriority() const override { return 1; }
    static bool IsIgnored(const GameObject& inObject);

private:
    void onEnable() override { requestChanged(); }
    void onDisable() override { requestChanged(); }

    bool m_isIgnored = false;
    Vec2 m_least {-1, -1};
    Vec2 m_preferred {-1, -1};
    Vec2 m_flexible {-1, -1};
};

}
