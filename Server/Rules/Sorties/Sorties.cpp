/*
 * Runs a sortie from its opening through steps and battles to the way home. Each kind registers
 * its own rules through SortieRules, and OpenSortie and EndEncounter call them. The state lies in
 * the player's Sortie: StepForward moves it and may set an encounter, which blocks further steps
 * until EndEncounter clears it. Small records beside it outlast a sortie and remember a lost way,
 * emptied places and a told warning.
 */
#include "Server/Rules/Sorties/Sorties.h"

#include "Server/Core/Form.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Guests.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

namespace {

using Square = BoardPlan::Square;

struct Rules {
    SortieRules::Prepare prepare;
    SortieRules::Win win;
};

std::map<SortieKind, Rules>& rulesOfKinds()
{
    // Built at the first call, so a SortieRules object made during start-up finds the map ready,
    // whichever file comes first.
    static std::map<SortieKind, Rules> s_rules;
    return s_rules;
}

// The board on which the last sortie ended before it met the leader.
struct LostWay {
    std::string board;

    RECORD(LostWay, board)
};

// Where something was found since the last battle, as board and square. So nobody finds it again by closing the game.
struct EmptiedPlaces {
    std::vector<std::string> places;

    RECORD(EmptiedPlaces, places)
};

struct FullHall {
    bool has_been_told = false;

    RECORD(FullHall, has_been_told)
};

// Where a die is thrown, no way leads back.
bool leadsToLeader(const BoardPlan& inBoard, int inSquareId)
{
    const Square& square = inBoard.At(inSquareId);
    return square.category == Square::BOSS
        || std::ranges::any_of(square.next, [&](int next) { return leadsToLeader(inBoard, next); });
}

// The die stays 0 where there is only one way. It leads nobody astray on the same board twice in a row.
int nextSquare(Player& ioPlayer, const Sortie& inSortie, int& outDie)
{
    const std::vector<int>& ways = SquareOf(inSortie).next;
    Require(!ways.empty(), "the road ends here");
    const BoardPlan& board = GetBoard(inSortie.board);
    // Help is given only if a leader can still be reached from here. Without that condition the
    // loop below could throw for ever.
    const bool knowsWay = ioPlayer.Get<LostWay>().board == inSortie.board && leadsToLeader(board, inSortie.square_id);
    outDie = 0;
    do {
        if (ways.size() > 1)
            outDie = ioPlayer.Luck().Between(1, DIE_FACES);
    } while (knowsWay && !leadsToLeader(board, ways[size_t(outDie) % ways.size()]));
    // The throw wraps round the ways: with two of them, a 3 takes the second and a 4 the first. A
    // die of 0 takes the only one.
    return ways[size_t(outDie) % ways.size()];
}

std::vector<ControllerSally::RReward> takeFind(Player& ioPlayer, const Sortie& inSortie)
{
    const std::string place = Format("{} {}", inSortie.board, inSortie.square_id);
    // With no finds the place isn't noted either, because the first condition already decides.
    if (inSortie.finds.empty() || !AddOnce(ioPlayer.Get<EmptiedPlaces>().places, place))
        return {};
    // Squares are numbered from 1 in the order of the list, so those before this one are the first
    // id - 1.
    const auto before = std::span(GetBoard(inSortie.board).squares).first(size_t(inSortie.square_id - 1));
    // Each find square has its own turn in the list: with two finds, the third such square has
    // turn 2 and gives the first find again.
    const auto turn = size_t(std::ranges::count(before, Square::FIND, &Square::category));
    const RItemAmount& find = inSortie.finds[turn % inSortie.finds.size()];
    Grant(ioPlayer, find);
    return {{.item_type = find.item_type, .item_id = find.item_id, .item_num = find.item_num}};
}

}

SortieRules::SortieRules(SortieKind inKind, Prepare inPrepare, Win inWin)
{
    rulesOfKinds()[inKind] = {inPrepare, inWin};
}

Sortie& OpenSortie(Player& ioPlayer, Sortie inChosen)
{
    // The former sortie ends before the new party is checked, so a party that was out with it is
    // free again and its soldiers are back.
    EndSortie(ioPlayer);
    RequireReady(ioPlayer, inChosen.party_no);
    // The rules see the sortie before it enters the player's record. A kind that never registered
    // makes at() throw.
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
    // The parties are freed first, because the soldiers of swords away from the castle are passed
    // over when the others are refilled.
    LeaveSortie(ioPlayer);
    BringSoldiersHome(ioPlayer);
}

