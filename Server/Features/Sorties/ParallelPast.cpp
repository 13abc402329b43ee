#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyParallelPastApi.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Stories.h"

// The way into the parallel past: its lanterns, the guides and stories that introduce it, and its share of the quest
// top.
namespace LocalServer {

namespace {

using Field = ParallelPastFieldMaster;

constexpr SortieCost LANTERN {.most = 3, .price = 500, .refills = {1, 2, 3}};
constexpr int USUAL_EXP_RATE = 100, GIVEN_EXP_RATE = 150;

constexpr int GLIMPSE_SCENE = 30002;
constexpr int ENDING_MISSION = 15;

// The lanterns are filled up each day. Those are used first, and give more experience than bought ones.
struct GivenLanterns {
    int day = 0;
    int left = 0;

    RECORD(GivenLanterns, day, left)
};

GivenLanterns& givenLanterns(Player& ioPlayer)
{
    GivenLanterns& given = ioPlayer.Get<GivenLanterns>();
    int& lanterns = ioPlayer.Get<Inventory>().lanterns;
    if (ioPlayer.Get<Progress>().is_parallel_past_open && LANTERN.FillUp(ioPlayer, given.day, lanterns))
        given.left = LANTERN.most;
    given.left = std::min(given.left, lanterns);
    return given;
}

// ---- Guides and stories. After the second era the player is shown in once; it opens for good after the sixth.

int introductionOf(const Player& inPlayer)
{
    return inPlayer.Get<Progress>().is_parallel_past_open ? PARALLEL_PAST_OPENING_SCENE : GLIMPSE_SCENE;
}

std::vector<ControllerSally::RScene> dueScenes(const Player& inPlayer)
{
    if (!HasSeenScene(inPlayer, introductionOf(inPlayer)))
        return {{introductionOf(inPlayer)}};

    std::vector<ControllerSally::RScene> scenes;
    if (IsParallelPastEndingDue(inPlayer)) {
        for (const int sceneId : PARALLEL_PAST_ENDING_SCENES)
            scenes.push_back({sceneId});
    }
    return scenes;
}

Maybe<RGuide> guideOf(Player& ioPlayer, bool inIsStoryDue)
{
    if (!ioPlayer.Get<Progress>().is_parallel_past_open && IsMapCleared(ioPlayer, 2, 4))
        return OfferGuide(ioPlayer, GuideNo::PARALLEL_PAST_GLIMPSE, {"guide_43_1", "guide_43_2"});
    // The game would play it and the story at the same time.
    if (!inIsStoryDue && !ioPlayer.Get<Eras>().cleared_parallel_maps.empty())
        return OfferGuide(ioPlayer, GuideNo::ARTIFACT_PIECES, {"guide_44_1", "guide_44_2"});
    return {};
}

TutorialUpdateParallelPastApi finishIntroduction(Call& ioCall)
{
    RecordScene(ioCall.player, introductionOf(ioCall.player));
    return {};
}

// The game doesn't tell when it has played these.
void recordEnding(Call& ioCall, SceneReproduceApi&)
{
    if (const int sceneId = ioCall.form.Int("scene_id"); Contains(PARALLEL_PAST_ENDING_SCENES, sceneId))
        RecordScene(ioCall.player, sceneId);
}

// ---- The quest top.

void addToQuestTop(Call& ioCall, SallyApi& ioReply)
{
    Player& player = ioCall.player;
    if (HasSeenScene(player, PARALLEL_PAST_OPENING_SCENE)) // from then on nobody is told of the glimpse any more
        RecordScene(player, GLIMPSE_SCENE);
    SallyApi::RParallelPast& past = ioReply.parallel_past.emplace();
    past.can_free_sally = givenLanterns(player).left > 0;
    past.exp_rate = past.can_free_sally ? GIVEN_EXP_RATE : USUAL_EXP_RATE;
    past.cost = LANTERN.Record(player.Get<Inventory>().lanterns);
    past.scene = dueScenes(player);
    for (const ControllerSally::RScene& scene : past.scene)
        OfferScene(player, scene.scene_id);
    past.mission_id = ENDING_MISSION;

    for (const Field& map : Tables::All<Field>()) {
        past.field_condition.push_back(ConditionRecord(true, map.EpisodeId, map.FieldId));
        if (IsParallelMapOpen(player, map.EpisodeId, map.FieldId))
            past.episode.push_back(
                {map.EpisodeId, map.FieldId, IsParallelMapCleared(player, map.EpisodeId, map.FieldId)});
        for (const RItemAmount& piece : FindsOf(map.Item, 0))
            past.piece_item.Set(piece.item_id, {piece.item_id, CountItem(player, piece.item_id)});
    }

    const ConsumableMaster& item = ItemRow(ItemData::ID_LANTERN); // the game takes its counts from the supplies
    ioReply.item.Set(item.ConsumableId,
                     {item.ConsumableId, item.Type, CountItem(player, item.ConsumableId), item.OrderNum});
    if (Maybe<RGuide> guide = guideOf(player, !past.scene.empty()))
        ioReply.guide = std::move(guide);
}

// With the item, or else with a lantern. The result is the sortie's rate of experience.
int payForSortie(Player& ioPlayer, int inItemId)
{
    GivenLanterns& given = givenLanterns(ioPlayer);
    if (inItemId != 0) {
        Require(inItemId == ItemData::ID_LANTERN, "that item is no lantern");
        PayItem(ioPlayer, inItemId);
        return ItemRow(inItemId).Value;
    }
    Pay(ioPlayer, {ItemType::LANTERN, 1, 1});
    if (given.left == 0)
        return USUAL_EXP_RATE;
    --given.left;
    return GIVEN_EXP_RATE;
}

SallyParallelPastSallyApi setOut(Call& ioCall)
{
    Player& player = ioCall.player;
    Require(player.Get<Progress>().is_parallel_past_open, "the parallel past isn't open");
    OpenSortie(player,
               {.kind = SortieKind::ParallelPast,
                .episode_id = ioCall.form.Int("episode_id"),
                .field_id = ioCall.form.Int("field_id"),
                .party_no = ioCall.form.Int("party_no"),
                .exp_rate = payForSortie(player, ioCall.form.Int("item_id"))});
    return {};
}

SallyRecoverCostApi refill(Call& ioCall)
{
    Player& player = ioCall.player;
    Require(player.Get<Progress>().is_parallel_past_open, "the parallel past isn't open");
    const bool isFree = givenLanterns(player).left > 0;
    SallyRecoverCostApi reply = LANTERN.Buy(player, ioCall.form.Int("num"), player.Get<Inventory>().lanterns);
    reply.can_free_sally = isFree;
    return reply;
}

const ReplyAddition QUEST_TOP {addToQuestTop};
const ReplyAddition ENDING {recordEnding};

const Route ROUTES[] {
    {"/sally/parallelpastsally", setOut},
    {"/sally/parallelpastrecovercost", refill},
    {"/tutorial/updateparallelpast", finishIntroduction},
};

}

}
