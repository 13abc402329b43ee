/*
 * Keeps the state of one slot and the finishing times of the swords in it. Work comes in either
 * from the constructor, which reads the server's list, or from a start reply; both routes fill the
 * same list of times and then let start() choose between Forge and Finish. After that, Update
 * moves the state on when the last time has passed.
 */
#include "Scripts/Scenes/Forge/ForgeFrameData.h"

#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

using enum ForgeFrameData::ForgeFrameStateType;

static DateTime now() { return ApptimeManager::Instance()->Now(); }

// A slot beyond the number the player owns stays Close: with ForgeSlot 2, slot 3 returns early. An
// owned slot without an entry on the server is Standby.
ForgeFrameData::ForgeFrameData(const ForgeApi& inForgeApi, int inSlotIndex) : SlotIndex(inSlotIndex), m_state(Close)
{
    if (PlayerData::Current().ForgeSlot < SlotIndex)
        return;
    const ForgeApi::RForge* const work = inForgeApi.forge.Find(SlotIndex);
    if (!work)
        m_state.Set(Standby);
    else if (work->multiple.empty())
        ForgeStartUpdate(work->finished_at);
    else
        ForgeStartMultipleUpdate(work->multiple);
}

std::chrono::milliseconds ForgeFrameData::RemainTime() const
{
    // FinishedAt takes the maximum of the list, which mustn't be empty, so a slot without times is
    // answered here.
    return m_forgeSwordTimeList.empty() ? std::chrono::milliseconds() : FinishedAt() - now();
}

// Swords of one batch finish one by one: with times 10:00, 10:05 and 10:10, at 10:06 this gives 2,
// while RemainTime still gives 4 minutes.
int ForgeFrameData::GetMultipleFinishCount() const
{
    return int(std::ranges::count_if(m_forgeSwordTimeList, [](DateTime time) { return time <= now(); }));
}

void ForgeFrameData::ForgeStartUpdate(const std::string& inFinishedAt)
{
    m_isMultiple = false;
    m_forgeSwordTimeList = {ReadDateTime(inFinishedAt)};
    start();
}

void ForgeFrameData::ForgeStartMultipleUpdate(const std::vector<RMultipleTime>& inTimes)
{
    m_isMultiple = true;
    m_forgeSwordTimeList.clear();
    for (const RMultipleTime& time : inTimes)
        m_forgeSwordTimeList.push_back(time.FinishedAt().value());
    start();
}

void ForgeFrameData::start() { m_state.Set(RemainTime().count() > 0 ? Forge : Finish); }

// Only the times change here; the state turns to Finish at the next Update.
void ForgeFrameData::ResetForgeTime() { std::ranges::fill(m_forgeSwordTimeList, now()); }

void ForgeFrameData::Update()
{
    if (ForgeFrameState() == Forge && RemainTime().count() <= 0)
        m_state.Set(Finish);
}

}
