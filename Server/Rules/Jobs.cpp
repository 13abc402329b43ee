/*
 * Runs the timed work of a castle: forging, repairs, expeditions and duty. A job is known by its
 * kind and slot, and all are kept in one list in the player's record. StartJob puts it there with
 * its end time; nothing happens when that time comes, until FinishJob or EndJobNow takes the job
 * out and returns it for the caller to settle.
 */
#include "Server/Rules/Jobs.h"

#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"

namespace LocalServer {

namespace {

// Nobody rests on an expedition: before it begins and before it ends, fatigue counts anew from now.
void settleFatigue(Player& ioPlayer, const Job& inJob)
{
    if (inJob.kind != JobKind::Expedition)
        return;
    // An expedition's slot is the number of its party.
    for (Sword* member : MembersOf(ioPlayer, inJob.slot))
        AddFatigue(ioPlayer, *member, 0);
}

}

int SlotCount(const Player& inPlayer, JobKind inKind)
{
    const Profile& profile = inPlayer.Get<Profile>();
    switch (inKind) {
    case JobKind::Forge:
        return profile.forge_slots;
    case JobKind::Repair:
        return profile.repair_slots;
    case JobKind::Expedition:
        // One expedition for each party the player may have, as the slot is the party.
        return profile.max_party;
    default:
        return 1;
    }
}

Job* FindJob(Player& ioPlayer, JobKind inKind, int inSlot)
{
    // The pointer leads into the list itself, so it holds only until a job is started or ended.
    for (Job& job : ioPlayer.Get<Jobs>().running) {
        if (job.kind == inKind && job.slot == inSlot)
            return &job;
    }
    return nullptr;
}

Job* FindJobOf(Player& ioPlayer, JobKind inKind, int inSwordSerialId)
{
    for (Job& job : ioPlayer.Get<Jobs>().running) {
        if (job.kind == inKind && Contains(job.swords, inSwordSerialId))
            return &job;
    }
    return nullptr;
}

std::vector<Job> JobsOf(const Player& inPlayer, JobKind inKind)
{
    // A copy, so callers may start or end jobs while they go through it; changes to these don't
    // reach the player.
    std::vector<Job> jobs = inPlayer.Get<Jobs>().running;
    std::erase_if(jobs, [=](const Job& job) { return job.kind != inKind; });
    std::ranges::sort(jobs, {}, &Job::slot);
    return jobs;
}

Job StartJob(Player& ioPlayer, Job inJob, Seconds inDuration)
{
    // Slots count from 1: with two forge slots, 1 and 2 pass, while 0 and 3 are refused.
    Require(inJob.slot >= 1 && inJob.slot <= SlotCount(ioPlayer, inJob.kind), "that slot isn't open");
    Require(!FindJob(ioPlayer, inJob.kind, inJob.slot), "the slot is busy");
    // Only after both checks, so a refused job leaves fatigue as it was.
    settleFatigue(ioPlayer, inJob);
    inJob.started_at = ioPlayer.Now();
    inJob.finished_at = ioPlayer.Now() + inDuration;
    return ioPlayer.Get<Jobs>().running.emplace_back(std::move(inJob));
}

Job FinishJob(Player& ioPlayer, JobKind inKind, int inSlot)
{
    const Job* const job = FindJob(ioPlayer, inKind, inSlot);
    // An empty slot passes here, so that EndJobNow refuses it with its own words.
    Require(!job || IsOver(ioPlayer, *job), "the time isn't up");
    return EndJobNow(ioPlayer, inKind, inSlot);
}

Job EndJobNow(Player& ioPlayer, JobKind inKind, int inSlot)
{
    const Job* const running = FindJob(ioPlayer, inKind, inSlot);
    Require(running, "the slot is empty");
    // Copied before the erasure below, which would leave the pointer without its job.
    const Job job = *running;
    settleFatigue(ioPlayer, job);
    std::erase_if(ioPlayer.Get<Jobs>().running,
                  [&](const Job& one) { return one.kind == inKind && one.slot == inSlot; });
    return job;
}

int PatientOf(const Job& inRepair)
{
    // The sword's serial id when the job has one, otherwise the second target, and 0 when there is
    // neither.
    if (!inRepair.swords.empty())
        return inRepair.swords.front();
    return inRepair.targets.size() > 1 ? inRepair.targets[1] : 0; // older castles know only his form
}

std::vector<int> SwordsOnDuty(Player& ioPlayer)
{
    std::vector<int> swords;
    if (const Job* const shift = FindJob(ioPlayer, JobKind::Duty))
        std::ranges::remove_copy(shift->swords, std::back_inserter(swords), 0);
    return swords;
}

RDutySwords DutySwordsRecord(std::vector<int> inSerialIds)
{
    // Fills up with 0 to six, so every place below exists: two swords give their ids and four
    // zeros. Any beyond the sixth are dropped.
    inSerialIds.resize(6);
    return {inSerialIds[0], inSerialIds[1], inSerialIds[2], inSerialIds[3], inSerialIds[4], inSerialIds[5]};
}

Maybe<DutyApi::RDuty> DutyRecord(Player& ioPlayer)
{
    const Job* const duty = FindJob(ioPlayer, JobKind::Duty);
    if (!duty)
        return {};
    return DutyApi::RDuty {DutySwordsRecord(duty->swords), 0, duty->targets, TimeText(duty->finished_at)};
}

}