void LeaveSortie(Player& ioPlayer)
{
    // The record is emptied at once; the copy still names the party and those it relieved, which
    // all have to be freed.
    const Sortie sortie = std::exchange(ioPlayer.Get<Sortie>(), {});
    if (sortie.kind == SortieKind::None)
        return;
    FreeParty(ioPlayer, sortie.party_no);
    for (const int partyNo : sortie.relieved)
        FreeParty(ioPlayer, partyNo);
}

void FreeParty(Player& ioPlayer, int inPartyNo)
{
    GetParty(ioPlayer, inPartyNo).is_on_sortie = false;
    SeeGuestsOff(ioPlayer, inPartyNo);
}

void BringSoldiersHome(Player& ioPlayer)
{
    Army& army = ioPlayer.Get<Army>();
    std::set<int> away;
    for (const auto& [serialId, sword] : army.swords) {
        if (!IsInCastle(ioPlayer, sword))
            away.insert(sword.soldiers.begin(), sword.soldiers.end());
    }
    std::vector<int> fallen;
    for (auto& [serialId, unit] : army.equipment) {
        if (IsHorse(unit.equip_id) || away.contains(serialId))
            continue;
        // Noted before Refill changes the number that tells it.
        if (unit.soldiers_left == 0)
            fallen.push_back(serialId);
        Refill(unit);
    }
    // Removed only now, since taking pieces out of the equipment during the loop above would upset
    // it.
    for (const int serialId : fallen)
        RemovePiece(ioPlayer, serialId);
}

const Square& SquareOf(const Sortie& inSortie) { return GetBoard(inSortie.board).At(inSortie.square_id); }

int ChosenSquare(const Form& inForm, const std::vector<int>& inNext)
{
    // The answer of the player counts only if it is among the offered squares; with none offered,
    // each is refused.
    const int squareId = inForm.Int("direction");
    Require(Contains(inNext, squareId), "no road leads there");
    return squareId;
}

ControllerSally::RScout MeetEnemy(Player& ioPlayer, Sortie& ioSortie, bool inIsBoss, int inLeaderId)
{
    const BoardPlan& board = GetBoard(ioSortie.board);
    // The encounter copies all that the battle needs from sortie and board, and draws its seed
    // now, so it still holds when the sortie is gone. A boss is never powerful, and no luck is
    // drawn for that.
    ioSortie.encounter = Encounter {.kind = ioSortie.kind,
                                    .episode_id = ioSortie.episode_id,
                                    .field_id = ioSortie.field_id,
                                    .layer_id = ioSortie.layer_id,
                                    .square_id = ioSortie.square_id,
                                    .difficulty = ioSortie.difficulty,
                                    .is_boss = inIsBoss,
                                    .is_powerful = !inIsBoss && ioPlayer.Luck().Percent(ioSortie.powerful_percent),
                                    .has_ogres = ioSortie.has_ogres,
                                    .leader_id = inLeaderId,
                                    .formation_id = ioSortie.enemy_formation_id,
                                    .seed = ioPlayer.Luck().Next(),
                                    .image_id = ioSortie.image_id,
                                    .time = board.time,
                                    .weather = board.weather,
                                    .horse = board.horse,
                                    .location = board.location};
    // The scouting needs the finished encounter. It is kept in the sortie as well as returned.
    ioSortie.scout = ScoutEnemy(ioPlayer, *ioSortie.encounter, ioSortie.party_no);
    return *ioSortie.scout;
}

void StepForward(Player& ioPlayer, SortieKind inKind, AbstractSallyForwardApi& outReply, int inTransferSquareId)
{
    Sortie& sortie = GetSortie(ioPlayer, inKind);
    Require(!sortie.encounter, "a battle waits");
    // A transfer goes straight to its square and throws no die.
    sortie.square_id = inTransferSquareId != 0 ? inTransferSquareId : nextSquare(ioPlayer, sortie, outReply.dice);
    sortie.history.push_back(sortie.square_id);
    const Square& square = SquareOf(sortie);
    outReply.square_id = square.id;
    outReply.is_finish = square.next.empty();

    if (square.category == Square::FIND)
        outReply.reward = takeFind(ioPlayer, sortie);
    // Whoever has met the leader gets no more help from nextSquare on the next sortie.
    if (square.category == Square::BOSS)
        ioPlayer.Get<LostWay>().board.clear();
    // On a last square with an enemy the sortie stays open, as the battle has to be settled first;
    // EndEncounter closes it.
    if (square.category == Square::ENEMY || square.category == Square::BOSS)
        outReply.scout = MeetEnemy(ioPlayer, sortie, square.category == Square::BOSS);
    else if (outReply.is_finish) {
        // The board is noted before EndSortie, which empties the sortie that names it.
        ioPlayer.Get<LostWay>().board = sortie.board;
        EndSortie(ioPlayer);
    }
}

