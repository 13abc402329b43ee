/*
 * Lists the player's swords with his party presets, takes a sword out of a party and changes a
 * sword's protection. The requests name swords by serial id, which GetSword looks up among the
 * player's own.
 */
#include "Scripts/Api/Repository/Records/PartyApi.h"
#include "Scripts/Api/Repository/Records/SwordApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Parties.h"

// Forming parties.
namespace LocalServer {

namespace {

constexpr int PRESET_COUNT = 5;

// Parties that the player has noted down, to form them again.
struct PartyPresets {
    OrderedMap<int, RPreset> presets; // by number; only those that were ever set

    RECORD(PartyPresets, presets)
};

// The records are copies: the default name and the empty places are filled in for the reply and
// aren't stored. A preset without a name therefore follows the player's language.
OrderedMap<int, RPreset> presetRecords(Player& ioPlayer)
{
    OrderedMap<int, RPreset> records;
    for (int number = 1; number <= PRESET_COUNT; ++number) {
        // A number that was never set gives null, and a blank preset with that number takes its
        // place.
        const RPreset* const kept = ioPlayer.Get<PartyPresets>().presets.Find(number);
        RPreset& preset = records.Set(number, kept ? *kept : RPreset {.preset_no = number});
        if (preset.preset_name.empty())
            preset.preset_name = Format(ioPlayer.Translate("記録{}", "Preset {}", "記錄{}"), number);
        for (int place = 1; place <= Party::SIZE; ++place)
            preset.party[place]; // an empty place is sent too
    }
    return records;
}

PartyListApi list(Call& ioCall)
{
    PartyListApi reply;
    WriteSwordStore(ioCall.player, reply);
    reply.preset = presetRecords(ioCall.player);
    return reply;
}

PartyRemoveSwordApi removeSword(Call& ioCall)
{
    Player& player = ioCall.player;
    const int partyNo = ioCall.form.Int("party_no");
    const int place = ioCall.form.Int("order");
    const int serialId = GetSword(player, ioCall.form.Int("serial_id")).serial_id;
    const Party& party = GetWaitingParty(player, partyNo);
    // The range is tested before the index is formed: place 1 reads members[0], and place 0 would
    // wrap to a huge size_t. The serial id must match too, so a request made from an outdated view
    // of the party is refused.
    Require(place >= 1 && place <= Party::SIZE && party.members[size_t(place - 1)] == serialId,
            "that sword doesn't stand there");
    LeaveParty(player, serialId);
    // Looks at the first party as it stands after the removal. The other parties may be left
    // empty.
    Require(!MembersOf(player, 1).empty(), "the first party needs a leader");
    return {.party = PartyRecords(player)};
}

// Open, locked, favourite, and open again.
SwordProtectApi protect(Call& ioCall)
{
    Sword& sword = GetSword(ioCall.player, ioCall.form.Int("serial_id"));
    // The divisor is one more than the last state, so a favourite, the highest value, goes back to
    // 0.
    sword.protect = (sword.protect + 1) % (SwordData::PROTECTION_ACTIVE_FAVORITE + 1);
    return {.serial_id = sword.serial_id, .protect = sword.protect};
}

const Route ROUTES[] {
    {"/party/list", list},
    {"/party/removesword", removeSword},
    {"/sword/protect", protect},
};

}

}
