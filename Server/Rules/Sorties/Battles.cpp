/*
 * Turns a party into the fighters of a battle and carries the result back into the castle. SideOf
 * builds the side; once it has fought, BookBattle goes through the slots of the result, writes
 * losses, fatigue, relic usage and experience to the swords, and fills the same slots with what
 * the record shows. With paysLater the experience stays in the record, and PayBattle or
 * SettleMember adds it to the swords afterwards. Both ways of paying go through payExperience,
 * which limits the amounts told to what the sword really gained.
 */
#include "Server/Rules/Sorties/Battles.h"

#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Server/Battle/Matchup.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"

namespace LocalServer {

namespace {

using Rank = BattleData::Rank;
using Result = BattleBattleApi::RResult;

// The first two multiply each other in bookExperience; SKILL_PERCENT is added to the bonus rate
// instead.
constexpr int LEADER_PERCENT = 150, MVP_PERCENT = 200, SKILL_PERCENT = 20;
constexpr int BATTLE_FATIGUE = -3, LEADER_FATIGUE = 3, MVP_FATIGUE = 10, FLAWLESS_FATIGUE = 3;
constexpr int BATTLE_USAGE = 1, MVP_USAGE = 3, INSCRIPTION_USAGE = 300;

// Rank 1 gives 150 and rank 6 gives 40. A value outside the six throws, and so does 0, which wraps
// round to a huge index.
int percentOf(Rank inRank) { return std::array {150, 120, 110, 100, 80, 40}.at(size_t(inRank) - 1); }

Fighter fighterOf(Player& ioPlayer, const Sword& inSword)
{
    // Guests and the secretary are spared here. The leader follows in SideOf, where it is known
    // who goes in first.
    Fighter fighter {.stats = StatsOf(inSword),
                     .is_spared = inSword.is_guest || inSword.serial_id == ioPlayer.Get<Profile>().secretary};
    fighter.stats += WornStats(ioPlayer, inSword);
    Member& member = fighter.member;
    // The cast assigns the base part of Member alone; what Member adds itself keeps its defaults
    // until it is set below.
    static_cast<RSwordAndEquip&>(member) = SwordRecord(ioPlayer, inSword);
    member.is_temporary = inSword.is_guest;
    member.type = SwordRow(inSword.sword_id).Type;
    member.fatigue = FatigueOf(ioPlayer, inSword);
    // A serial id of 0 is an empty place, for horses, relics and soldiers alike.
    if (inSword.horse != 0) {
        const EquipMaster& horse = EquipRow(GetEquipment(ioPlayer, inSword.horse).equip_id);
        member.horse_id = horse.EquipId;
        fighter.horse = {.atk = horse.Atk, .def = horse.Def, .mobile = horse.Mobile, .back = horse.Back};
    }
    if (inSword.artifacts[0] != 0) {
        // Loyalties come from the relic in the first place alone, the same one whose usage is
        // counted after the battle.
        const RArtifact relic = ArtifactRecord(ioPlayer, GetArtifact(ioPlayer, inSword.artifacts[0]));
        member.artifact_id1 = relic.artifact_id;
        fighter.loyalties = relic.loyalties;
    }
    for (size_t slot = 0; slot < inSword.soldiers.size(); ++slot) {
        if (const int serialId = inSword.soldiers[slot]) {
            const Equipment& unit = GetEquipment(ioPlayer, serialId);
            // Places are counted from 1 there and from 0 in the sword. The unit goes in with the
            // soldiers it has left, not with its full number.
            GiveSoldiers(member, int(slot) + 1, serialId, unit.equip_id, unit.soldiers_left);
        }
    }
    return fighter;
}

// A unit that has lost its last soldier stays with its sword until the party is home.
void bookLosses(Player& ioPlayer, Sword& ioSword, const RPlayerResultSlot& inSlot)
{
    ioSword.hp = inSlot.hp;
    // No item in the slot becomes 0, so an amulet that the result no longer names is gone from the
    // sword.
    ioSword.amulet = inSlot.item_id.value_or(0);
    for (const auto& [serialId, left] :
         {std::pair(inSlot.equip_serial_id1, inSlot.soldier1), std::pair(inSlot.equip_serial_id2, inSlot.soldier2),
          std::pair(inSlot.equip_serial_id3, inSlot.soldier3)}) {
        if (serialId)
            GetEquipment(ioPlayer, *serialId).soldiers_left = left;
    }
}

void bookFatigue(Player& ioPlayer, Sword& ioSword, bool inIsLeader, const Result& inResult, RPlayerResultSlot& ioSlot)
{
    // The parts add up: an ordinary member gets -3, and a leader who is also MVP in a battle of
    // rank S gets -3 + 3 + 10 + 3 = 13.
    const int change = BATTLE_FATIGUE + (inIsLeader ? LEADER_FATIGUE : 0)
        + (ioSword.serial_id == inResult.mvp ? MVP_FATIGUE : 0) + (inResult.rank <= Rank::S ? FLAWLESS_FATIGUE : 0);
    // Counts from the fatigue written in the slot, not from what the sword has at this moment.
    SetFatigueInBattle(ioPlayer, ioSword, ioSlot.fatigue + change);
}

// The game counts up from the new experience less the gain, so a sword at its last level gains only what fits.
Growth payExperience(Player& ioPlayer, Sword& ioSword, int inExp, int inBonusExp, auto& ioSlot)
{
    const int64_t expBefore = ioSword.exp;
    // Has to be read before the experience is added, since the slot's hp rises by as much as the
    // maximum does: 40 of 50 becomes 43 of 53.
    const int hpMaxBefore = MostHealth(ioPlayer, ioSword);
    const Growth growth = AddExperience(ioPlayer, ioSword, inExp + inBonusExp);

    const int gained = int(ioSword.exp - expBefore);
    // Where only part of it fits, the plain experience is filled first. Of 100 and a bonus of 50
    // with room for 120, the slot tells 100 and 20; with room for 80, it tells 80 and 0.
    ioSlot.get_exp = std::min(inExp, gained);
    ioSlot.get_bonus_exp = gained - ioSlot.get_exp;
    ioSlot.is_level_up = growth.is_level_up;
    // The result shows by itself how it takes its next form.
    ioSlot.hp_max = MostHealth(ioPlayer, growth.former ? *growth.former : ioSword);
    ioSlot.hp += ioSlot.hp_max - hpMaxBefore;
    // Hp and maximum have both changed, so the injury is judged again. From DEFEATED on, the
    // status stays as the battle has set it.
    if (ioSlot.status < BattleData::DEFEATED)
        ioSlot.status = InjuryAt(ioSlot.hp, ioSlot.hp_max);
    return growth;
}

void payMember(Player& ioPlayer, Sword& ioSword, Result::RPlayer& ioSide, RPlayerResultSlot& ioSlot)
{
    // The slot's two amounts go in as what was earned and are overwritten with what the sword
    // could take. They are passed by value, so the sum is not disturbed on the way.
    const Growth growth = payExperience(ioPlayer, ioSword, ioSlot.get_exp, ioSlot.get_bonus_exp, ioSlot);
    if (growth.parameter_up)
        ioSide.parameter_up.push_back(*growth.parameter_up);
    if (growth.evolution)
        ioSide.evolution.push_back(*growth.evolution);
}

void bookExperience(Player& ioPlayer, Sword& ioSword, bool inIsLeader, const Stakes& inStakes, Result& ioResult,
                    RPlayerResultSlot& ioSlot)
{
    // Each step drops its fraction, the leader's first: 333 becomes 499 for the leader, and 998
    // when he is MVP too.
    const int exp = ioResult.player->sword_exp * (inIsLeader ? LEADER_PERCENT : 100) / 100
        * (ioSword.serial_id == ioResult.mvp ? MVP_PERCENT : 100) / 100;
    ioSlot.get_exp = exp;
    // Only what the rate has above 100 is a bonus. 200 at a rate of 150, with the skill, brings
    // 200 * (50 + 20) / 100 = 140.
    ioSlot.get_bonus_exp = exp * (inStakes.expRate - 100 + (ioSlot.is_skill_bonus_exp ? SKILL_PERCENT : 0)) / 100;
    ioSlot.is_bonus_exp = inStakes.expRate > 100;
    ioSlot.bonus_rate = float(inStakes.expRate) / 100;
    // Otherwise the slot keeps the full amounts, not yet limited to what fits, for the payment
    // later.
    if (!inStakes.paysLater)
        payMember(ioPlayer, ioSword, *ioResult.player, ioSlot);
}

// A relic counts its battles with each sword. The first to reach the mark is inscribed on it, and keeps it for good.
void bookUsage(Player& ioPlayer, Sword& ioSword, bool inIsMvp, RPlayerResultSlot& outSlot)
{
    // The sword must have a relic in its first place; bookMember makes sure of it.
    Artifact& relic = GetArtifact(ioPlayer, ioSword.artifacts[0]);
    // The score is kept by BaseId, not by sword_id, so forms with the same BaseId go on counting
    // together.
    const int baseId = SwordRow(ioSword.sword_id).BaseId;
    outSlot.get_usage_score = inIsMvp ? MVP_USAGE : BATTLE_USAGE;
    const int score = relic.usage_score[baseId] += outSlot.get_usage_score;
    ioSword.has_usage_score = true;
    // A 0 means that nobody is inscribed yet. The score can jump over the mark, from 299 to 302
    // for an MVP, so it is not compared for equality.
    outSlot.is_artifact_rename = relic.fixed_sword_base_id == 0 && score >= INSCRIPTION_USAGE;
    if (outSlot.is_artifact_rename)
        relic.fixed_sword_base_id = baseId;
}

int usageOf(Player& ioPlayer, const Sword& inSword)
{
    if (inSword.artifacts[0] == 0)
        return 0;
    const Artifact& relic = GetArtifact(ioPlayer, inSword.artifacts[0]);
    return relic.usage_score.GetOr(SwordRow(inSword.sword_id).BaseId);
}

// Still in the form in which it fought.
void describe(Player& ioPlayer, const Sword& inSword, RPlayerResultSlot& outSlot)
{
    // The form is read from the slot, because the sword may have taken its next one when it was
    // paid. Level and experience below are those after the payment.
    const SwordMaster& form = SwordRow(outSlot.sword_id);
    outSlot.symbol = form.Symbol;
    outSlot.rarity = form.Rarity;
    outSlot.level = inSword.level;
    outSlot.exp = inSword.exp;
    outSlot.falro_level = inSword.falro_level;
    outSlot.falro_exp = inSword.falro_exp;
    const RSwordAndEquip present = SwordRecord(ioPlayer, inSword);
    outSlot.fatigue = present.fatigue;
    outSlot.burnout_status = present.burnout_status;
    outSlot.burnout_recovery_at = present.burnout_recovery_at;
    outSlot.usage_score = usageOf(ioPlayer, inSword);
}

void bookMember(Player& ioPlayer, const Stakes& inStakes, bool inIsLeader, Result& ioResult, RPlayerResultSlot& ioSlot)
{
    Sword& sword = GetSword(ioPlayer, ioSlot.serial_id);
    ioSlot.is_temporary = sword.is_guest;
    // A guest unlocks no pictures and earns no experience, but wounds, fatigue and usage are
    // booked for him as for the others.
    if (!sword.is_guest) {
        // Comes before the experience, which may change sword_id: the pictures belong to the form
        // that fought.
        UnlockImages(ioPlayer, sword.sword_id,
                     AlbumImageFlag::Draw | (ioSlot.status >= BattleData::MEDIUM_INJURY ? AlbumImageFlag::Break : 0)
                         | (ioSlot.is_serious ? AlbumImageFlag::Earnest : 0));
    }
    if (inStakes.isForReal) {
        bookLosses(ioPlayer, sword, ioSlot);
        bookFatigue(ioPlayer, sword, inIsLeader, ioResult, ioSlot);
        if (sword.artifacts[0] != 0 && ioSlot.status != BattleData::DEATH)
            bookUsage(ioPlayer, sword, sword.serial_id == ioResult.mvp, ioSlot);
    }
    if (ioSlot.status != BattleData::DEATH && !sword.is_guest)
        bookExperience(ioPlayer, sword, inIsLeader, inStakes, ioResult, ioSlot);
    describe(ioPlayer, sword, ioSlot);
    // Comes last, because the steps above still work on the sword by reference.
    if (ioSlot.status == BattleData::DEATH)
        RemoveSword(ioPlayer, ioSlot.serial_id);
}

void bookPlayer(Player& ioPlayer, int inExp, bool inPaysLater, Result::RPlayer& outSide)
{
    // The side tells the full amount even when 0 is added for now. PayBattle takes it from there
    // and hands it in again.
    outSide.get_exp = inExp;
    AddPlayerExperience(ioPlayer, inPaysLater ? 0 : inExp, outSide);
}

}

Side SideOf(Player& ioPlayer, int inPartyNo, int inFormationId, const std::vector<int>& inSittingOut)
{
    const Profile& profile = ioPlayer.Get<Profile>();
    Side side {.formation_id = inFormationId,
               .name = profile.name,
               .party_name = PartyName(ioPlayer, inPartyNo),
               .level = profile.level};
    for (const Sword* const sword : MembersOf(ioPlayer, inPartyNo)) {
        if (!Contains(inSittingOut, sword->serial_id))
            Enlist(side, fighterOf(ioPlayer, *sword));
    }
    Require(!side.fighters.empty(), "nobody can fight");
    // The first who really goes in is spared, so when the party's first sword sits out, the next
    // one has the protection. The check above must come before this, as an empty list has no
    // front.
    side.fighters.front().is_spared = true;
    return side;
}

void BookBattle(Player& ioPlayer, const Stakes& inStakes, BattleRecord& ioBattle)
{
    Result& result = *ioBattle.result;
    result.player->party->party_no = inStakes.partyNo;
    // Must be set before the loop, since bookExperience starts from it for each member. At rank 3
    // a stake of 500 becomes 550, or stays 500 without ranksExp.
    result.player->sword_exp = inStakes.swordExp * (inStakes.ranksExp ? percentOf(result.rank) : 100) / 100;
    for (auto& [order, slot] : result.player->party->slot) {
        bookMember(ioPlayer, inStakes, order == 1, result, slot);
        // A guide that the record already has is not replaced.
        if (slot.is_artifact_rename && !ioBattle.guide) {
            ioBattle.guide = OfferGuide(ioPlayer,
                                        {GuideNo::ARTIFACT_NAME,
                                         GuideType::PellamiroNoNeedRecord,
                                         GuideCategory::BattleResult,
                                         {"guide_47_1", "guide_47_2"}});
        }
    }
    // The player's experience follows the rank even where ranksExp is off for the swords.
    bookPlayer(ioPlayer, inStakes.playerExp * percentOf(result.rank) / 100, inStakes.paysLater, *result.player);

    // Follows the loop, so that it sees the castle with this battle's losses and levels booked.
    WriteSecretarysHealth(SecretaryOf(ioPlayer), ioBattle);
    ioBattle.costume = CostumeRecords(ioPlayer);
    ioBattle.tutorial = ioPlayer.Get<Profile>().tutorial;
}

void PayBattle(Player& ioPlayer, Result::RPlayer& ioSide)
{
    for (auto& [order, slot] : ioSide.party->slot) {
        // The broken sword was removed when the battle was booked, so there is nobody left to pay.
        if (slot.status == BattleData::DEATH)
            continue;
        Sword& sword = GetSword(ioPlayer, slot.serial_id);
        slot.hp = sword.hp; // a finished duty may have raised it since
        payMember(ioPlayer, sword, ioSide, slot);
        describe(ioPlayer, sword, slot);
    }
    bookPlayer(ioPlayer, ioSide.get_exp, false, ioSide);
}

RSettleUpSlot SettleMember(Player& ioPlayer, Sword& ioSword, int inExp, int inBonusExp,
                           std::vector<REvolution>& outEvolutions)
{
    // Read before the payment, which may change sword_id; the slot shows the form that earned the
    // experience.
    const SwordMaster& form = SwordRow(ioSword.sword_id);
    // The hp must be the present one here, because payExperience only adds the rise of the maximum
    // to it.
    RSettleUpSlot slot {.serial_id = ioSword.serial_id,
                        .hp = ioSword.hp,
                        .sword_id = ioSword.sword_id,
                        .bonus_rate = 1,
                        .symbol = form.Symbol,
                        .rarity = form.Rarity};
    const Growth growth = payExperience(ioPlayer, ioSword, inExp, inBonusExp, slot);
    slot.exp = ioSword.exp;
    slot.level = ioSword.level;
    slot.fatigue = FatigueOf(ioPlayer, ioSword);
    if (growth.evolution)
        outEvolutions.push_back(*growth.evolution);
    return slot;
}

void RefillSoldiers(Player& ioPlayer, const Sword& inSword)
{
    for (const int serialId : inSword.soldiers) {
        if (serialId != 0)
            Refill(GetEquipment(ioPlayer, serialId));
    }
}

bool MustGoHome(const Player& inPlayer, const BattleBattleApi& inBattle)
{
    // Goes by the statuses in the record, so healing since the battle makes no difference. Those
    // numbered above SERIOUS_INJURY count as well.
    return std::ranges::any_of(inBattle.result->player->party->slot, [&](const auto& entry) {
        const auto& [order, slot] = entry;
        return (order == 1 || slot.serial_id == inPlayer.Get<Profile>().secretary)
            && slot.status >= BattleData::SERIOUS_INJURY;
    });
}

bool IsLeaderDown(const BattleBattleApi& inBattle)
{
    // Without a slot of order 1 there is no leader to be down, and the answer is false.
    const RPlayerResultSlot* const leader = inBattle.result->player->party->slot.Find(1);
    return leader && leader->status >= BattleData::SERIOUS_INJURY;
}

bool IsLeaderBadlyHurt(Player& ioPlayer, int inPartyNo)
{
    // The party must have a member, as front() needs one.
    const Sword& leader = *MembersOf(ioPlayer, inPartyNo).front();
    return InjuryAt(leader.hp, MostHealth(ioPlayer, leader)) >= BattleData::SERIOUS_INJURY;
}

bool IsAnyBadlyHurt(Player& ioPlayer, int inPartyNo)
{
    // An empty party gives false.
    return std::ranges::any_of(MembersOf(ioPlayer, inPartyNo), [&](const Sword* sword) {
        return InjuryAt(sword->hp, MostHealth(ioPlayer, *sword)) >= BattleData::SERIOUS_INJURY;
    });
}

}