Encounter PendingEncounter(const Player& inPlayer)
{
    const Sortie& sortie = inPlayer.Get<Sortie>();
    Require(sortie.encounter.has_value(), "no battle waits");
    return *sortie.encounter;
}

EncounterEnd EndEncounter(Player& ioPlayer, bool inIsWon, bool inIsLeaderDown, const char* inWhyHome)
{
    // A copy, because the one in the record is reset below and the rules of the kind still need it
    // at the end.
    const Encounter encounter = PendingEncounter(ioPlayer);
    Sortie& sortie = ioPlayer.Get<Sortie>();
    const Square& square = SquareOf(sortie);
    sortie.encounter.reset();
    sortie.scout.reset();
    sortie.newcomer = 0;
    // From here on, the same squares can give their finds again.
    ioPlayer.Get<EmptiedPlaces>().places.clear();

    EncounterEnd end;
    end.finish.is_finish = inIsWon && square.next.empty();
    end.finish.square_category = square.category;
    // Sorties of events are never ended here, not even by a defeat. Others end when the battle is
    // lost, the leader is down or no road leads on.
    const bool isOver = encounter.kind != SortieKind::Event && (!inIsWon || inIsLeaderDown || square.next.empty());
    if (isOver)
        EndSortie(ioPlayer);
    // The rules of the kind run after EndSortie, so when the sortie is over they must rely on the
    // encounter and not on the player's Sortie.
    if (inIsWon)
        rulesOfKinds().at(encounter.kind).win(ioPlayer, encounter, end);
    // Only for a party that goes home early: after a defeat, or with the leader down while roads
    // still lead on.
    if (isOver && !end.finish.is_finish)
        end.info.push_back(FoxSays(TextInfoData::FoxSituation::BattleLoseResult, inWhyHome));
    return end;
}

std::vector<RItemAmount> FindsOf(std::string_view inItemColumn, int inDifficulty)
{
    std::vector<RItemAmount> finds = ReadRewards(inItemColumn);
    // Swords are never found on the way.
    std::erase_if(finds, [](const RItemAmount& find) { return find.item_type == ItemType::SWORD; });
    for (RItemAmount& find : finds) {
        // The amounts from the column are replaced: resources other than bills give 80 at
        // difficulty 3, all else gives 1.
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

void FoxSaysOnce(Player& ioPlayer, int inEventId, TextInfoData::FoxSituation inSituation, std::string inFileName,
                 std::vector<RInfoForSituation>& outInfo)
{
    // The file name is not part of what is remembered, so a second text for the same event and
    // situation stays untold.
    const RInfoForGuide said {.situation = int(inSituation), .guide_flg = 1};
    if (HasSeenEventInfo(ioPlayer, inEventId, said))
        return;
    RecordEventInfo(ioPlayer, inEventId, said.situation, said.guide_flg);
    outInfo.push_back(FoxSays(inSituation, std::move(inFileName)));
}

void FoxMindsFullHall(Player& ioPlayer, std::vector<RInfoForSituation>& ioInfo)
{
    constexpr auto SITUATION = TextInfoData::FoxSituation::Sally;
    constexpr const char* WORDS = "swr_hall_full";
    const bool isFull = RoomFor(ioPlayer, ItemType::SWORD, 0) == 0;
    // The state is stored at each call, so he warns once for each time the hall fills up: full,
    // full, room, full makes him speak at the first and the fourth call.
    if (std::exchange(ioPlayer.Get<FullHall>().has_been_told, isFull) || !isFull)
        return;
    // He speaks once in each situation.
    const auto speech = Find(ioInfo, int(SITUATION), &RInfoForSituation::situation);
    if (!speech)
        ioInfo.push_back(FoxSays(SITUATION, WORDS));
    else
        speech->file_name.push_back(WORDS);
}

}
