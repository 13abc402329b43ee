#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/LayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Stories.h"
#include "Server/Rules/Tallies.h"

// A sortie across a map of the eras, from its start to the way home.
namespace LocalServer {

namespace {

using Fox = TextInfoData::FoxSituation;

constexpr int POWERFUL_PERCENT = 25;
constexpr int LESSON_FORMATION = 4; // the first on the list beats it: in the tutorial, the fox has the player take that
constexpr int SCENE_ON_MAP = 1, SCENE_AT_HOME = 2;
constexpr int LAST_FIELD = 4;
constexpr int NIGHT_ERA = 6; // its maps have guides, and its end opens the parallel past
constexpr int ERAS_OF_FLEEING_LEADERS[] {6, 8};
// The castle's own stories, by the era whose end brings them. The last has the credits.
const std::map<int, int> CASTLE_SCENES {{1, 20002}, {3, 20003}, {8, 20004}};

// What the fox has said of the strong enemy.
struct PowerfulWarnings {
    enum Status { FIRST_EVER = 1, ON_ANOTHER_MAP, DRIVEN_OFF };

    std::vector<int> maps; // where it was met
    int victories = 0;
    bool has_praised = false;

    RECORD(PowerfulWarnings, maps, victories, has_praised)
};

// What the fox has said of the layers of all maps.
struct LayerWords {
    std::vector<std::string> told;

