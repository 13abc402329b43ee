/*
 * Carries a sortie in the parallel past from its preparation to its end. RULES lends prepare and
 * win to the shared sortie code: prepare fills in the Sortie record before the party leaves, and
 * win turns a beaten leader into drops and a cleared map in Eras. The routes work on the one
 * Sortie record that the player holds: startup and resume read it, forward moves it on, and the
 * return and discard routes end it. The home reply tells whether such a sortie is still open, so
 * that the game can offer to resume it.
 */
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/SallyParallelPastApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Sorties.h"

// A sortie in the parallel past. Its lantern is paid for, so it waits for a player who was interrupted.
namespace LocalServer {

namespace {

using Field = ParallelPastFieldMaster;

constexpr int BACKGROUND = 9;
constexpr int LEAST_DIFFICULTY = 22; // about that of the era which opens it

// Remembers for which eras the opening movie has been asked for, so that startUp asks for it once
// per era and not once per map.
struct ParallelPastOpenings {
    std::vector<int> seen; // eras

    RECORD(ParallelPastOpenings, seen)
};

const Field& fieldOf(int inEpisodeId, int inFieldId)
{
    return Tables::Get<Field>({{&Field::EpisodeId, inEpisodeId}, {&Field::FieldId, inFieldId}});
}

void prepare(Player& ioPlayer, Sortie& ioSortie)
{
    Require(IsParallelMapOpen(ioPlayer, ioSortie.episode_id, ioSortie.field_id), "that map isn't open");
    const Field& field = fieldOf(ioSortie.episode_id, ioSortie.field_id);
    ioSortie.board = BoardOfMap(true, ioSortie.episode_id, ioSortie.field_id).name;
    // The row's place in the table sets the difficulty: the first map has 22, the second 24, the
    // sixth 22 + 2 * 5 = 32. The subtraction needs fieldOf to return a reference into the table's
    // own storage; with a copied row it would be meaningless. Reordering the table changes the
    // difficulties.
    ioSortie.difficulty = LEAST_DIFFICULTY + 2 * int(&field - Tables::All<Field>().data());
    ioSortie.image_id = BACKGROUND;
    ioSortie.fatigue = field.Fatigue;
    ioSortie.finds = FindsOf(field.Item, ioSortie.difficulty);
    ioSortie.outlasts_login = true;
}

// A leader leaves some of the map's pieces behind, and what binds them.
void win(Player& ioPlayer, const Encounter& inEnemy, EncounterEnd& outEnd)
{
    if (!inEnemy.is_boss)
        return;
    const Field& field = fieldOf(inEnemy.episode_id, inEnemy.field_id);
    std::vector<RItemAmount> pieces = FindsOf(field.Item, inEnemy.difficulty);
    // The binding agent is handed out separately below. Left in the list, it could be drawn in
    // place of a piece.
    std::erase_if(pieces, [](const RItemAmount& find) { return find.item_id == ItemData::ID_BINDING_AGENT; });
    RItemAmount piece = ioPlayer.Luck().Pick(pieces);
    piece.item_num = ioPlayer.Luck().Between(6, 9);
    outEnd.drops = {piece, {ItemType::CONSUMABLES, ItemData::ID_BINDING_AGENT, 1}};
    GrantAll(ioPlayer, outEnd.drops);

    const bool isFirst = AddOnce(ioPlayer.Get<Eras>().cleared_parallel_maps, MapKey(field.EpisodeId, field.FieldId));
    // Only the first win on a map names the next one, which is the following row of the table. The
    // last row has no successor, and std::next would point past the end there.
    if (isFirst && &field != &Tables::All<Field>().back()) {
        outEnd.finish.episode_id = std::next(&field)->EpisodeId;
        outEnd.finish.field_id = std::next(&field)->FieldId;
    }
}

SallyParallelPastStartupApi startUp(Call& ioCall)
{
    const Sortie& sortie = GetSortie(ioCall.player, SortieKind::ParallelPast);
    SallyParallelPastStartupApi reply {.history = sortie.history, .layer_num = sortie.layer_id};
    // AddOnce records the era and tells whether it was new, so a later startup in the same era
    // gets neither the movie nor the fox's line about it.
    reply.play_movie = AddOnce(ioCall.player.Get<ParallelPastOpenings>().seen, sortie.episode_id);
    if (reply.play_movie)
        reply.info.push_back(FoxSays(TextInfoData::FoxSituation::Sally, "swr_parallel_past"));
    FoxMindsFullHall(ioCall.player, reply.info);
    return reply;
}

SallyParallelPastForwardApi forward(Call& ioCall)
{
    SallyParallelPastForwardApi reply;
    StepForward(ioCall.player, SortieKind::ParallelPast, reply);
    return reply;
}

SallyParallelPastResumeApi resume(Call& ioCall)
{
    const Sortie& sortie = GetSortie(ioCall.player, SortieKind::ParallelPast);
    // All of this comes from the stored sortie, so resuming changes nothing: an encounter that was
    // still pending is reported as pending again.
    SallyParallelPastResumeApi reply {.episode_id = sortie.episode_id,
                                      .field_id = sortie.field_id,
                                      .layer_num = sortie.layer_id,
                                      .square_id = sortie.square_id,
                                      .history = sortie.history,
                                      .is_encount = sortie.encounter.has_value(),
                                      .scout = sortie.scout,
                                      .current_party = sortie.party_no};
    WriteArmy(ioCall.player, reply);
    return reply;
}

bool isOpen(const Player& inPlayer) { return inPlayer.Get<Sortie>().kind == SortieKind::ParallelPast; }

// Also when the sortie has ended already.
template<class Reply>
Reply giveUp(Call& ioCall)
{
    // A sortie of another kind counts as not open and is left alone.
    if (isOpen(ioCall.player))
        EndSortie(ioCall.player);
    return {};
}

void offerToResume(Call& ioCall, HomeStartUpApi& ioReply) { ioReply.is_parallel_past_resume = isOpen(ioCall.player); }

const SortieRules RULES {SortieKind::ParallelPast, prepare, win};
const ReplyAddition AT_HOME {offerToResume};

const Route ROUTES[] {
    {"/sally/parallelpaststartup", startUp},
    {"/sally/parallelpastforward", forward},
    {"/sally/parallelpastresume", resume},
    {"/sally/parallelpastreturn", giveUp<SallyParallelPastReturnApi>},
    {"/home/discardparallelpast", giveUp<HomeDiscardParallelPastApi>},
};

}

}
