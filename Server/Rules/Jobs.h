#pragma once

#include "Scripts/Records/Castle/DutyApi.h"
#include "Server/Core/Player.h"

// All that takes time and a slot. A job runs until its feature ends it, however long ago its time was up; whether a
// sword or a party is away follows from the jobs alone.
namespace LocalServer {

// Saved by number: new ones go to the end.
enum class JobKind {
    Forge,      // slots up to the profile's. `targets`: the swords that it will bring
    Repair,     // slots up to the profile's. `swords`: the one in repair. `targets`: his form and serial id, afterwards
    Expedition, // the slot is the party's number. `targets`: the destination
    Duty,       // slot 1. `swords`: two each for horses, field and drills, 0 for nobody. `targets`: the items used
    Training,   // slot 1. `swords`: the one on its journey
};

struct Job {
    JobKind kind {};
    int slot = 1;
    std::vector<int> swords; // serial ids
    std::vector<int> targets;
    Seconds started_at = 0;
    Seconds finished_at = 0;

    RECORD(Job, kind, slot, swords, targets, started_at, finished_at)
};

struct Jobs {
    std::vector<Job> running;

    RECORD(Jobs, running)
};

int SlotCount(const Player& inPlayer, JobKind inKind);
Job* FindJob(Player& ioPlayer, JobKind inKind, int inSlot = 1);
Job* FindJobOf(Player& ioPlayer, JobKind inKind, int inSwordSerialId);
std::vector<Job> JobsOf(const Player& inPlayer, JobKind inKind); // by slot
inline bool IsOver(const Player& inPlayer, const Job& inJob) { return inJob.finished_at <= inPlayer.Now(); }

// Refuses a slot that is busy or not open. Whether the swords may go is the feature's to ask.
//     StartJob(player, {.kind = JobKind::Repair, .slot = slot, .swords = {serialId}}, 20 * MINUTE);
Job StartJob(Player& ioPlayer, Job inJob, Seconds inDuration);
// Both free the slot, and refuse when it is empty; the first also when the time isn't up.
Job FinishJob(Player& ioPlayer, JobKind inKind, int inSlot = 1);
Job EndJobNow(Player& ioPlayer, JobKind inKind, int inSlot = 1);

int PatientOf(const Job& inRepair);              // the serial id of whoever is in repair, or was until its time was up
std::vector<int> SwordsOnDuty(Player& ioPlayer); // serial ids
RDutySwords DutySwordsRecord(std::vector<int> inSerialIds);
Maybe<DutyApi::RDuty> DutyRecord(Player& ioPlayer); // none without a shift

}
