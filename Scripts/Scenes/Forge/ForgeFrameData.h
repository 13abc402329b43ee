#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Records/Swords/ForgeApi.h"

namespace Morvek {

// One slot of the forge, and how long its work will still take.
class ForgeFrameData final : public Counted {
public:
    enum class ForgeFrameStateType { Close, Standby, Forge, Finish };

    ForgeFrameData(const ForgeApi& inForgeApi, int inSlotIndex);

    const int SlotIndex; // from 1

    const ObservableValue<ForgeFrameStateType>& ForgeStateObservable() const { return m_state; }
    ForgeFrameStateType ForgeFrameState() const { return m_state.Value(); }
    void SetFrameState(ForgeFrameStateType inState) { m_state.Set(inState); }

    // Of the running work, or of the last one.
    bool IsMultiple() const { return m_isMultiple; }
    DateTime FinishedAt() const { return std::ranges::max(m_forgeSwordTimeList); }
    const std::vector<DateTime>& ForgeSwordTimeList() const { return m_forgeSwordTimeList; }
    std::chrono::milliseconds RemainTime() const; // negative once it is over; 0 for a slot that never worked
    int GetMultipleFinishCount() const;

    void ForgeStartUpdate(const std::string& inFinishedAt);
    void ForgeStartMultipleUpdate(const std::vector<RMultipleTime>& inTimes);
    void ResetForgeTime(); // the work is over now
    void Update();         // every frame

private:
    void start();

    ObservableValue<ForgeFrameStateType> m_state;
    std::vector<DateTime> m_forgeSwordTimeList; // when each sword is done
    bool m_isMultiple = false;
};

}
