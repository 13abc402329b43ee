#include "Tests/Server/Week/Beginner.h"

#include "Scripts/Api/Repository/Records/BattleBattleApi.h"
#include "Scripts/Api/Repository/Records/MissionApi.h"
#include "Scripts/MasterData/MasterTable/ConquestConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordMasterTable.h"
#include "Server/Battle/Formations.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Server/MainTutorial.h"

namespace LocalServer {

namespace {

constexpr int RESERVE = 400; // of each resource, kept for repairs
constexpr int SOLDIERS_RECIPE = 50;
constexpr Seconds A_BATTLE = MINUTE, PATIENCE = 30 * MINUTE;
constexpr int BADLY_HURT = 55, UNFIT = 35; // percent of health

std::string text(int inNumber) { return std::to_string(inNumber); }

Request::Values recipe(int inAmount, Request::Values ioFields = {})
{
    ioFields["consumable_id"] = "0";
    for (const char* const name : {"charcoal", "steel", "coolant", "file"})
        ioFields[name] = text(inAmount);
    return ioFields;
}

int healthPercent(const Sword& inSword) { return 100 * inSword.hp / StatsOf(inSword).hp; }

// Of the first party, the worst first.
std::vector<Sword*> hurtMembers(Player& ioPlayer)
{
    std::vector<Sword*> hurt = MembersOf(ioPlayer, 1);
    std::erase_if(hurt, [&](const Sword* one) { return healthPercent(*one) == 100 || !IsAtHome(ioPlayer, *one); });
    std::ranges::stable_sort(hurt, {}, [](const Sword* one) { return healthPercent(*one); });
    return hurt;
}

// One of each sword, the strongest first.
std::vector<int> ranking(Player& ioPlayer)
{
    std::multimap<int, const Sword*, std::greater<>> byPower;
    for (const auto& [serialId, sword] : ioPlayer.Get<Army>().swords)
        byPower.emplace(StatsOf(sword).hp + StatsOf(sword).atk + StatsOf(sword).def, &sword);
    std::set<int> baseIds;
    std::vector<int> serialIds;
    for (const auto& [power, sword] : byPower) {
        if (baseIds.insert(SwordRow(sword->sword_id).BaseId).second)
            serialIds.push_back(sword->serial_id);
    }
    return serialIds;
}

// Those who have nothing to do with a party.
std::vector<int> reserves(Player& ioPlayer)
{
    std::vector<int> serialIds = ranking(ioPlayer);
    std::erase_if(serialIds, [&](int serialId) { return PartyOf(ioPlayer, serialId) != 0; });
    return serialIds;
}

}

void Beginner::foundCastle(int inFirstSwordId, uint64_t inSeed)
{
    account = game->AddPlayer();
    edit([inSeed](Player& player) { player.Luck().state = inSeed; });
    logIn();
    for (const TutorialRequest& request : MainTutorial(inFirstSwordId))
        post(request.path, request.fields);
}

void Beginner::visit(int inDay, int inSorties)
{
    logIn();
    post("/home/startup");
    collect();
    shop();
    m_isShort = false;
    const size_t earlierOutings = outings.size();
    for (int sortie = 0; sortie < inSorties; ++sortie) {
        claimMissions();
        muster();
        if (!mend())
            break;
        arm();
        if (sortie == 0)
            spar();
        if (sortie != 1 || !delve())
            sally(inDay);
    }
    enhance();
    repairOvernight();
    penniless += m_isShort && outings.size() == earlierOutings;
    forge();
    assignDuties();
    sendExpedition();
    claimMissions();
}

// ---- The castle.

void Beginner::collect()
{
    Player player = copyOfPlayer();
    for (const Job& job : player.Get<Jobs>().running) {
        constexpr const char* PATHS[] {"/forge/complete", "/repair/complete", "/conquest/complete", "/duty/complete"};
        if (IsOver(player, job))
            post(PATHS[size_t(job.kind)], {{"slot_no", text(job.slot)}, {"party_no", text(job.slot)}});
    }
    for (const Gift& gift : player.Get<GiftBox>().gifts)
        post("/receive/get", {{"serial_ids", text(gift.serial_id)}});
}

void Beginner::claimMissions()
{
    for (const auto& [missionId, mission] : post<MissionIndexApi>("/mission/index").mission) {
        if (mission.status == MissionStatus::Achieved)
            post("/mission/reward", {{"mission_id", text(missionId)}});
    }
}

// The first of the bargains that he can pay for.
void Beginner::shop()
{
    const JsonValue list = post("/shop/list");
    for (const auto& [id, goods] : list["shop"].Entries()) {
        if (goods["discount"].Int() != 0 && goods["sale_price"].Int() <= list["currency"]["point_free"].Int())
            return void(post("/shop/buy", {{"shop_id", id}, {"payment", goods["sale_price"].Text()}}));
    }
}

// The first sword leads, and the strongest follow him.
void Beginner::muster()
{
    Player player = copyOfPlayer();
    const std::vector<int> members = GetParty(player, 1).members;
    const auto baseIdOf = [&](int serialId) { return SwordRow(GetSword(player, serialId).sword_id).BaseId; };
    std::vector<int> wanted = ranking(player);
    std::erase_if(wanted, [&](int serialId) {
        const auto isTwin = [&](int member) {
            return member && member != serialId && baseIdOf(member) == baseIdOf(serialId);
        };
        return serialId == members.front() || !IsInCastle(player, GetSword(player, serialId))
            || PartyOf(player, serialId) > 1 || std::ranges::any_of(members, isTwin);
    });
    wanted.resize(std::min<size_t>(wanted.size(), Party::SIZE - 1));
    std::vector<int> newcomers = wanted;
    std::erase_if(newcomers, [&](int serialId) { return Contains(members, serialId); });
    for (int order = 2; order <= Party::SIZE && !newcomers.empty(); ++order) {
        const int member = members[size_t(order - 1)];
        if (Contains(wanted, member))
            continue;
        if (member != 0)
            post("/equip/removeall", {{"sword_serial_id", text(member)}});
        post("/party/setsword", {{"party_no", "1"}, {"order", text(order)}, {"serial_id", text(newcomers.front())}});
        newcomers.erase(newcomers.begin());
    }
}

// Whoever he has twice goes to the member who has most to gain.
void Beginner::enhance()
{
    Player player = copyOfPlayer();
    const std::vector<int> kept = ranking(player);
    std::vector<Sword*> members = MembersOf(player, 1);
    std::erase_if(members, [&](const Sword* member) { return !IsAtHome(player, *member); });
    std::string materials;
    for (const auto& [serialId, sword] : player.Get<Army>().swords) {
        if (!Contains(kept, serialId) && PartyOf(player, serialId) == 0 && IsAtHome(player, sword)
            && !FindJobOf(player, JobKind::Duty, serialId))
            materials += (materials.empty() ? "" : ",") + text(serialId);
    }
    const auto room = [](const Sword* member) {
        return std::min(RoomToEnhance(*member).atk, RoomToEnhance(*member).def);
    };
    if (materials.empty() || members.empty() || room(std::ranges::max(members, {}, room)) == 0)
        return;
    post("/composition/compose",
         {{"base_serial_id", text(std::ranges::max(members, {}, room)->serial_id)}, {"material_serial_id", materials}});
}

// One try at the workshop for each empty slot.
void Beginner::arm()
{
    Player player = copyOfPlayer();
    for (const Sword* const member : MembersOf(player, 1)) {
        const auto slots = std::span(member->soldiers).first(size_t(SwordRow(member->sword_id).EquipSlot));
        const auto empty = std::ranges::count(slots, 0);
        for (int slot = 0; slot < empty && canSpare(Resources {1, 1, 1, 1} * SOLDIERS_RECIPE); ++slot)
            post("/produce/start", recipe(SOLDIERS_RECIPE));
        if (empty > 0)
            post("/equip/autosetequip", {{"sword_serial_id", text(member->serial_id)}});
    }
}

// The largest recipe that he can spare, in every free slot.
void Beginner::forge()
{
    Player player = copyOfPlayer();
    for (int slot = 1; slot <= SlotCount(player, JobKind::Forge); ++slot) {
        for (const int amount : {350, 200, 100}) {
            if (FindJob(player, JobKind::Forge, slot) || !canSpare({amount, amount, amount, amount, 1}))
                continue;
            post("/forge/start", recipe(amount, {{"slot_no", text(slot)}, {"mileage_event_id", "0"}}));
            break;
        }
    }
}

bool Beginner::canSpare(Resources inPrice)
{
    Player player = copyOfPlayer();
    Resources& held = ResourcesOf(player);
    for (int id = Resources::BILL; id <= Resources::LAST; ++id) {
        if (held[id] - inPrice[id] < (id == Resources::BILL ? 0 : RESERVE))
            return false;
    }
    return true;
}

void Beginner::assignDuties()
{
    Player player = copyOfPlayer();
    const std::vector<int> swords = ranking(player);
    if (FindJob(player, JobKind::Duty))
        return;
    constexpr const char* SLOTS[] {"bout_id1", "bout_id2", "field_id1", "field_id2", "horse_id1", "horse_id2"};
    Request::Values fields;
    for (size_t slot = 0; slot < std::size(SLOTS); ++slot)
        fields[SLOTS[slot]] = text(slot < swords.size() / 2 * 2 ? swords[slot] : 0);
    post("/duty/start", fields);
}

// The reserves go to the first destination, once they may.
void Beginner::sendExpedition()
{
    Player player = copyOfPlayer();
    if (player.Get<Profile>().max_party < 2 || FindJob(player, JobKind::Expedition, 2))
        return;
    std::set<int> baseIds;
    int levels = 0;
    const auto join = [&](const Sword& sword) {
        const bool isNew = baseIds.insert(SwordRow(sword.sword_id).BaseId).second;
        levels += isNew ? sword.level : 0;
        return isNew;
    };
    for (const Sword* const member : MembersOf(player, 2))
        join(*member);
    for (const int serialId : reserves(player)) {
        const Sword& sword = GetSword(player, serialId);
        if (baseIds.size() < Party::SIZE && IsAtHome(player, sword) && join(sword))
            post("/party/setsword",
                 {{"party_no", "2"}, {"order", text(int(baseIds.size()))}, {"serial_id", text(serialId)}});
    }
    if (levels >= Tables::Get<ConquestConditionMaster>({{&ConquestConditionMaster::FieldId, 1}}).Level)
        post("/conquest/start", {{"party_no", "2"}, {"field_id", "1"}});
}

// ---- Wounds.

// False when he can't pay for it.
bool Beginner::repair(const Sword& inSword, int inSlot, bool inUsesBill)
{
    const bool isPaid = !isRefused(
        "/repair/repair",
        {{"serial_id", text(inSword.serial_id)}, {"slot_no", text(inSlot)}, {"use_assist", text(inUsesBill)}});
    m_isShort |= !isPaid;
    return isPaid;
}

// Heals the badly hurt at once, while there are help bills. Whether the party can set out.
bool Beginner::mend()
{
    Player player = copyOfPlayer();
    if (!JobsOf(player, JobKind::Repair).empty())
        return false;
    int bills = CountItem(player, Item::HELP_BILL);
    for (const Sword* const sword : hurtMembers(player)) {
        const bool isHealed = healthPercent(*sword) < BADLY_HURT && bills-- > 0 && repair(*sword, 1, true);
        if (!isHealed && healthPercent(*sword) < UNFIT)
            return false;
    }
    return true;
}

// The worst first, one after the other while he keeps the house: only the last ones are left in their rooms.
void Beginner::repairOvernight()
{
    Player player = copyOfPlayer();
    int slot = 0;
    for (const Sword* const sword : hurtMembers(player)) {
        slot = slot % SlotCount(player, JobKind::Repair) + 1;
        Player present = copyOfPlayer();
        if (const Job* const job = FindJob(present, JobKind::Repair, slot)) {
            if (job->finished_at > now + PATIENCE)
                return;
            now = std::max(now, job->finished_at);
            post("/repair/complete", {{"slot_no", text(slot)}});
        }
        if (!repair(*sword, slot, false))
            return;
    }
}

// ---- Battles.

// Against the weakest whom he hasn't met today.
void Beginner::spar()
{
    const JsonValue rivals = post("/practice");
    for (const auto& [number, rival] : rivals["summary"].Entries()) {
        if (rival["rank"].Int() != 0)
            continue;
        const JsonValue scout = post("/battle/practicescout", {{"num", number}, {"party_no", "1"}});
        return void(fight("/battle/practicebattle", scout["formation_id"].Int()));
    }
}

// To the newest map. After two failures there he goes back to the one before, for experience and swords.
void Beginner::sally(int inDay)
{
    Player player = copyOfPlayer();
    const auto isFailure = [](const Outing& outing) { return !outing.isCleared; };
    const bool needsPractice = outings.size() >= 2 && std::ranges::all_of(std::span(outings).last(2), isFailure);
    const int cleared = int(player.Get<Progress>().cleared_maps.size());
    const FieldMaster& map = Tables::All<FieldMaster>()[size_t(std::max(cleared - needsPractice, 0))];

    post("/sally/sally", {{"episode_id", text(map.EpisodeId)}, {"field_id", text(map.FieldId)}, {"party_no", "1"}});
    const bool isCleared = cross("/sally/forward", "/sally/homereturn");

    Player after = copyOfPlayer();
    int wounds = 0;
    for (const Sword* const member : MembersOf(player, 1))
        wounds += healthPercent(*member) - healthPercent(GetSword(after, member->serial_id));
    outings.push_back(
        {inDay, MapKey(map.EpisodeId, map.FieldId), isCleared, wounds / int(MembersOf(player, 1).size())});
    if (isCleared)
        victors.try_emplace(outings.back().map, copyOfPlayer());
}

// The deepest floor that is open, if the event runs.
bool Beginner::delve()
{
    if (!post("/sally").Contains("event"))
        return false;
    Player player = copyOfPlayer();
    post("/sally/eventsally",
         {{"event_id", text(CurrentEvent(player).event_id)},
          {"event_field_id", "1"},
          {"item_id", "0"},
          {"event_layer_id", text(TallyOf(player, Tally::EventFloors) + 1)},
          {"party_no", "1"}});
    cross("/sally/eventforward", "/sally/eventreturn");
    return true;
}

// He turns back when the game warns him that a sword might break. Whether the enemy's leader was beaten.
bool Beginner::cross(const std::string& inForwardPath, const std::string& inReturnPath)
{
    for (;;) {
        const JsonValue step = post(inForwardPath);
        if (!step.Contains("scout") && step["is_finish"].To<bool>())
            return false;
        if (!step.Contains("scout"))
            continue;
        const auto battle = fight("/battle/battle", step["scout"]["formation_id"].Int()).To<BattleBattleApi>();
        const auto isGrave = [](const auto& entry) { return entry.second.status >= BattleData::SERIOUS_INJURY; };
        if (battle.finish->is_finish || battle.result->rank == BattleData::Rank::Lose
            || std::ranges::any_of(battle.result->player->party->slot, isGrave)) {
            post(inReturnPath);
            return battle.finish->is_finish;
        }
    }
}

// In the formation that the screen marks as the better one, if the scouts have seen the enemy's.
JsonValue Beginner::fight(const std::string& inPath, int inEnemyFormation)
{
    int formation = 1;
    for (int own = 1; own <= FORMATION_COUNT && inEnemyFormation != 0; ++own) {
        if (StanceOf(own, inEnemyFormation).attack > StanceOf(own, own).attack)
            formation = own;
    }
    now += A_BATTLE;
    return post(inPath, {{"formation_id", text(formation)}});
}

}
