#include "Scripts/Api/Repository/Records/PartyApi.h"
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

OrderedMap<int, RPreset> presetRecords(Player& ioPlayer)
{
    OrderedMap<int, RPreset> records;
    for (int number = 1; number <= PRESET_COUNT; ++number) {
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

const Route ROUTES[] {
    {"/party/list", list},
};

}

}
