#pragma once

#include "Scripts/Player/Slots/SlotStatusType.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Swords/ForgeApi.h"

namespace Morvek {

// The forge's slots by number, and what goes on in them. While it runs, they follow the game clock; a finished slot
// is only marked, and everything else is up to the screens and the server.
class ForgeSituationManager {
public:
    class ForgeSlotData {
    public:
        ForgeSlotData(SlotStatusType inStatus, std::optional<DateTime> inFinishedAt);
        void Update();

        SlotStatusType Status;
        std::optional<DateTime> FinishedAt;
        std::chrono::milliseconds RemainingTime {0}; // below 0 when the time has passed
        bool IsFinished = false;
    };
    using Slots = OrderedMap<int, ForgeSlotData>;

    static void SetData(const OrderedMap<int, HomeIndexApi::RSituation::RForge>& inForge); // in place of all others
    static void SetData(const OrderedMap<int, ForgeApi::RForge>& inForge);
    static void SetData(const ForgeStartApi& inForgeStartApi);
    static void SetData(const ForgeStartMultipleApi& inForgeStartMultipleApi); // until the last sword is done
    static void CompleteAt(int inSlotIndex);

    static int GetFinishedCount();
    static const ForgeSlotData& GetSlotData(int inSlotId); // throws when there is no such slot
    static const Slots& GetAllSlotData();

    static void Start();
    static void Stop();
    static void Dispose() { Stop(); }
};

}
