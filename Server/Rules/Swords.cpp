/*
 * Works out and changes what a player's swords are: how they join and leave, grow, are wounded and
 * healed, tire and burn out, and how they are reported to the game. A Sword stores little beyond
 * its level, gains, health and the fatigue of one moment; stats, present fatigue and status are
 * derived anew at each question. Status follows from jobs and parties, and fatigue in turn follows
 * from status, since nobody rests on an expedition. Whoever changes something that MostHealth
 * depends on must take its value first and hand it to KeepWounds afterwards, as ChangeForm does.
 */
#include "Server/Rules/Swords.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordLevelParameterMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"

namespace LocalServer {

namespace {

// Sums, room and enhancement loop over this list, so a stat that is missing here would be left out
// of all three.
constexpr std::array STAT_FIELDS {&Stats::hp,   &Stats::atk,   &Stats::def, &Stats::mobile,
                                  &Stats::back, &Stats::scout, &Stats::hide};

// Both count battles fought while very tired: from the fourth on the record carries the warning,
// and the sixth burns the sword out.
constexpr int BATTLES_BEFORE_WARNING = 4, BATTLES_BEFORE_BURNOUT = 6;

// How well a row of gains fits a sword; 0 when it is another's.
int fitOf(const SwordLevelParameterMaster& inGains, const SwordMaster& inSword)
{
    // A row that names a sword is for that one alone and beats the others with 3.
    if (inGains.SwordId != 0)
        return inGains.SwordId == inSword.SwordId ? 3 : 0;
    // Next comes a row for the sword's type with 2, then one of type 0, which suits every sword,
    // with 1.
    return inGains.SwordType == inSword.Type ? 2 : inGains.SwordType == 0 ? 1 : 0;
}

// Nobody rests on an expedition: there it stays the time at which it began.
Seconds restedUntil(Player& ioPlayer, const Sword& inSword)
{
    // No minutes pass for FatigueOf that way, and a burnout that was still running at that time
    // doesn't end on the journey either.
    return StatusOf(ioPlayer, inSword) == SwordStatus::Conquest ? inSword.fatigue_at : ioPlayer.Now();
}

bool isWellAtHome(Player& ioPlayer, int inSerialId)
{
    // Find rather than GetSword, since the patient of an old repair may have been removed: that
    // counts as not well and must not refuse the request.
    const Sword* const sword = ioPlayer.Get<Army>().swords.Find(inSerialId);
    return sword && IsAtHome(ioPlayer, *sword) && sword->hp >= MostHealth(ioPlayer, *sword);
}

// What is stored is already the state after the burnout. Until burnt_out_until FatigueOf answers 0
// whatever stands here, and the count of weary battles begins again from none.
void burnOut(const Player& inPlayer, Sword& ioSword)
{
    ioSword.weary_battles = 0;
    ioSword.fatigue = RESTED; // once the burnout is over
    ioSword.fatigue_at = inPlayer.Now();
    ioSword.burnt_out_until = inPlayer.Now() + SwordData::BURNOUT_RECOVER_MINUTES * MINUTE;
}

void writeFatigue(Player& ioPlayer, const Sword& inSword, RSword& outRecord)
{
    // With 20 stored at 12:00:00 and read at 12:05:30, the record says 25 as of 12:05:00, so the
    // half minute that has passed isn't lost to the player.
    outRecord.fatigue = FatigueOf(ioPlayer, inSword);
    // The game counts on from there, in step with the server's minutes.
    outRecord.recovered_at = TimeText(inSword.fatigue_at + (outRecord.fatigue - inSword.fatigue) * MINUTE);
    if (IsBurntOut(ioPlayer, inSword)) {
        outRecord.burnout_status = SwordData::BURNOUT_STATUS_BURNOUT;
        outRecord.burnout_recovery_at = TimeText(inSword.burnt_out_until);
    } else if (inSword.weary_battles >= BATTLES_BEFORE_WARNING) {
        outRecord.burnout_status = SwordData::BURNOUT_STATUS_BEFORE;
    }
}

// An empty place is 0 on the server but null in the record.
std::optional<int> orNull(int inId) { return inId == 0 ? std::nullopt : std::optional(inId); }

void writeStats(Player& ioPlayer, const Sword& inSword, RSword& outRecord)
{
    const Stats stats = StatsOf(inSword);
    outRecord.hp = inSword.hp;
    // This includes the artifacts, while the other stats come from StatsOf and are without
    // equipment.
    outRecord.hp_max = MostHealth(ioPlayer, inSword);
    outRecord.atk = stats.atk;
    outRecord.def = stats.def;
    outRecord.mobile = stats.mobile;
    outRecord.back = stats.back;
    outRecord.scout = stats.scout;
    outRecord.hide = stats.hide;
    // The fields ending in _up tell what enhancement can still add, not what it has added.
    const Stats room = RoomToEnhance(inSword);
    outRecord.hp_up = room.hp;
    outRecord.atk_up = room.atk;
    outRecord.def_up = room.def;
    outRecord.mobile_up = room.mobile;
    outRecord.back_up = room.back;
    outRecord.scout_up = room.scout;
    outRecord.hide_up = room.hide;
}

void writeWorn(const Sword& inSword, RSwordAndEquip& outRecord)
{
    outRecord.equip_serial_id1 = orNull(inSword.soldiers.at(0));
    outRecord.equip_serial_id2 = orNull(inSword.soldiers.at(1));
    outRecord.equip_serial_id3 = orNull(inSword.soldiers.at(2));
    outRecord.equip_serial_id4 = orNull(inSword.soldiers.at(3));
    outRecord.horse_serial_id = orNull(inSword.horse);
    outRecord.item_id = orNull(inSword.amulet);
    outRecord.artifact_serial_id1 = orNull(inSword.artifacts.at(0));
    outRecord.artifact_serial_id2 = orNull(inSword.artifacts.at(1));
}

}

Stats& Stats::operator+=(const Stats& inOther)
{
    for (int Stats::* field : STAT_FIELDS)
        this->*field += inOther.*field;
    return *this;
}

Sword& GetSword(Player& ioPlayer, int inSerialId)
{
    Sword* const sword = ioPlayer.Get<Army>().swords.Find(inSerialId);
    // A throw as the other branch leaves the result an lvalue, so the reference returned is to the
    // stored sword and not to a copy.
    return sword ? *sword : throw Refusal(Format("the player has no sword {}", inSerialId));
}

const SwordMaster& SwordRow(int inSwordId) { return Tables::Get<SwordMaster>({{&SwordMaster::SwordId, inSwordId}}); }

bool IsAvailable(const SwordMaster& inRow, Seconds inTime)
{
    return SwordData::GetIsNormalSword(inRow.SwordId) && inRow.GetSymbol() == SwordSymbolEnum::None
        && IsBetween(inTime, inRow.ReleasedAt, {});
}

int FrequencyOf(const SwordMaster& inRow)
{
    // Only the proportions matter: rarity 1 comes forty times as often as rarity 5, 600 to 15. A
    // rarity outside 1 to 5 makes at() throw.
    constexpr std::array OF_RARITIES {600, 400, 160, 40, 15}; // from 1
    return OF_RARITIES.at(size_t(inRow.Rarity - 1));
}

const SwordMaster* FindForm(int inSwordId, int inSymbol)
{
    // The search goes by the base that all forms share, so it works from any form and may well
    // return the one it was given.
    return Tables::Find<SwordMaster>(
        {{&SwordMaster::BaseId, SwordRow(inSwordId).BaseId}, {&SwordMaster::Symbol, inSymbol}});
}

int CountSwords(const Player& inPlayer)
{
    return int(
        std::ranges::count_if(inPlayer.Get<Army>().swords, [](const auto& entry) { return !entry.second.is_guest; }));
}

bool HasSword(const Player& inPlayer, int inBaseId)
{
    return std::ranges::any_of(inPlayer.Get<Army>().swords, [=](const auto& entry) {
        return !entry.second.is_guest && SwordRow(entry.second.sword_id).BaseId == inBaseId;
    });
}

NewSword Expect(const Player& inPlayer, int inSwordId)
{
    // Both answers come from the album, which RemoveSword leaves alone: a form once owned isn't
    // new again after the sword is gone. Ask before AddToAlbum, or nothing would be new.
    const auto& album = inPlayer.Get<Collection>().album;
    const int baseId = SwordRow(inSwordId).BaseId;
    return {.sword_id = inSwordId,
            .is_new = !album.Contains(inSwordId),
            .is_first =
                std::ranges::none_of(album, [=](const auto& known) { return SwordRow(known.first).BaseId == baseId; })};
}

NewSword AddSword(Player& ioPlayer, int inSwordId)
{
    Require(SwordData::GetIsNormalSword(inSwordId), "no player can have that sword");
    NewSword added = Expect(ioPlayer, inSwordId);
    Army& army = ioPlayer.Get<Army>();
    // The counter goes up with each sword and isn't set back on removal, so an old serial id still
    // noted in a job can't come to mean a newer sword.
    const Sword sword {.serial_id = ++army.last_serial_id,
                       .sword_id = inSwordId,
                       .hp = StatsAt(inSwordId, 1).hp,
                       .fatigue = RESTED,
                       .fatigue_at = ioPlayer.Now(),
                       .created_at = ioPlayer.Now()};
    army.swords.Set(sword.serial_id, sword);
    AddToAlbum(ioPlayer, inSwordId);
    added.serial_id = sword.serial_id;
    return added;
}

NewSword WelcomeSword(Player& ioPlayer, int inSwordId)
{
    // This has to be asked before AddSword, after which the player has at least the new one.
    const bool isTheOnlyOne = !HasSword(ioPlayer, SwordRow(inSwordId).BaseId);
    const NewSword sword = AddSword(ioPlayer, inSwordId);
    if (sword.is_new || isTheOnlyOne)
        GetSword(ioPlayer, sword.serial_id).protect = SwordData::PROTECTION_ACTIVE;
    return sword;
}

void RemoveSword(Player& ioPlayer, int inSerialId)
{
    // The amulet is an item held by number, so it must be added to the stock again. Nothing has to
    // be counted for what is worn by serial id.
    if (const int amulet = GetSword(ioPlayer, inSerialId).amulet)
        ++ioPlayer.Get<Inventory>().items[amulet];
    LeaveParty(ioPlayer, inSerialId);
    // The place is set to 0 instead of being erased, which leaves the other swords of the job
    // where they were.
    for (Job& job : ioPlayer.Get<Jobs>().running)
        std::ranges::replace(job.swords, inSerialId, 0);
    Army& army = ioPlayer.Get<Army>();
    army.swords.Remove(inSerialId);
    // LeaveParty has run by now; otherwise the leader read here could be the very sword that has
    // just gone.
    if (int& secretary = ioPlayer.Get<Profile>().secretary; secretary == inSerialId)
        secretary = army.parties.front().members.front();
}

void RequireSpare(Player& ioPlayer, const Sword& inSword)
{
    Require(inSword.protect == 0, "the sword is locked");
    // Duty is asked for separately because StatusOf doesn't look at it: a sword on duty still
    // counts as at home.
    Require(IsAtHome(ioPlayer, inSword) && !FindJobOf(ioPlayer, JobKind::Duty, inSword.serial_id), "the sword is busy");
    // A party that waits in the castle leaves its swords at home too, so the check above doesn't
    // catch them.
    Require(PartyOf(ioPlayer, inSword.serial_id) == 0, "the sword is in a party");
    Require(ioPlayer.Get<Profile>().secretary != inSword.serial_id, "the sword is the secretary");
}

void ChangeForm(Player& ioPlayer, Sword& ioSword, int inSwordId)
{
    // It must be read while the sword still has its old form, or KeepWounds would see no change.
    const int mostBefore = MostHealth(ioPlayer, ioSword);
    ioSword.sword_id = inSwordId;
    KeepWounds(ioPlayer, ioSword, mostBefore);
    // Levels may cost more in the new form. If this one took 3000 and the sword had 2500, it gets
    // 3000; if it had 3500, it keeps them.
    ioSword.exp = std::max(ioSword.exp, ExperienceFor(inSwordId, ioSword.level));
    AddToAlbum(ioPlayer, inSwordId);
}

Stats StatsAt(int inSwordId, int inLevel)
{
    const SwordMaster& row = SwordRow(inSwordId);
    // One place for each level from 0 to inLevel, so that a level is its own index.
    std::vector<const SwordLevelParameterMaster*> best(size_t(std::max(inLevel, 0)) + 1);
    for (const SwordLevelParameterMaster& gains : Tables::All<SwordLevelParameterMaster>()) {
        if (gains.Level > inLevel)
            continue;
        const SwordLevelParameterMaster*& chosen = best[size_t(gains.Level)];
        // Each level takes its gains from one row, the best fit: a row for the sword at level 5
        // displaces that of its type there, while level 4 may still use the type's. Among equal
        // fits the first stays, and a row with fit 0 is never chosen.
        if (fitOf(gains, row) > (chosen ? fitOf(*chosen, row) : 0))
            chosen = &gains;
    }
    Stats stats {row.Hp, row.Atk, row.Def, row.Mobile, row.Back, row.Scout, row.Hide};
    for (const SwordLevelParameterMaster* gains : best) {
        // Levels give nothing to hide, which stays as in the sword's own row.
        if (gains)
            stats += {gains->Hp, gains->Atk, gains->Def, gains->Mobile, gains->Back, gains->Scout};
    }
    return stats;
}

Stats StatsOf(const Sword& inSword)
{
    Stats stats = StatsAt(inSword.sword_id, inSword.level);
    stats += inSword.enhanced;
    return stats += inSword.bonus;
}

Stats RoomToEnhance(const Sword& inSword)
{
    const SwordMaster& row = SwordRow(inSword.sword_id);
    Stats room {row.HpUp, row.AtkUp, row.DefUp, row.MobileUp, row.BackUp, row.ScoutUp, row.HideUp};
    // The bonus doesn't use up room, only enhancement does. A form with lower limits can leave
    // more enhanced than it allows, say 12 of 10, and that is room 0, not -2.
    for (int Stats::* field : STAT_FIELDS)
        room.*field = std::max(room.*field - inSword.enhanced.*field, 0);
    return room;
}

Stats Enhance(Sword& ioSword, const Stats& inGain)
{
    Stats gained = RoomToEnhance(ioSword);
    // gained starts as the room and is cut to the gain: with room 3 a gain of 5 gives 3, and a
    // negative one gives 0. std::clamp needs an upper bound of at least 0, which RoomToEnhance
    // guarantees.
    for (int Stats::* field : STAT_FIELDS)
        gained.*field = std::clamp(inGain.*field, 0, gained.*field);
    ioSword.enhanced += gained;
    // Present health rises with the greatest, so the sword lacks as much as before.
    ioSword.hp += gained.hp;
    return gained;
}

int MostHealth(Player& ioPlayer, const Sword& inSword)
{
    int most = StatsOf(inSword).hp;
    for (const int serialId : inSword.artifacts) {
        if (serialId != 0)
            most += StatsOf(GetArtifact(ioPlayer, serialId)).hp;
    }
    return most;
}

void KeepWounds(Player& ioPlayer, Sword& ioSword, int inMostBefore)
{
    // Hidden wounds are those that didn't fit above 1 health. Once hp is something else they are
    // out of date and don't count.
    const int hidden = ioSword.hp == 1 ? ioSword.hidden_wounds : 0;
    // At 30 of 60, a drop of the greatest health to 25 gives -5, stored as hp 1 with 6 hidden.
    // Back at 60 the sum is 1 - 6 + 60 - 25, and the sword has its 30 again.
    const int health = ioSword.hp - hidden + MostHealth(ioPlayer, ioSword) - inMostBefore;
    ioSword.hp = std::max(health, 1);
    ioSword.hidden_wounds = ioSword.hp - health;
}

void Heal(Player& ioPlayer, Sword& ioSword)
{
    ioSword.hp = MostHealth(ioPlayer, ioSword);
    // Left standing, they would count again as soon as a later wound brought hp down to 1.
    ioSword.hidden_wounds = 0;
}

void ReleaseRepaired(Player& ioPlayer)
{
    if (!HasReached(ioPlayer, TutorialStep::RepairFast)) // until then the fox decides when
        return;
    for (Job& job : ioPlayer.Get<Jobs>().running) {
        // A job without swords was released by an earlier call and must not heal anyone again.
        if (job.kind != JobKind::Repair || job.swords.empty() || !IsOver(ioPlayer, job))
            continue;
        Sword& sword = GetSword(ioPlayer, job.swords.front());
        Heal(ioPlayer, sword);
        // The targets remember who was repaired in which form, because clearing the swords is what
        // sets the patient free.
        job.targets = {sword.sword_id, sword.serial_id};
        job.swords.clear();
    }
    // This comes second, as a patient passes for well only after the loop above has healed and
    // freed him.
    for (const Job& job : JobsOf(ioPlayer, JobKind::Repair)) {
        if (job.swords.empty() && !isWellAtHome(ioPlayer, PatientOf(job)))
            EndJobNow(ioPlayer, JobKind::Repair, job.slot);
    }
}

int FatigueOf(Player& ioPlayer, const Sword& inSword)
{
    const Seconds now = restedUntil(ioPlayer, inSword);
    if (now < inSword.burnt_out_until)
        return 0;
    // From RESTED upwards time changes nothing: better moods don't fade by themselves.
    if (inSword.fatigue >= RESTED)
        return inSword.fatigue;
    // Only full minutes count, and a clock that stands before fatigue_at counts as none. From 40,
    // five and a half minutes lead to 45, and twenty to 49, not 60.
    const Seconds minutes = std::max<Seconds>(now - inSword.fatigue_at, 0) / MINUTE;
    return int(std::min<Seconds>(inSword.fatigue + minutes, RESTED));
}

void SetFatigue(Player& ioPlayer, Sword& ioSword, int inFatigue)
{
    // During a burnout any new value is dropped and the burnout starts over, so EndBurnout has to
    // clear it first.
    if (IsBurntOut(ioPlayer, ioSword))
        return burnOut(ioPlayer, ioSword);
    // One moment above red is enough to forget the weary battles, whether the sword had recovered
    // before this change or is lifted by it. FatigueOf must be read before fatigue_at moves on.
    if (std::max(FatigueOf(ioPlayer, ioSword), inFatigue) > SwordData::FATIGUE_RED)
        ioSword.weary_battles = 0;
    ioSword.fatigue = std::clamp(inFatigue, 0, SwordData::FATIGUE_GREAT);
    ioSword.fatigue_at = ioPlayer.Now();
}

void AddFatigue(Player& ioPlayer, Sword& ioSword, int inChange)
{
    // The sum starts from present fatigue, not the stored one; otherwise the minutes rested since
    // then would be lost when SetFatigue sets the new time.
    SetFatigue(ioPlayer, ioSword, FatigueOf(ioPlayer, ioSword) + inChange);
}

void SetFatigueInBattle(Player& ioPlayer, Sword& ioSword, int inFatigue)
{
    // This is judged before SetFatigue overwrites the old value. A battle counts when the sword
    // was very tired before it and still is after it; one during a burnout doesn't.
    const bool isVeryTired =
        !IsBurntOut(ioPlayer, ioSword) && std::max(FatigueOf(ioPlayer, ioSword), inFatigue) <= SwordData::FATIGUE_RED;
    SetFatigue(ioPlayer, ioSword, inFatigue);
    if (isVeryTired && ++ioSword.weary_battles == BATTLES_BEFORE_BURNOUT)
        burnOut(ioPlayer, ioSword);
}

bool IsBurntOut(Player& ioPlayer, const Sword& inSword)
{
    return restedUntil(ioPlayer, inSword) < inSword.burnt_out_until;
}

void EndBurnout(Player& ioPlayer, Sword& ioSword)
{
    // With the old end still ahead, SetFatigue would begin the burnout anew instead of ending it.
    ioSword.burnt_out_until = 0;
    SetFatigue(ioPlayer, ioSword, RESTED);
}

SwordStatus StatusOf(Player& ioPlayer, const Sword& inSword)
{
    // The first match wins: a guest is Temporary even in the middle of a sortie, and a sword under
    // repair says so although its party may be waiting. So neither is ever at home for IsAtHome.
    if (inSword.is_guest)
        return SwordStatus::Temporary;
    if (FindJobOf(ioPlayer, JobKind::Repair, inSword.serial_id))
        return SwordStatus::Repair;
    if (FindJobOf(ioPlayer, JobKind::Training, inSword.serial_id))
        return SwordStatus::Leave;
    const int partyNo = PartyOf(ioPlayer, inSword.serial_id);
    const PartyStatusType party = partyNo == 0 ? PartyStatusType::Waiting : PartyStatus(ioPlayer, partyNo);
    if (party == PartyStatusType::InConquest)
        return SwordStatus::Conquest;
    return party == PartyStatusType::InQuest ? SwordStatus::Quest : SwordStatus::Normal;
}

RSwordAndEquip SwordRecord(Player& ioPlayer, const Sword& inSword)
{
    const SwordMaster& row = SwordRow(inSword.sword_id);
    RSwordAndEquip record;
    record.serial_id = inSword.serial_id;
    record.sword_id = inSword.sword_id;
    record.symbol = record.evol_num = row.Symbol;
    record.rarity = row.Rarity;
    record.loyalties = row.Loyalties;
    record.level = inSword.level;
    record.exp = inSword.exp;
    record.falro_level = inSword.falro_level;
    record.falro_exp = inSword.falro_exp;
    record.special_voice_status = inSword.special_voices;
    record.is_get_artifact_usage_score = inSword.has_usage_score;
    record.protect = inSword.protect;
    record.status = StatusOf(ioPlayer, inSword);
    writeFatigue(ioPlayer, inSword, record);
    record.created_at = TimeText(inSword.created_at);
    writeStats(ioPlayer, inSword, record);
    writeWorn(inSword, record);
    return record;
}

OrderedMap<int, RSwordAndEquip> SwordRecords(Player& ioPlayer)
{
    OrderedMap<int, RSwordAndEquip> records;
    for (const auto& [serialId, sword] : ioPlayer.Get<Army>().swords)
        records.Set(serialId, SwordRecord(ioPlayer, sword));
    return records;
}

OrderedMap<int, RSwordAndEquip> SwordRecords(Player& ioPlayer, std::span<const int> inSerialIds)
{
    OrderedMap<int, RSwordAndEquip> records;
    for (const int serialId : inSerialIds) {
        // An id that is neither 0 nor the player's isn't passed over: GetSword refuses, and no
        // records are returned.
        if (serialId != 0)
            records.Set(serialId, SwordRecord(ioPlayer, GetSword(ioPlayer, serialId)));
    }
    return records;
}

}
