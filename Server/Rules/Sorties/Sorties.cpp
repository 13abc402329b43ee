#include "Server/Rules/Sorties/Sorties.h"

#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

namespace {

using Square = BoardPlan::Square;

constexpr int DIE_FACES = 6;

struct Rules {
    SortieRules::Prepare prepare;
    SortieRules::Win win;
};

std::map<SortieKind, Rules>& rulesOfKinds()
{
    static std::map<SortieKind, Rules> s_rules;
    return s_rules;
}

const Square& squareOf(const Sortie& inSortie)
{
    return GetBoard(inSortie.board).squares.at(size_t(inSortie.square_id - 1));
}

// The die stays 0 where there is only one way.
int nextSquare(Player& ioPlayer, const Sortie& inSortie, int& outDie)
{
    const std::vector<int>& ways = squareOf(inSortie).next;
    Require(!ways.empty(), "the road ends here");
    outDie = ways.size() > 1 ? ioPlayer.Luck().Between(1, DIE_FACES) : 0;
    return ways[size_t(outDie) % ways.size()];
}

std::vector<ControllerSally::RReward> takeFind(Player& ioPlayer, const Sortie& inSortie)
{
    if (inSortie.finds.empty())
        return {};
    const auto before = std::span(GetBoard(inSortie.board).squares).first(size_t(inSortie.square_id - 1));
    const auto turn = size_t(std::ranges::count(before, Square::FIND, &Square::category));
    const RItemAmount& find = inSortie.finds[turn % inSortie.finds.size()];
    Grant(ioPlayer, find);
    return {{.item_type = find.item_type, .item_id = find.item_id, .item_num = find.item_num}};
}

Encounter meetEnemy(Player& ioPlayer, const Sortie& inSortie)
{
    const BoardPlan& board = GetBoard(inSortie.board);
    const bool isBoss = squareOf(inSortie).category == Square::BOSS;
    return {.kind = inSortie.kind,
            .episode_id = inSortie.episode_id,
            .field_id = inSortie.field_id,
            .layer_id = inSortie.layer_id,
            .square_id = inSortie.square_id,
            .difficulty = inSortie.difficulty,
            .is_boss = isBoss,
            .is_powerful = !isBoss && ioPlayer.Luck().Percent(inSortie.powerful_percent),
            .formation_id = inSortie.enemy_formation_id,
            .seed = ioPlayer.Luck().Next(),
            .exp_rate = inSortie.exp_rate,
            .image_id = inSortie.image_id,
            .time = board.time,
            .weather = board.weather,
            .horse = board.horse,
            .location = board.location};
}

}

SortieRules::SortieRules(SortieKind inKind, Prepare inPrepare, Win inWin)
{
    rulesOfKinds()[inKind] = {inPrepare, inWin};
}

Sortie& OpenSortie(Player& ioPlayer, Sortie inChosen)
{
    EndSortie(ioPlayer);
    RequireReady(ioPlayer, inChosen.party_no);
    rulesOfKinds().at(inChosen.kind).prepare(ioPlayer, inChosen);
    for (Sword* member : MembersOf(ioPlayer, inChosen.party_no))
        AddFatigue(ioPlayer, *member, -inChosen.fatigue);
    GetParty(ioPlayer, inChosen.party_no).is_on_sortie = true;
    AddTally(ioPlayer, Tally::Sorties);
    return ioPlayer.Get<Sortie>() = std::move(inChosen);
}

Sortie& GetSortie(Player& ioPlayer, SortieKind inKind)
{
    Require(ioPlayer.Get<Sortie>().kind == inKind, "no such sortie is open");
    return ioPlayer.Get<Sortie>();
}

void EndSortie(Player& ioPlayer)
{
    Sortie& sortie = ioPlayer.Get<Sortie>();
    if (sortie.kind != SortieKind::None) {
        GetParty(ioPlayer, sortie.party_no).is_on_sortie = false;
        for (const Sword* member : MembersOf(ioPlayer, sortie.party_no))
            RefillSoldiers(ioPlayer, *member);
    }
    sortie = {};
}

void StepForward(Player& ioPlayer, SortieKind inKind, AbstractSallyForwardApi& outReply, int inTransferSquareId)
{
    Sortie& sortie = GetSortie(ioPlayer, inKind);
    Require(!sortie.encounter, "a battle waits");
    sortie.square_id = inTransferSquareId != 0 ? inTransferSquareId : nextSquare(ioPlayer, sortie, outReply.dice);
    sortie.history.push_back(sortie.square_id);
    const Square& square = squareOf(sortie);
    outReply.square_id = square.id;
    outReply.is_finish = square.next.empty();

    if (square.category == Square::FIND)
        outReply.reward = takeFind(ioPlayer, sortie);
    if (square.category == Square::ENEMY || square.category == Square::BOSS) {
        sortie.encounter = meetEnemy(ioPlayer, sortie);
        outReply.scout = sortie.scout = ScoutEnemy(ioPlayer, *sortie.encounter, sortie.party_no);
    } else if (outReply.is_finish) {
        EndSortie(ioPlayer);
    }
}

Encounter PendingEncounter(Player& ioPlayer)
{
    const Sortie& sortie = ioPlayer.Get<Sortie>();
    Require(sortie.encounter.has_value(), "no battle waits");
    return *sortie.encounter;
}

EncounterEnd EndEncounter(Player& ioPlayer, bool inIsWon, bool inIsLeaderDown)
{
    const Encounter encounter = PendingEncounter(ioPlayer);
    Sortie& sortie = ioPlayer.Get<Sortie>();
    const Square& square = squareOf(sortie);
    sortie.encounter.reset();
    sortie.scout.reset();

    EncounterEnd end;
    end.finish.is_finish = inIsWon && square.next.empty();
    end.finish.square_category = square.category;
    if (!inIsWon || inIsLeaderDown || square.next.empty())
        EndSortie(ioPlayer);
    if (inIsWon)
        rulesOfKinds().at(encounter.kind).win(ioPlayer, encounter, end);
    else if (encounter.kind != SortieKind::Event)
        end.info.push_back(FoxSays(TextInfoData::FoxSituation::BattleLoseResult, "swr_defeat"));
    return end;
}

std::vector<RItemAmount> FindsOf(std::string_view inItemColumn, int inDifficulty)
{
    std::vector<RItemAmount> finds = ReadRewards(inItemColumn);
    std::erase_if(finds, [](const RItemAmount& find) { return find.item_type == ItemType::SWORD; });
    for (RItemAmount& find : finds) {
        const bool isByWeight = find.item_type == ItemType::RESOURCE && find.item_id != Resources::BILL;
        find.item_num = isByWeight ? 50 + 10 * inDifficulty : 1;
    }
    return finds;
}

RInfoForSituation FoxSays(TextInfoData::FoxSituation inSituation, std::string inFileName)
{
    return {.type = int(GuideType::PellamiroNoNeedRecord),
            .situation = int(inSituation),
            .file_name = {std::move(inFileName)}};
}

}
