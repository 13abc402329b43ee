#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"

namespace Engine {
class Button;
}

namespace Morvek {

class VisibleAnimator;

// The base of every popup of the walk: how it comes and goes.
class AbstractWalkPopup : public Component {
    COMPONENT(AbstractWalkPopup, Component)
public:
    const Observable<Unit>& OpenedObservable() const { return m_openedSubject; }
    const Observable<Unit>& ClosedObservable() const { return m_closedSubject; }
    // Waits for the next closing, so call it once the popup is open.
    Task<> OnCloseAsync(CancellationToken inToken);
    // The same from its opening on: it may close while it still tells something.
    //     co_await popup->UntilClosed(popup->Open(inToken), inToken);
    Task<> UntilClosed(Task<> inOpening, CancellationToken inToken);

protected:
    void awake() final { onAwake(); }

    virtual void onAwake() { }
    virtual Task<> onOpening(CancellationToken inToken) { return {}; }
    virtual Task<> onClosing(CancellationToken inToken) { return {}; }
    virtual void onClosed() { } // hidden already; the closed event follows

    // Nothing can be touched while it comes or goes.
    Task<> open(CancellationToken inToken);
    Task<> close(CancellationToken inToken);
    void close() { close(DestroyToken()).Forget(); }
    CancellationSource getLinkedTokenSource(const CancellationToken& inToken) const;

private:
    Subject<> m_openedSubject;
    Subject<> m_closedSubject;
};

// One that an animator shows and hides.
class AbstractWalkAnimatorPopup : public AbstractWalkPopup {
    COMPONENT(AbstractWalkAnimatorPopup, AbstractWalkPopup)
protected:
    Task<> onOpening(CancellationToken inToken) override;
    Task<> onClosing(CancellationToken inToken) override;

    Ref<Button> m_backgroundButton; // darkens the map

private:
    void leaveDarkBehind() const;

    Ref<VisibleAnimator> m_visibleAnimator;
};

// What a popup is that needs the services alone: whoever opens it needn't know more of it.
class IWalkServicePopup {
public:
    virtual ~IWalkServicePopup() = default;
    virtual void Initialize(Shared<IServiceLocator> inServiceLocator) = 0;
    virtual Task<> Open(CancellationToken inToken) = 0;
};

}
