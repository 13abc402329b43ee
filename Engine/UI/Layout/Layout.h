#pragma once

#include "Engine/UI/InterfacePart.h"

namespace Engine {

class LayoutController;

// Arranges interfaces: once a frame before drawing, and only where something has changed since.
class Layout {
public:
    // Arranges the object and all below it at once, for those who need to know the sizes now.
    static void RebuildNow(GameObject& inObject);
    // What an object asks for, with the opinions of all its components.
    static SizeRequest RequestOf(const GameObject& inObject, Axis inAxis);

    // Called by the frame loop.
    static void ArrangeAll();

private:
    friend class LayoutController;
    static void enqueue(LayoutController& inController);
    static void arrangeWaiting(GameObject* inWithin);
    static bool isWaiting(const GameObject& inObject);
    static void arrange(GameObject& inObject, Axis inAxis);
};

// A component that sets the size of its own object, or places and sizes of the children.
class LayoutController : public InterfacePart {
    COMPONENT(LayoutController, InterfacePart)
public:
    // Sets the object's own size along one axis. Called before its parent places it.
    virtual void FitSelf(Axis inAxis) { }

protected:
    friend class Layout;

    LayoutController() = default;
    virtual void arrangeChildren(Axis inAxis) { }
    // Forgets what follows from its children; true if there was something to forget.
    virtual bool forgetRequests() { return false; }

    void onEnable() override { onLayoutChanged(); }
    void onDisable() override { requestChanged(); }
    void onLayoutChanged() override;

private:
    bool m_isWaiting = false;
    float m_arrangedWidth = 0;
};

}
