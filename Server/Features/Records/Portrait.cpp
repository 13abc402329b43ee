/*
 * Answers the portrait mode's opening request with the secretary's outfit, a guide, the images of
 * each sword in the album and the stamps earned so far. Castle stamps are judged anew at each
 * request by hasEarned and are not stored here; those of walks come from WalkStamps.
 */
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Records/Castle/PortraitIndexApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Tallies.h"
#include "Server/Rules/Walks/WalkProgress.h"

// The portrait mode: who can stand before the camera, in which clothes, and the stamps that a castle has earned.
namespace LocalServer {

namespace {

// The numbers go to the game as the keys of the stamps.
enum Stamp { FULL_HALL = 101, HUNDRED_VICTORIES = 102 };

bool hasEarned(const Player& inPlayer, Stamp inStamp)
{
    constexpr int WARRIORS_IN_A_FULL_HALL = 30;
    // Whatever isn't FULL_HALL is judged by victories, so a further stamp needs a condition here
    // and a place in the loop of index.
    return inStamp == FULL_HALL ? CountWarriorsMet(inPlayer) >= WARRIORS_IN_A_FULL_HALL
                                : TallyOf(inPlayer, Tally::Victories) >= 100;
}

// The chosen outfit, unless the secretary lacks it.
std::string poseOf(Player& ioPlayer)
{
    // Kept in a variable because chosen points into it until the path has been copied.
    const OrderedMap<int, RCostume> costumes = CostumeRecords(ioPlayer);
    const RCostume* const chosen = costumes.Find(ioPlayer.Get<Profile>().clothes_type);
    return chosen && chosen->change_flg ? chosen->asset_path_name : SwordData::PREFAB_COMMON_NORMAL;
}

PortraitIndexApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    PortraitIndexApi reply;
    reply.costume_asset_path_name = poseOf(player);
    reply.guide = OfferGuide(player, GuideNo::PORTRAIT, {"portrait_1", "portrait_2"});
    for (const auto& [swordId, images] : player.Get<Collection>().album)
        reply.sword.Set(swordId, {swordId, ImagesOf(player, swordId)});
    for (const Stamp stamp : {FULL_HALL, HUNDRED_VICTORIES}) {
        if (hasEarned(player, stamp))
            reply.stamp.Set(stamp, {stamp});
    }
    // Without a single pin, walk in the reply is left untouched.
    if (PortraitIndexApi::RWalk walk {WalkStamps(player)}; !walk.pin.empty())
        reply.walk = std::move(walk);
    return reply;
}

// Any request lets the session live on.
void checkSession(Call&) { }

const Route ROUTES[] {
    {"/portrait/index", index},
    {"/portrait/check_session", checkSession},
};

}

}
