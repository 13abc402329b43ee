#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class IEventScheduler;

enum class TimeSlotType { Morning, Afternoon, Evening, Night };

// The four times of the day, which the map's colours and the music follow.
namespace TimeSlot {
constexpr std::array TYPES {TimeSlotType::Morning, TimeSlotType::Afternoon, TimeSlotType::Evening, TimeSlotType::Night};

TimeSlotType SearchTimeSlot(int inHour, int inMinute);
TimeSlotType GetCurrTimeSlot();                     // by the game clock, as the changes below
std::pair<int, int> StartTime(TimeSlotType inType); // hour and minute

// When that time of the day comes next by the game clock: now counts. A first change that is less than two minutes
// away can be put off by two, so that nothing changes while the walk begins.
DateTime GetEventDateTime(int inHour, int inMinute, bool inDelay);
DateTime GetEventDateTime(TimeSlotType inType, bool inDelay);

// Runs the change each time that time of the day begins, for as long as the scheduler lives.
void OnEachStart(IEventScheduler& inScheduler, TimeSlotType inType, std::function<void()> inChange);
}

}
