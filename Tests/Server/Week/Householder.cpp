/*
 * Keeps a castle running by requests alone. A method takes copyOfPlayer(), decides from it what to
 * ask for, and posts. The copy doesn't follow what the posts change, so a new one is taken where a
 * later decision depends on them. collect() ends finished jobs and breaks up idle parties, which
 * forge(), assignDuties() and sendExpeditions() then put to work again. Before a sortie muster()
 * picks the first party and mend() tells whether it can go. canSpare() holds back resources for
 * repairs, and repair() notes in isShort when one was refused.
 */
#include "Tests/Server/Week/Householder.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ConsumableTypeData.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Records/Castle/MissionApi.h"
#include "Scripts/Records/Rows/RArtifact.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Swords.h"
#include "Tests/Server/Week/Choices.h"

namespace LocalServer {

namespace {

// Together they make the usual reserve: at level 10 it is 400 + 8 * 10 = 480 of each resource.
// arm() goes down to half of RESERVE for plain soldiers.
constexpr int RESERVE = 400, RESERVE_OF_A_LEVEL = 8; // of each resource, kept for repairs
constexpr Resources PLAIN_SOLDIERS {50, 50, 50, 50}, GOOD_SOLDIERS {100, 50, 150, 150};
constexpr size_t ENOUGH_SOLDIERS = 250;
// In order of preference: forge() takes the first of these that is in stock, and none for a recipe
// below 350.
constexpr int TABLETS[] {7, 6, 5, 4}, LEAST_AMOUNT_FOR_A_TABLET = 350;
constexpr int LAST_DESTINATION = 12, FAR = 150; // the levels for which the fighters are needed too
constexpr int TIRED = 20;
constexpr Seconds PATIENCE = 30 * MINUTE;
// Below the first, mend() spends a help bill and repairOvernight() takes in reserves. Below the
// second, a member who couldn't be healed keeps the whole party at home.
constexpr int BADLY_HURT = 55, UNFIT = 35; // percent of health

// Serves both the workshop and the forge; an item id of 0 stands for a recipe without a tablet.
Request::Values recipe(const Resources& inAmounts, int inItemId = 0)
{
    return {{"consumable_id", text(inItemId)},
            {"charcoal", text(inAmounts.charcoal)},
            {"steel", text(inAmounts.steel)},
            {"coolant", text(inAmounts.coolant)},
            {"file", text(inAmounts.file)}};
}

}

void Householder::collect()
{
    // The loop runs over this copy, so the jobs that the posts bring to an end don't disturb it.
    Player player = copyOfPlayer();
    for (const Job& job : player.Get<Jobs>().running) {
        // Indexed by the value of JobKind, so the order must follow that enum. Training has no
        // path here and is tested before the index is used; train() brings those swords home.
        constexpr const char* PATHS[] {"/forge/complete", "/repair/complete", "/conquest/complete", "/duty/complete"};
        if (IsOver(player, job) && job.kind != JobKind::Training)
            post(PATHS[size_t(job.kind)], {{"slot_no", text(job.slot)}, {"party_no", text(job.slot)}});
    }
    // Who stood in the other parties is free for the first again.
    for (int partyNo = 2; partyNo <= player.Get<Profile>().max_party; ++partyNo) {
        // The copy is older than the posts above, so a job that is over still stands in it and has
        // to count as done. Only a party that is still on its way stays together.
        if (const Job* const job = FindJob(player, JobKind::Expedition, partyNo); !job || IsOver(player, *job))
            post("/party/partydissolution", {{"party_no", text(partyNo)}});
    }
    Player home = copyOfPlayer(); // what has found no room may have joined what waited
    for (const Gift& gift : home.Get<GiftBox>().gifts)
        post("/receive/get", {{"serial_ids", text(gift.serial_id)}});
}

void Householder::claimMissions()
{
    for (const auto& [missionId, mission] : post<MissionIndexApi>("/mission/index").mission) {
        if (mission.status == MissionStatus::Achieved)
            post("/mission/reward", {{"mission_id", text(missionId)}});
    }
}

// The first of the bargains that he can pay for.
void Householder::shop()
{
    // The balance in this list is as old as the list itself, so he buys once at most and returns.
    // A price equal to the balance will do.
    const JsonValue list = post("/shop/list");
    for (const auto& [id, goods] : list["shop"].Entries()) {
        if (goods["discount"].Int() != 0 && goods["sale_price"].Int() <= list["currency"]["point_free"].Int())
            return void(post("/shop/buy", {{"shop_id", id}, {"payment", goods["sale_price"].Text()}}));
    }
}

// The first sword leads while he is at home, and the strongest for that ground follow him. The burnt-out ones rest.
bool Householder::muster(const BoardPlan& inBoard, bool inLeavesOutTheHurt)
{
    Player player = copyOfPlayer();
    std::vector<int> members = GetParty(player, 1).members, wanted = Ranking(player, &inBoard);
    // Without inLeavesOutTheHurt, one who is in the castle but in repair may still be chosen,
    // since mend() can free him afterwards. With it, he must be at home and have at least 55
    // percent of his health.
    std::erase_if(wanted, [&](int serialId) {
        const Sword& sword = GetSword(player, serialId);
        const bool isFit = IsAtHome(player, sword) && HealthPercent(sword) >= BADLY_HURT;
        return !IsInCastle(player, sword) || IsBurntOut(player, sword) || PartyOf(player, serialId) > 1
            || (inLeavesOutTheHurt && !isFit);
    });
    if (wanted.size() < (inLeavesOutTheHurt ? Party::SIZE - 1 : 1)) // five will do
        return false;
    const auto first = std::ranges::find(wanted, player.Get<Profile>().secretary);
    // Moves him to the front and keeps the order of the rest: 7, 4, 9 with 9 as secretary becomes
    // 9, 7, 4. It must come before the cut to party size, or a low rank would drop him.
    if (first != wanted.end())
        std::rotate(wanted.begin(), first, first + 1);
    // Cuts off the weakest or fills up with 0, which stands for an empty place.
    wanted.resize(Party::SIZE);
    // Whoever drops out hands in his equipment first, so that it doesn't leave the party with him.
    for (const int member : members) {
        if (member != 0 && !Contains(wanted, member) && IsInCastle(player, GetSword(player, member)))
            post("/equip/removeall", {{"sword_serial_id", text(member)}});
    }
    for (size_t place = 0; place < members.size(); ++place) {
        const int newcomer = wanted[place], former = members[place];
        if (newcomer == former)
            continue;
        post(newcomer != 0 ? "/party/setsword" : "/party/removesword",
             {{"party_no", "1"}, {"order", text(int(place) + 1)}, {"serial_id", text(newcomer ? newcomer : former)}});
        // Keeps the local list in step with the server, as a newcomer may already stand in a later
        // place. From 1, 2, 3 to 3, 1, 2: the first request gives 3, 2, 1, the second 3, 1, 2, and
        // the third place needs none.
        std::ranges::replace(members, newcomer, former); // they have changed places
        members[place] = newcomer;
    }
    return true;
}

// Whoever he has twice goes to the member who has most to gain, or else to his own twin, or into the stores.
void Householder::enhance()
{
    Player player = copyOfPlayer();
    std::vector<const Sword*> spare = SpareSwords(player);
    std::vector<Sword*> members = MembersOf(player, 1);
    std::erase_if(members, [&](const Sword* member) { return !IsAtHome(player, *member); });
    if (spare.empty() || members.empty())
        return;
    // The smaller of the two counts, so a member with room for 3 in atk and 0 in def has 0 and is
    // no pupil.
    const auto room = [](const Sword* member) {
        return std::min(RoomToEnhance(*member).atk, RoomToEnhance(*member).def);
    };
    // One request uses up all the spare swords, so the method ends here. Unions and dismantling
    // get their turn only when no member at home has room left.
    if (const Sword* const pupil = std::ranges::max(members, {}, room); room(pupil) > 0)
        return void(post("/composition/compose",
                         {{"base_serial_id", text(pupil->serial_id)}, {"material_serial_id", ListOf(spare)}}));

    for (const Sword* const member : members) {
        const SwordMaster& row = SwordRow(member->sword_id);
        std::vector<const Sword*> twins = spare;
        std::erase_if(twins, [&](const Sword* one) { return SwordRow(one->sword_id).BaseId != row.BaseId; });
        // No more twins than there are levels to gain: at falro_level 4 of 6, two are taken and a
        // third stays in spare for another member or the stores.
        twins.resize(std::min(twins.size(), size_t(row.MaxFalroLevel - member->falro_level)));
        if (twins.empty())
            continue;
        post("/composition/union",
             {{"base_serial_id", text(member->serial_id)}, {"material_serial_id", ListOf(twins)}});
        // The pointers lead into the local copy and stay valid after the union, but a sword that
        // is used up must not be offered again or dismantled below.
        std::erase_if(spare, [&](const Sword* one) { return Contains(twins, one); });
    }
    if (!spare.empty())
        post("/forge/dismantle", {{"serial_id", ListOf(spare)}});
}

// Those who are tired eat what there is, and the one who has most to learn gets the sweets.
void Householder::feed()
{
    for (const ConsumableMaster& item : Tables::All<ConsumableMaster>()) {
        if (item.Type == ConsumableTypeData::EXPERIENCE_BOOST)
            giveSweets(item);
        // giveFood() looks at a fresh copy at each turn, so this ends once nobody is below TIRED
        // or the item has run out.
        while (item.Type == ConsumableTypeData::RECOVERY_FATIGUE && giveFood(item)) { }
    }
}

void Householder::giveSweets(const ConsumableMaster& inItem)
{
    Player player = copyOfPlayer();
    // The first party must have a member, for an empty range has no minimum. The one of lowest
    // level gets the whole stock of the item, unless he has reached the highest level of his kind.
    const Sword* const youngest = std::ranges::min(MembersOf(player, 1), {}, &Sword::level);
    const int count = CountItem(player, inItem.ConsumableId);
    if (count > 0 && youngest->level < SwordRow(youngest->sword_id).MaxLevel)
        post("/supply/addexp",
             {{"consumable_id", text(inItem.ConsumableId)},
              {"serial_id", text(youngest->serial_id)},
              {"num", text(count)}});
}

// Whether somebody needed it.
bool Householder::giveFood(const ConsumableMaster& inItem)
{
    Player player = copyOfPlayer();
    const std::vector<Sword*> members = MembersOf(player, 1);
    const auto tired = FindIf(members, [&](const Sword* one) { return FatigueOf(player, *one) < TIRED; });
    if (!tired || CountItem(player, inItem.ConsumableId) == 0)
        return false;
    Request::Values fields {{"consumable_id", text(inItem.ConsumableId)}};
    // An item for everybody is addressed to the party, any other to the first member found tired;
    // the next call then finds the next one.
    if (inItem.EffectRange == ItemData::EffectRange::ALL)
        fields["party_no"] = "1";
    else
        fields["serial_id"] = text((*tired)->serial_id);
    post("/supply/recover", fields);
    return true;
}

// One try at the workshop for each empty slot, and one for better soldiers when there is plenty.
void Householder::arm()
{
    Player player = copyOfPlayer();
    const std::vector<Sword*> members = MembersOf(player, 1);
    std::ptrdiff_t empty = 0;
    // Only the first EquipSlot places belong to this kind of sword. A 0 beyond them is no empty
    // slot and must not be counted.
    for (const Sword* const member : members)
        empty += std::ranges::count(std::span(member->soldiers).first(size_t(SwordRow(member->sword_id).EquipSlot)), 0);
    // With no slot empty, one try is made if six good recipes, 600, 300, 900 and 900, could be
    // paid without touching the reserve.
    if (empty == 0 && canSpare(GOOD_SOLDIERS * 6))
        empty = 1;
    // Plain soldiers may take the stocks down to 200 of each, so that a poor castle can still arm
    // itself. The good recipe is chosen only while three of it fit above the full reserve.
    for (; empty > 0 && player.Get<Army>().equipment.Count() < ENOUGH_SOLDIERS && canSpare(PLAIN_SOLDIERS, RESERVE / 2);
         --empty)
        post("/produce/start", recipe(canSpare(GOOD_SOLDIERS * 3) ? GOOD_SOLDIERS : PLAIN_SOLDIERS));
    // Comes after the production, so that the new soldiers can be handed out too.
    for (const Sword* const member : members)
        post("/equip/autosetequip", {{"sword_serial_id", text(member->serial_id)}});
}

// The largest recipe that he can spare, in every free slot; a large one with the best tablet that he has.
void Householder::forge()
{
    for (int slot = 1, slots = copyOfPlayer().Get<Profile>().forge_slots; slot <= slots; ++slot) {
        // Tried from the largest down. With 1000 of each and a reserve of 480, 600 would leave 400
        // and is passed over, while 350 leaves 650 and is started, with a tablet if there is one.
        // The smaller amounts then find the slot taken, because the copy is made anew for each.
        // The 1 in the price is the bill.
        for (const int amount : {600, 350, 200, 100}) {
            Player player = copyOfPlayer();
            if (FindJob(player, JobKind::Forge, slot) || !canSpare({amount, amount, amount, amount, 1}))
                continue;
            const auto tablet = FindIf(TABLETS, [&](int itemId) { return CountItem(player, itemId) > 0; });
            const bool usesTablet = amount >= LEAST_AMOUNT_FOR_A_TABLET && tablet;
            Request::Values fields = recipe({amount, amount, amount, amount}, usesTablet ? *tablet : 0);
            fields["slot_no"] = text(slot);
            fields["mileage_event_id"] = "0";
            post("/forge/start", fields);
        }
    }
}

bool Householder::canSpare(Resources inPrice)
{
    return canSpare(inPrice, RESERVE + RESERVE_OF_A_LEVEL * copyOfPlayer().Get<Profile>().level);
}

bool Householder::canSpare(Resources inPrice, int inReserve)
{
    Player player = copyOfPlayer();
    Resources& held = ResourcesOf(player);
    for (int id = Resources::BILL; id <= Resources::LAST; ++id) {
        // The bill needs only to cover the price; the others must keep the reserve as well. With
        // 600 held and 480 in reserve, a price of 100 passes and 150 doesn't.
        if (held[id] - inPrice[id] < (id == Resources::BILL ? 0 : inReserve))
            return false;
    }
    return true;
}

void Householder::assignDuties()
{
    Player player = copyOfPlayer();
    if (FindJob(player, JobKind::Duty))
        return;
    std::vector<int> swords = Ranking(player);
    std::erase_if(swords, [&](int serialId) { return !IsAtHome(player, GetSword(player, serialId)); });
    if (swords.size() < 2)
        return;
    constexpr const char* SLOTS[] {"bout_id1", "bout_id2", "field_id1", "field_id2", "horse_id1", "horse_id2"};
    Request::Values fields;
    // Work is done in pairs, so an odd one stays free: of five swords four are sent, and the last
    // two slots get 0. From six on, the strongest six fill the slots.
    for (size_t slot = 0; slot < std::size(SLOTS); ++slot)
        fields[SLOTS[slot]] = text(slot < swords.size() / 2 * 2 ? swords[slot] : 0);
    post("/duty/start", fields);
}

// Each party goes to the farthest destination that takes it.
void Householder::sendExpeditions()
{
    for (int partyNo = 2; partyNo <= copyOfPlayer().Get<Profile>().max_party; ++partyNo) {
        // Made anew for each party, so that the destination and the swords given to the one before
        // are seen as taken.
        Player player = copyOfPlayer();
        const int newest = post("/conquest")["conquest"]["field_id"].Int();
        for (int field = std::min(newest, LAST_DESTINATION); field > 0; --field) {
            // When the party itself is under way, this holds for every destination and it is left
            // alone.
            const auto isTaken = [=](const Job& job) { return job.slot == partyNo || job.targets.at(0) == field; };
            if (std::ranges::any_of(JobsOf(player, JobKind::Expedition), isTaken))
                continue;
            const std::vector<int> party = volunteers(field, field == newest);
            // Fills the places from the first on without clearing the others, which relies on
            // collect() having dissolved the party.
            for (size_t place = 0; place < party.size(); ++place)
                post("/party/setsword",
                     {{"party_no", text(partyNo)}, {"order", text(int(place) + 1)}, {"serial_id", text(party[place])}});
            if (party.empty())
                continue;
            post("/conquest/start", {{"party_no", text(partyNo)}, {"field_id", text(field)}});
            break;
        }
    }
}

// Out of the reserves. To open a far destination, those who fight go once too.
std::vector<int> Householder::volunteers(int inFieldId, bool inIsNew)
{
    Player player = copyOfPlayer();
    std::vector<int> free = Ranking(player);
    // Members of the first party stay in this list, apart from its leader and the secretary, who
    // are never sent.
    std::erase_if(free, [&](int serialId) {
        const Sword& sword = GetSword(player, serialId);
        return !IsAtHome(player, sword) || IsBurntOut(player, sword) || HealthPercent(sword) < BADLY_HURT
            || PartyOf(player, serialId) > 1
            || Contains(std::array {player.Get<Profile>().secretary, GetParty(player, 1).members.front()}, serialId);
    });
    // Those of equal level keep the order of their ranking, as the sort is stable.
    std::ranges::stable_sort(free, std::greater(), [&](int serialId) { return GetSword(player, serialId).level; });
    std::vector<int> reserves = free;
    std::erase_if(reserves, [&](int serialId) { return PartyOf(player, serialId) != 0; });

    const std::vector<int> party = ExpeditionParty(player, inFieldId, reserves);
    const auto& condition = Tables::Get<ConquestConditionMaster>({{&ConquestConditionMaster::FieldId, inFieldId}});
    // The first party's members are lent only if the reserves alone don't meet the conditions, the
    // destination is the newest, and its level is at least 150.
    return party.empty() && inIsNew && condition.Level >= FAR ? ExpeditionParty(player, inFieldId, free) : party;
}

// Whoever asks to leave for training may go, and comes home when the time is up.
void Householder::train(const JsonValue& inArrival)
{
    Player player = copyOfPlayer();
    if (const Job* const journey = FindJob(player, JobKind::Training); journey && IsOver(player, *journey))
        post("/home/back", {{"serial_id", text(journey->swords.front())}});
    if (inArrival["evolution"].Contains("leave"))
        post("/home/leave",
             {{"serial_id", text(inArrival["evolution"]["leave"]["serial_id"].Int())}, {"is_leave", "1"}});
}

// Makes what the pieces allow, and hands it to members who have none.
void Householder::makeRelics()
{
    for (const ArtifactMaster& relic : Tables::All<ArtifactMaster>()) {
        // Making one relic uses up pieces and binding agent, so the stock is read again for the
        // next. One of each kind is made per call at most.
        Player player = copyOfPlayer();
        // Only the first entry of the list is looked at; an empty list would throw.
        const auto pieces = JsonValue::Parse(relic.RequiredItems).To<std::vector<RArtifactPiece>>().at(0);
        if (CountItem(player, pieces.consumable_id) < pieces.num || CountItem(player, ItemData::ID_BINDING_AGENT) == 0)
            continue;
        if (post("/artifact/create", {{"artifact_id", text(relic.ArtifactId)}}).Contains("guide"))
            post("/tutorial/updateparallelpast"); // only now is it made
    }
    // Read after the making, so that new relics are among those to hand out.
    Player player = copyOfPlayer();
    std::vector<int> relics;
    for (const auto& [serialId, relic] : player.Get<Army>().artifacts) {
        if (!FindWearer(player, serialId))
            relics.push_back(serialId);
    }
    for (const Sword* const member : MembersOf(player, 1)) {
        if (member->artifacts[0] != 0 || relics.empty())
            continue;
        post("/equip/setartifact",
             {{"sword_serial_id", text(member->serial_id)},
              {"artifact_serial_id", text(relics.back())},
              {"slot_no", "1"}});
        relics.pop_back();
    }
}

// ---- Wounds.

// False when he can't pay for it.
bool Householder::repair(const Sword& inSword, int inSlot, bool inUsesBill)
{
    const bool isPaid = !isRefused(
        "/repair/repair",
        {{"serial_id", text(inSword.serial_id)}, {"slot_no", text(inSlot)}, {"use_assist", text(inUsesBill)}});
    // Once set it stays set here, even if a later repair is paid for.
    isShort |= !isPaid;
    return isPaid;
}

// With help bills, while there are any: frees whoever is still in repair, and heals the badly hurt at once. Whether the
// party can set out.
bool Householder::mend()
{
    Player player = copyOfPlayer();
    // Counted once and then kept by hand. With two bills and three repairs it ends at -1, and the
    // tests for more than 0 below still fail as they should.
    int bills = CountItem(player, Item::HELP_BILL);
    for (const Job& job : JobsOf(player, JobKind::Repair)) {
        if (bills-- > 0)
            post("/repair/fast", {{"slot_no", text(job.slot)}});
    }
    player = copyOfPlayer();
    if (std::ranges::any_of(MembersOf(player, 1), [&](const Sword* one) { return !IsAtHome(player, *one); }))
        return false;
    for (const Sword* const sword : HurtMembers(player)) {
        // Bills are left only if the loop above has emptied every room, so slot 1 is free; a
        // repair with a bill is done at once and leaves it free for the next. The order of the
        // tests matters: no bill is counted off for one who isn't badly hurt.
        const bool isHealed = HealthPercent(*sword) < BADLY_HURT && bills-- > 0 && repair(*sword, 1, true);
        // Between 35 and 54 percent a member goes along unhealed.
        if (!isHealed && HealthPercent(*sword) < UNFIT)
            return false;
    }
    return true;
}

// The party, the worst first, and then the reserves, who stand in for it.
void Householder::repairOvernight()
{
    Player player = copyOfPlayer();
    for (const Sword* const sword : HurtMembers(player)) {
        if (!repairInTurn(*sword))
            return;
    }
    for (const int serialId : Ranking(player)) {
        const Sword& sword = GetSword(player, serialId);
        const bool isUnfit = IsAtHome(player, sword) && HealthPercent(sword) < BADLY_HURT;
        // Reserves are treated only while the stocks stand at or above the reserve, which an empty
        // price tests. The party above has no such limit, as the reserve is kept for it.
        if (PartyOf(player, serialId) == 0 && isUnfit && !(canSpare({}) && repairInTurn(sword)))
            return;
    }
}

// One after the other while he keeps the house: only the last ones are left in their rooms.
bool Householder::repairInTurn(const Sword& inSword)
{
    int room = freeRoom();
    if (room == 0) {
        // No free room means that each one has a job, so there is a soonest to find.
        const Job next = std::ranges::min(JobsOf(copyOfPlayer(), JobKind::Repair), {}, &Job::finished_at);
        // If it ends in 20 minutes he waits and the clock moves on by 20; if in 45, he gives up.
        if (next.finished_at > now + PATIENCE)
            return false;
        // The clock goes forward before the request, so that the repair is over when it is
        // collected. The larger value keeps a job that ended earlier from turning it back.
        now = std::max(now, next.finished_at);
        post("/repair/complete", {{"slot_no", text(next.slot)}});
        room = next.slot;
    }
    return repair(inSword, room, false);
}

int Householder::freeRoom()
{
    Player player = copyOfPlayer();
    for (int slot = 1; slot <= SlotCount(player, JobKind::Repair); ++slot) {
        // A repair that is over but not yet collected still fills its room.
        if (!FindJob(player, JobKind::Repair, slot))
            return slot;
    }
    return 0;
}

}
