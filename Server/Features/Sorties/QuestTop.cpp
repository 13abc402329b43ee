/*
 * Answers the quest top for the maps of the eras, starts sorties there, and lists the swords a map
 * can yield. The top goes through the whole field table and reports each map's condition, adding
 * entries for those that are open, hold a powerful enemy or bear a crop. It also picks at most one
 * guide. Setting out only passes the form's choice to OpenSortie, which does the rest under
 * SortieKind::Normal.
 */
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Presets.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Recipes.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Sorties.h"

// Choosing a map of the eras, and setting out for it. The parallel past adds its share from its own file.
namespace LocalServer {

namespace {

// A guide about one map waits while the player stands before that map, so that it can't hold up the others for good.
struct MapGuide {
    // MAP_GUIDES fills these fields by position and guideOf unpacks them by position, so their
    // order must match in all three places.
    int guideNo, episodeId, fieldId;
    std::vector<std::string> texts; // of EventFoxTextMaster
    GuideCategory category {};
    GuideType type = GuideType::PellamiroNeedRecord;
};

// The order is the priority, as guideOf takes the first entry that applies. Map 8-3 has two: the
// second gets its turn once the first has been seen.
const MapGuide MAP_GUIDES[] {
    {GuideNo::BEFORE_MAP_1_2, 1, 2, {"guide_32_2"}},
    {GuideNo::BEFORE_MAP_3_1, 3, 1, {"guide_33_1", "guide_33_2"}},
    {GuideNo::BEFORE_MAP_6_1, 6, 1, {"guide_34_1", "guide_34_2"}},
    {GuideNo::BEFORE_MAP_8_3, 8, 3, {"guide_6_1", "guide_6_2"}, GuideCategory::QuestTopAonohara},
    {GuideNo::BLACK_FOX_BEFORE_MAP_8_3, 8, 3, {"guide_9_1", "guide_9_2"}, {}, GuideType::varkosiNeedRecord},
};

// Whether somebody who stays at home could take an empty place of the first party.
bool hasRoomForMore(Player& ioPlayer)
{
    // A candidate is in no party, is at home, and has no other form of himself in the first party
    // already.
    const auto couldJoin = [&](const auto& entry) {
        const Sword& sword = entry.second;
        return PartyOf(ioPlayer, sword.serial_id) == 0 && IsAtHome(ioPlayer, sword) && !HasFormOf(ioPlayer, 1, sword);
    };
    // A member of 0 is an empty place.
    return Contains(GetParty(ioPlayer, 1).members, 0) && std::ranges::any_of(ioPlayer.Get<Army>().swords, couldJoin);
}

Maybe<RGuide> guideOf(Player& ioPlayer)
{
    // Comes before the guides about maps, and holds them back until it has been seen.
    if (IsMapOpen(ioPlayer, 2, 1) && !HasSeenGuide(ioPlayer, GuideNo::FATIGUE))
        return RGuide {.guide_no = GuideNo::FATIGUE, .type = GuideType::PellamiroNeedRecord};
    for (const auto& [guideNo, episodeId, fieldId, texts, category, type] : MAP_GUIDES) {
        // The guide fits only while its map is open and not yet cleared. Once the map is cleared,
        // an unseen guide is passed over for good.
        const bool isAhead = IsMapOpen(ioPlayer, episodeId, fieldId) && !IsMapCleared(ioPlayer, episodeId, fieldId);
        if (!isAhead || HasSeenGuide(ioPlayer, guideNo))
            continue;
        // The texts are copied, so the extra line put in front below goes into this reply only.
        RGuide guide {.guide_no = guideNo, .type = type, .category = category, .file_name = texts};
        // Only a newcomer: later on, whoever sends few has his reasons.
        if (guideNo == GuideNo::BEFORE_MAP_1_2 && hasRoomForMore(ioPlayer))
            guide.file_name.insert(guide.file_name.begin(), "guide_32_1");
        return guide;
    }
    return {};
}

SallyApi top(Call& ioCall)
{
    Player& player = ioCall.player;
    SallyApi reply;
    WriteSwordStore(player, reply);
    reply.preset = PresetRecords(player);
    reply.currency.emplace().money = player.Get<Inventory>().money;
    reply.is_auto_fatigue_recover = true;
    // The parallel past's addition to this reply puts its own guide in this place if it has one.
    reply.guide = guideOf(player);

    for (const FieldMaster& map : Tables::All<FieldMaster>()) {
        // Every map gets a condition, even a closed one; the episode list below holds the open
        // ones only.
        reply.field_condition.push_back(
            ConditionRecord(false, map.EpisodeId, map.FieldId, NextLayerOf(player, map.EpisodeId, map.FieldId)));
        if (IsMapOpen(player, map.EpisodeId, map.FieldId))
            reply.episode.push_back({map.EpisodeId, map.FieldId, IsMapCleared(player, map.EpisodeId, map.FieldId)});
        if (HasPowerfulEnemy(player, map.EpisodeId, map.FieldId))
            reply.powerful.push_back({map.EpisodeId, map.FieldId});
        // A crop of 0 means that the map bears none, and no reward is listed.
        if (const int crop = CropOf(player, map.EpisodeId, map.FieldId))
            reply.season_reward_list.push_back({{map.EpisodeId, map.FieldId, ItemType::CONSUMABLES, crop}});
    }
    return reply;
}

SallySallyApi setOut(Call& ioCall)
{
    // No rate of experience is given and nothing is paid here, in contrast to setting out for the
    // parallel past.
    OpenSortie(ioCall.player,
               {.kind = SortieKind::Normal,
                .episode_id = ioCall.form.Int("episode_id"),
                .field_id = ioCall.form.Int("field_id"),
                .party_no = ioCall.form.Int("party_no")});
    return {};
}

SallyDropSwordApi dropSword(Call& ioCall)
{
    Player& player = ioCall.player;
    const int episodeId = ioCall.form.Int("episode_id"), fieldId = ioCall.form.Int("field_id");
    // The numbers come straight from the form, so they are checked before they are used to look up
    // the map's row.
    Require(IsMapOpen(player, episodeId, fieldId), "that map isn't open");
    const int difficulty = DifficultyOf(MapRow(episodeId, fieldId));

    SallyDropSwordApi reply;
    // The name is entered only when a sword is found, so a rank that yields nothing has no entry
    // at all in the reply.
    const auto list = [&](const std::string& name, EnemyRank rank) {
        for (const int id : DroppableSwords(player.Now(), difficulty, rank))
            reply.drop_sword[name].push_back({id, HasSword(player, id), CanBeForged(id)});
    };
    list("normal", EnemyRank::Usual);
    list("boss", EnemyRank::Boss);
    // The powerful enemy's swords are shown only while he is on that map.
    if (HasPowerfulEnemy(player, episodeId, fieldId))
        list("powerful", EnemyRank::Powerful);
    return reply;
}

SallyMemoryApi memory(Call& ioCall) { return {ioCall.player.Get<Eras>().opened_scenes}; }

const Route ROUTES[] {
    {"/sally", top},
    {"/sally/sally", setOut},
    {"/sally/dropsword", dropSword},
    {"/sally/memory", memory},
};

}

}