    RECORD(LayerWords, told)
};

// Once for each layer, and no more once the map is cleared. The place is a sortie or an encounter.
bool isNews(Player& ioPlayer, const auto& inPlace, const std::string& inText)
{
    return !IsMapCleared(ioPlayer, inPlace.episode_id, inPlace.field_id)
        && AddOnce(ioPlayer.Get<LayerWords>().told,
                   Format("{} {} {} {}", inText, inPlace.episode_id, inPlace.field_id, inPlace.layer_id));
}

void prepare(Player& ioPlayer, Sortie& ioSortie)
{
    // The first victory is praised in its own sortie, or not at all.
    if (PowerfulWarnings& warnings = ioPlayer.Get<PowerfulWarnings>(); !warnings.has_praised)
        warnings.victories = 0;
    const int episodeId = ioSortie.episode_id, fieldId = ioSortie.field_id;
    Require(IsMapOpen(ioPlayer, episodeId, fieldId), "that map isn't open");
    const FieldMaster& field = MapRow(episodeId, fieldId);
    ioSortie.layer_id = NextLayerOf(ioPlayer, episodeId, fieldId);
    const BoardPlan& board = BoardOfMap(false, episodeId, fieldId, ioSortie.layer_id);
    ioSortie.board = board.name;
    ioSortie.difficulty = DifficultyOf(field);
    ioSortie.image_id = BackgroundOfEra(episodeId, board);
    const bool isLesson = !HasReached(ioPlayer, TutorialStep::Battle);
    const bool beginsAnew = isLesson && TallyOf(ioPlayer, Tally::Sorties) > 0; // after a restart
    ioSortie.fatigue = beginsAnew ? 0 : field.Fatigue;
    ioSortie.enemy_formation_id = isLesson ? LESSON_FORMATION : 0;
    ioSortie.powerful_percent = HasPowerfulEnemy(ioPlayer, episodeId, fieldId) ? POWERFUL_PERCENT : 0;
    ioSortie.finds = FindsOf(field.Item, ioSortie.difficulty);
}

// False on a map's last layer, after which it begins anew.
bool goDeeper(Player& ioPlayer, const Encounter& inBoss)
{
    const bool hasNext = Tables::Find<LayerMaster>({{&LayerMaster::EpisodeId, inBoss.episode_id},
                                                    {&LayerMaster::FieldId, inBoss.field_id},
                                                    {&LayerMaster::LayerId, inBoss.layer_id + 1}});
    ioPlayer.Get<Eras>().layers[MapKey(inBoss.episode_id, inBoss.field_id)] = hasNext ? inBoss.layer_id + 1 : 1;
    return hasNext;
}

void clearMap(Player& ioPlayer, int inEpisodeId, int inFieldId, BattleBattleApi::RFinish& outFinish)
{
    const int victories = ++ioPlayer.Get<Eras>().leaders_slain[MapKey(inEpisodeId, inFieldId)];
    outFinish.is_powerful = victories == VICTORIES_BEFORE_POWERFUL;
    if (!ClearMap(ioPlayer, inEpisodeId, inFieldId))
        return;
    outFinish.play_movie = inFieldId == LAST_FIELD;
    if (inFieldId == LAST_FIELD && CASTLE_SCENES.contains(inEpisodeId))
        TellAtHome(ioPlayer, CASTLE_SCENES.at(inEpisodeId));
    if (inEpisodeId == NIGHT_ERA && inFieldId == LAST_FIELD)
        ioPlayer.Get<Progress>().is_parallel_past_open = true;
    if (const FieldMaster& field = MapRow(inEpisodeId, inFieldId); &field != &Tables::All<FieldMaster>().back()) {
        outFinish.episode_id = std::next(&field)->EpisodeId;
        outFinish.field_id = std::next(&field)->FieldId;
    }
}

void dropItem(Player& ioPlayer, int inItemId, EncounterEnd& outEnd)
{
    GrantItem(ioPlayer, inItemId);
    outEnd.drops.push_back({ItemType::CONSUMABLES, inItemId, 1});
}

void win(Player& ioPlayer, const Encounter& inEnemy, EncounterEnd& outEnd)
{
    if (inEnemy.is_powerful)
        ++ioPlayer.Get<PowerfulWarnings>().victories;
    if (!inEnemy.is_boss)
        return;
    if (const int crop = CropOf(ioPlayer, inEnemy.episode_id, inEnemy.field_id))
        dropItem(ioPlayer, crop, outEnd);
    if (!goDeeper(ioPlayer, inEnemy)) {
        clearMap(ioPlayer, inEnemy.episode_id, inEnemy.field_id, outEnd.finish);
        if (outEnd.finish.play_movie) // the title that ends an age comes only with a find
            dropItem(ioPlayer, ItemData::ID_OVAL_L, outEnd);
        return;
    }

    outEnd.finish.play_movie = Contains(ERAS_OF_FLEEING_LEADERS, inEnemy.episode_id);
    if (outEnd.finish.play_movie && isNews(ioPlayer, inEnemy, "swr_boss_fled"))
        outEnd.info.push_back(FoxSays(Fox::BattleResultTelopAfter, "swr_boss_fled"));
}

// A scene opens once, when all its swords cross its map together.
void openScenes(Player& ioPlayer, const Sortie& inSortie, int inPlace, auto& outReply)
{
    std::vector<int> members;
    for (const Sword* member : MembersOf(ioPlayer, inSortie.party_no))
        members.push_back(SwordRow(member->sword_id).BaseId);
    const auto isThere = [&members](int swordId) { return Contains(members, SwordRow(swordId).BaseId); };

    for (const SceneMaster* scene : Tables::Where<SceneMaster>({{&SceneMaster::EpisodeId, inSortie.episode_id},
                                                                {&SceneMaster::FieldId, inSortie.field_id},
                                                                {&SceneMaster::Place, inPlace}})) {
        if (!std::ranges::all_of(scene->SwordIds, isThere)
            || !AddOnce(ioPlayer.Get<Eras>().opened_scenes, scene->SceneId))
            continue;
        RecordScene(ioPlayer, scene->SceneId); // the game doesn't tell when it has played these
        outReply.scene.push_back({scene->SceneId, {scene->SwordIds.begin(), scene->SwordIds.end()}});
        outReply.scene_album.push_back(scene->SceneId);
    }
}

Maybe<RGuide> guideOf(Player& ioPlayer, const Sortie& inSortie)
{
    if (inSortie.episode_id == NIGHT_ERA && inSortie.field_id == 1)
        return OfferGuide(ioPlayer, GuideNo::ON_MAP_6_1);
    if (inSortie.episode_id == NIGHT_ERA && inSortie.field_id == 3)
        return OfferGuide(ioPlayer, GuideNo::ON_MAP_6_3, {"6_3_1"});
    return {};
}

SallyStartupApi startUp(Call& ioCall)
{
    Player& player = ioCall.player;
    const Sortie& sortie = GetSortie(player, SortieKind::Normal);
    SallyStartupApi reply {.history = sortie.history, .layer_num = sortie.layer_id, .guide = guideOf(player, sortie)};
    std::string text = Format("swr_ep_{}_{}", sortie.episode_id, sortie.field_id);
    // A result without a movie has no moment for the fox, so he tells of the layer that was taken now.
    if (sortie.layer_id > 1)
        text = Contains(ERAS_OF_FLEEING_LEADERS, sortie.episode_id) ? "" : "swr_layer_taken";
    if (!text.empty() && isNews(player, sortie, text))
        reply.info.push_back(FoxSays(Fox::Sally, text));
    FoxMindsFullHall(player, reply.info);
    openScenes(player, sortie, SCENE_ON_MAP, reply);
    return reply;
}

Maybe<SallyForwardApi::RPowerful> warnOfPowerful(Player& ioPlayer, const Maybe<Encounter>& inEnemy, bool inCanPraise)
{
    PowerfulWarnings& warnings = ioPlayer.Get<PowerfulWarnings>();
    if (inEnemy && inEnemy->is_powerful) {
        const int status = warnings.maps.empty() ? PowerfulWarnings::FIRST_EVER : PowerfulWarnings::ON_ANOTHER_MAP;
        const bool isFirst = AddOnce(warnings.maps, MapKey(inEnemy->episode_id, inEnemy->field_id));
        return SallyForwardApi::RPowerful {.status = status, .is_appear = true, .is_first = isFirst};
    }
    if (!inCanPraise || warnings.victories == 0 || std::exchange(warnings.has_praised, true))
        return {};
    return SallyForwardApi::RPowerful {.status = PowerfulWarnings::DRIVEN_OFF, .is_first = true};
}

SallyForwardApi forward(Call& ioCall)
{
    Player& player = ioCall.player;
    const Sortie& sortie = player.Get<Sortie>();
    const bool hasLostAnyone = sortie.has_lost_anyone; // the last step ends the sortie
    SallyForwardApi reply;
    StepForward(player, SortieKind::Normal, reply);
    reply.powerful = warnOfPowerful(player, sortie.encounter, !hasLostAnyone);
    if (sortie.encounter && sortie.encounter->is_boss)
        openScenes(player, sortie, SCENE_AT_HOME, reply);
    if (reply.is_finish && !sortie.encounter)
        reply.info.push_back(FoxSays(Fox::BattleResultTelopAfter, hasLostAnyone ? "swr_broken" : "swr_dead_end"));
    return reply;
}

// The tutorial's sortie is opened by its only step, which leads to the first map's first enemy.
SallyForwardApi tutorialForward(Call& ioCall)
{
    Require(!HasReached(ioCall.player, TutorialStep::Battle), "the first battle has been fought");
    OpenSortie(ioCall.player, {.kind = SortieKind::Normal, .episode_id = 1, .field_id = 1, .party_no = 1});
    ioCall.Set("tutorial", ioCall.player.Get<Profile>().tutorial);
    return forward(ioCall);
}

// Also when the sortie has ended already.
SallyHomereturnApi homeReturn(Call& ioCall)
{
    if (ioCall.player.Get<Sortie>().kind == SortieKind::Normal)
        EndSortie(ioCall.player);
    return {};
}

void endForgottenSortie(Call& ioCall, LoginStartApi&)
{
    if (!ioCall.player.Get<Sortie>().outlasts_login)
        EndSortie(ioCall.player);
}

const SortieRules RULES {SortieKind::Normal, prepare, win};
const ReplyAddition AT_LOGIN {endForgottenSortie, ReplyAddition::Rank::First};

const Route ROUTES[] {
    {"/sally/startup", startUp},
    {"/sally/forward", forward},
    {"/sally/homereturn", homeReturn},
    {"/tutorial/forward", tutorialForward},
};

}

}
