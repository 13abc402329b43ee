#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Widgets/Animation/AbstractAnimatorLayer.h"

namespace Morvek {

// What the sparrow does, by the states of its graph's one layer. Each but the first has a trigger of its own,
// "Play" and its name.
class SparrowAnimatorLayerBase final : public AbstractAnimatorLayer {
public:
    enum class StateEnum { Default, PinAppear, PinFlying, PinDisappear, TopHatch, TopJump, TopIdle };

    SparrowAnimatorLayerBase(Ref<Animator> inAnimator, const std::string& inLayerName);

    StateEnum State() const { return m_state; }
    // Enters the state at once, or when the sparrow is shown again.
    void SetState(StateEnum inState);

    // Each is done when the state has come to its end or another one has taken its place.
    Task<> PlayPinAppear(CancellationToken inToken) { return play(StateEnum::PinAppear, std::move(inToken)); }
    Task<> PlayPinDisappear(CancellationToken inToken) { return play(StateEnum::PinDisappear, std::move(inToken)); }
    Task<> PlayTopHatch(CancellationToken inToken) { return play(StateEnum::TopHatch, std::move(inToken)); }
    Task<> PlayTopJump(CancellationToken inToken) { return play(StateEnum::TopJump, std::move(inToken)); }

    void OnEnable() override { SetState(m_state); }

protected:
    void onStateEnter(const AnimatorStateInfo& inInfo) override;

private:
    Task<> play(StateEnum inState, CancellationToken inToken);
    bool isPlaying(StateEnum inState);
    int hashOf(StateEnum inState) const { return m_stateHashes.at(size_t(inState)); }

    std::array<int, 7> m_stateHashes {}; // of their paths
    StateEnum m_state = StateEnum::Default;
};

}
