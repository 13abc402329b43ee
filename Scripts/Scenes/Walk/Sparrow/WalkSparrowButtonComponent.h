#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Base/IDisposable.h"

namespace Morvek {

enum class SparrowButtonMode { Inactive, Press, Click };

// Tells a long press from a tap. It never gives up a press by itself: it tells that the finger has gone, and its owner
// answers with Reset.
class WalkSparrowButtonComponent final : public Component,
                                         public IDisposable,
                                         public IPointerDown,
                                         public IPointerUp,
                                         public IPointerClick,
                                         public IPointerExit {
    COMPONENT(WalkSparrowButtonComponent, Component)
public:
    static constexpr float BEGIN_PRESS = 0.2f;   // seconds until a press counts as a long one,
    static constexpr float DEFAULT_DURATION = 1; // and from then on until it is complete

    const Observable<Unit>& OnBeginPressObservable() const { return m_onBeginPressSubject; }
    const Observable<Unit>& OnPressObservable() const { return m_onPressSubject; }
    // Whether the press had begun to count. False also comes when one begins.
    const Observable<bool>& OnLongPressCancelObservable() const { return m_onLongPressCancelSubject; }
    const Observable<Unit>& OnClickObservable() const { return m_onClickSubject; }
    bool IsPressing() const { return m_isPressing; }

    void SetMode(SparrowButtonMode inMode);
    void Reset();
    void Dispose() override;

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override { release(inEvent); }
    void OnPointerExit(PointerEvent& inEvent) override { release(inEvent); }
    void OnPointerClick(PointerEvent& inEvent) override;

private:
    void release(const PointerEvent& inEvent);
    Task<> press(CancellationToken inToken);

    SparrowButtonMode m_mode {};
    bool m_isHeld = false; // a finger that is lifted leaves the button, too
    bool m_isPressing = false;
    bool m_isPressDone = false; // what the finger does now means nothing
    std::optional<CancellationSource> m_cancellationTokenSource;
    Subject<> m_onBeginPressSubject;
    Subject<bool> m_onLongPressCancelSubject;
    Subject<> m_onPressSubject;
    Subject<> m_onClickSubject;
};

}
