#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Sorties/WalkApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Walks/WalkProgress.h"
#include "Server/Town/TownTiles.h"

// The walk mode: its map, and who walks along. What the day brings is Pins.cpp's share.
namespace LocalServer {

namespace {

WalkIndexApi::RSecretary secretaryOnWalk(Player& ioPlayer)
{
    const Secretary secretary = SecretaryOf(ioPlayer);
    const Sword& sword = GetSword(ioPlayer, secretary.serial_id);
    return {.serial_id = secretary.serial_id,
            .sword_id = secretary.sword_id,
            .symbol = SwordRow(sword.sword_id).Symbol,
            .level = sword.level,
            .falro_level = sword.falro_level,
            .first_walk_at = TimeText(WalkedSince(ioPlayer, secretary.serial_id)),
            .total_pin_action_count = ioPlayer.Get<WalkProgress>().pins};
}

// The game reads all of these without asking whether they are there, and so it does the day's pins and sparrow.
WalkIndexApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    const auto style = [&player](std::string_view light) {
        return TownTiles::StyleAddress(light, player.GetLanguage());
    };
    WalkIndexApi reply {
        .secretary = secretaryOnWalk(player),
        .mat = TownTiles::AccessToken(),
        .style = WalkIndexApi::RStyle {style("morning"), style("afternoon"), style("evening"), style("night")},
        .map_tile_ver = TownTiles::Version(),
    };
    if (const Maybe<RGuide> guide = OfferGuide(player, GuideNo::WALK, {"walk_1", "walk_2", "walk_3", "walk_4"}))
        reply.guide.push_back(*guide);
    return reply;
}

WalkCheckMaintenanceApi checkMaintenance(Call&) { return {}; }

// Where players are is nobody's business: it is heard and forgotten.
WalkLogApi log(Call&) { return {}; }

const Route ROUTES[] {{"/walk", index}, {"/walk/checkmaintenance", checkMaintenance}, {"/walk/log", log}};

}

}
