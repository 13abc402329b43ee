/*
 * Creates the hatched sparrow, plays its hatching and its jumps, and reports its landings. The
 * Play methods need the matching Create method to have finished.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Walk/Sparrow/SparrowModel.h"

namespace Morvek {

class SparrowView;
struct SparrowData;

// The companion once it has hatched.
class SparrowContents final : public Component, public IDisposable {
    COMPONENT(SparrowContents, Component)
public:
    const Observable<Unit>& OnHatchableJumpObservable() const { return m_onHatchableJumpSubject; } // each landing

    Task<> Set(Shared<const SparrowData> inData, CancellationToken inToken);
    // Unlike Set, this chooses no state, which leaves the bird free for PlayHatchable.
    Task<> CreateSparrow(int inSparrowId, CancellationToken inToken);
    Task<> CreateHatchableEffect(CancellationToken inToken);
    Task<> PlayHatchable(CancellationToken inToken);
    Task<> PlayHatchableEffect(CancellationToken inToken);
    Task<> PlayJump(CancellationToken inToken); // done at once while it jumps already
    void DestroyHatchableEffect() { m_model->DestroyHatchableEffect(); }
    void DestroySparrow();
    void SetActive(bool inIsActive);
    void Dispose() override { m_model->Dispose(); }

protected:
    // Leaves TopIdle as the state to come back to, so that a hidden bird does not resume a
    // hatching or a jump.
    void onDisable() override { playIdle(); }

private:
    void playIdle();

    Ref<SparrowView> m_view;
    Shared<SparrowModel> m_model = Make<SparrowModel>();
    Subject<> m_onHatchableJumpSubject;
};

}
