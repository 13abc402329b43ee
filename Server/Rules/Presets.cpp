/*
 * Stores the presets that were asked for by GetPreset, and fills the gaps whenever the full set is
 * read.
 */
#include "Server/Rules/Presets.h"

#include "Server/Rules/Army.h"

namespace LocalServer {

namespace {

struct PartyPresets {
    OrderedMap<int, RPreset> presets; // by number; only those that were ever asked for

    RECORD(PartyPresets, presets)
};

}

RPreset& GetPreset(Player& ioPlayer, int inPresetNo)
{
    // Has to precede the lookup, which adds an entry for a number it doesn't find; that entry
    // would then be saved.
    Require(inPresetNo >= 1 && inPresetNo <= PRESET_COUNT, "there is no such preset");
    return ioPlayer.Get<PartyPresets>().presets[inPresetNo];
}

OrderedMap<int, RPreset> PresetRecords(const Player& inPlayer)
{
    OrderedMap<int, RPreset> records;
    for (int number = 1; number <= PRESET_COUNT; ++number) {
        RPreset& preset = records.Set(number, inPlayer.Get<PartyPresets>().presets.GetOr(number));
        preset.preset_no = number;
        // Goes into the record alone. The saved name stays empty, so the default follows the
        // player's language.
        if (preset.preset_name.empty())
            preset.preset_name = Format(inPlayer.Text("SERVER-PARTY-PRESET"), number);
        for (int place = 1; place <= Party::SIZE; ++place)
            preset.party[place]; // an empty place is sent too
    }
    return records;
}

}
