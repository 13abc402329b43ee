/*
 * Handles requests that use up swords for the good of a base sword. compose and unite both leave
 * the checks and the removal to useMaterials, then work from the master rows it returns, as the
 * materials themselves are gone by then. compose adds up the rows' values and applies them in one
 * go, while unite adds bond experience one material at a time and then pays the rewards of the
 * levels passed. Replies are written last, so that they show the army as it has become.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordCompositionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Swords/CompositionApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Tallies.h"

// Swords that are used up to strengthen another: composition raises its values, union its bond.
namespace LocalServer {

namespace {

constexpr size_t MOST_MATERIALS = 30;
constexpr int MATERIAL_EXP = 100;

// All of it: the game empties its store first.
ControllerComposition::RComposition compositionRecord(Player& ioPlayer)
{
    ControllerComposition::RComposition record;
    WriteArmy(ioPlayer, record);
    record.duty = SwordsOnDuty(ioPlayer);
    return record;
}

// Removes the materials of a request, and gives their rows.
std::vector<const SwordMaster*> useMaterials(Call& ioCall, int inBaseSerialId)
{
    Player& player = ioCall.player;
    Require(IsAtHome(player, GetSword(player, inBaseSerialId)), "the sword is away");
    const std::vector<int> serialIds = ioCall.form.DistinctInts("material_serial_id");
    Require(!serialIds.empty() && serialIds.size() <= MOST_MATERIALS, "too few or too many materials");

    std::vector<const SwordMaster*> rows;
    for (const int serialId : serialIds) {
        Require(serialId != inBaseSerialId, "a sword is no material for itself");
        RequireSpare(player, GetSword(player, serialId));
        // Must come before RemoveSword, after which the serial id leads nowhere. The row belongs
        // to the master table, so its pointer outlives the sword.
        rows.push_back(&SwordRow(GetSword(player, serialId).sword_id));
        RemoveSword(player, serialId);
    }
    return rows;
}

CompositionIndexApi showSwords(Call& ioCall)
{
    return {.composition = compositionRecord(ioCall.player), .guide = OfferGuide(ioCall.player, GuideNo::ENHANCE)};
}

CompositionComposeApi compose(Call& ioCall)
{
    Player& player = ioCall.player;
    const int serialId = ioCall.form.Int("base_serial_id");
    Stats gain;
    for (const SwordMaster* material : useMaterials(ioCall, serialId)) {
        const auto& row = Tables::Get<SwordCompositionMaster>({{&SwordCompositionMaster::SwordId, material->SwordId}});
        gain += {.atk = row.Atk, .def = row.Def, .mobile = row.Mobile, .back = row.Back};
    }
    Sword& sword = GetSword(player, serialId);
    // Enhance returns what the sword really took, which can be less than the gain offered. A
    // composition that changes nothing is refused here and isn't tallied.
    Require(Enhance(sword, gain) != Stats(), "the materials add nothing");
    AddTally(player, Tally::Compositions);

    // Measured after the gain: up_param tells how much each value can still rise, not how much it
    // rose.
    const Stats room = RoomToEnhance(sword);
    return {.composition = compositionRecord(player),
            .success = 1,
            .sword = SwordRecord(player, sword),
            .up_param = CompositionComposeApi::RUpParam {room.atk, room.def, room.mobile, room.back}};
}

CompositionUnionApi unite(Call& ioCall)
{
    using Reward = SwordFalroLevelRewardMaster;
    Player& player = ioCall.player;
    const int serialId = ioCall.form.Int("base_serial_id");
    const SwordMaster& base = SwordRow(GetSword(player, serialId).sword_id);
    // Kept from before the union, as the rewards below depend on which levels were passed.
    const int levelBefore = GetSword(player, serialId).falro_level;
    for (const SwordMaster* material : useMaterials(ioCall, serialId)) {
        Sword& sword = GetSword(player, serialId);
        // Compared by BaseId and not by sword_id, so another form of the same sword will do.
        Require(material->BaseId == base.BaseId, "that is another sword");
        // Checked before each material, so one more than the bond can use fails the request. Three
        // materials give 100 experience three times, not 300 at once.
        Require(sword.falro_level < base.MaxFalroLevel, "the bond can't grow any more");
        AddBondExperience(sword, MATERIAL_EXP);
    }
    AddTally(player, Tally::Unions);

    CompositionUnionApi reply;
    for (const Reward* row : Tables::Where<Reward>({{&Reward::SwordBaseId, base.BaseId}})) {
        // Going from level 1 to 3 pays the rows of levels 2 and 3, but not that of 1 again.
        if (row->Level <= levelBefore || row->Level > GetSword(player, serialId).falro_level)
            continue;
        const RItemAmount reward {row->ItemType, row->ItemId, row->ItemNum};
        GrantToSword(player, serialId, reward);
        // A level may have several rows, and their rewards gather under the same key.
        reply.reward[row->Level].push_back(reward);
    }
    reply.composition = compositionRecord(player);
    reply.sword = SwordRecord(player, GetSword(player, serialId));
    reply.item = ItemRecords(player);
    return reply;
}

const Route ROUTES[] {
    {"/composition/", showSwords},
    {"/composition/index", showSwords},
    {"/composition/compose", compose},
    {"/composition/union", unite},
};

}

}
