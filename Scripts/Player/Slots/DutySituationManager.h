#pragma once

#include "Scripts/Records/Castle/HomeIndexApi.h"

namespace Morvek {

enum class DutySituationStatusType {
    Waiting, // no duty runs
    Working,
    Completed, // the time has passed; the server is still to be asked
};

// The duty of up to six swords. While it runs, it follows the game clock.
// Common/Homecoming/DutyReport.h ends it.
class DutySituationManager {
public:
    // The names of the swords, as panels show them: two each with the horses, in the field and in the bout.
    using SwordNames = std::array<std::string, 6>;
    using SwordIds = std::array<int, 6>; // 0 is a vacant place

    static void SetData(const Maybe<HomeIndexApi::RSituation::RDuty>& inDuty);
    static void SetData(const SwordIds& inSwordIds, std::string_view inFinishedAt);
    static void Complete();

    static DutySituationStatusType Status();
    static std::optional<DateTime> FinishedAt();
    static std::chrono::milliseconds RemainingTime(); // never below 0
    static const SwordNames& SwordArray();

    static void Start();
    static void Stop();
    static void Dispose() { Stop(); }

private:
    static void update();
};

}
