#pragma once

#include "Scripts/Player/Slots/SlotStatusType.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Swords/RepairApi.h"

namespace Morvek {

// The repair slots as home shows them, by number, on the game's clock. A slot that runs out here also heals its warrior
// in PlayerData, as the server has done. One that was over before the reply came changes nothing: the reply has his
// health, and he may be hurt again.
class RepairSituationManager {
public:
    class RepairSlotData {
    public:
        RepairSlotData(SlotStatusType inStatus, int inSwordId, int inSwordSerialId,
                       std::optional<DateTime> inFinishedAt);
        void Update();
        void ToEmpty(); // what was repaired last stays readable

        SlotStatusType Status;
        int SwordId, SwordSerialId; // 0 for none
        std::string SwordName;
        std::optional<DateTime> FinishedAt;
        std::chrono::milliseconds RemainingTime {0}; // never below 0
        bool IsFinished = false;
    };
    using Slots = OrderedMap<int, RepairSlotData>;

    static void SetData(const OrderedMap<int, HomeIndexApi::RSituation::RRepair>& inRepair); // in place of all others
    static void SetData(const AbstractRepairRepairApi& inRepairApi);
    static void FinishCompletedSlot();
    static void Finish(int inSlotId); // throws when there is no such slot

    static int GetFinishedCount();
    static const RepairSlotData& GetSlotData(int inSlotId);
    static const Slots& GetAllSlotData();

    static void Start();
    static void Stop();
    static void Dispose() { Stop(); }
};

}
