#pragma once

#include "Engine/UI/InterfacePart.h"

namespace Engine {

// Fades, locks or opens to touches all that is on its object and below.
class CanvasGroup final : public InterfacePart {
    COMPONENT(CanvasGroup, InterfacePart)
public:
    float Alpha() const { return m_alpha; }
    void SetAlpha(float inAlpha) { m_alpha = inAlpha; }
    // Controls below can be used.
    bool IsInteractable() const { return m_isInteractable; }
    void SetInteractable(bool inIsInteractable);
    // Touches find what is below; otherwise they go through it.
    bool IsBlockingTouches() const { return m_blocksTouches; }
    void SetBlockingTouches(bool inIsBlocking) { m_blocksTouches = inIsBlocking; }
    // Groups further up don't count for this one.
    bool IsIgnoringParents() const { return m_ignoresParents; }
    void SetIgnoringParents(bool inIsIgnoring) { m_ignoresParents = inIsIgnoring; }

    static bool IsInteractable(const GameObject& inObject);
    static float AlphaOf(const GameObject& inObject); // with all groups around it
    static bool IsBlockingTouches(const GameObject& inObject);

private:
    void onEnable() override { refreshControls(); }
    void onDisable() override { refreshControls(); }
    void refreshControls() const;

    float m_alpha = 1;
    bool m_isInteractable = true;
    bool m_blocksTouches = true;
    bool m_ignoresParents = false;
};

}
