/*
 * Takes the server's replies over into the sortie's state. Start and resume bring the rabbit's
 * whole way and the next squares; a step forward or a battle brings new next squares and tells
 * whether the rabbit is found. The map and the result read these fields afterwards.
 */
#include "Scripts/Events/Tsukimi/TsukimiData.h"

#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"

namespace Morvek {

static void takeSortie(const SallyEventSallyApi::RTsukimi& inSortie, TsukimiData& outData)
{
    // A sortie without a rabbit gets an empty way, by which HasRabbitData() tells that there is
    // nothing to show.
    outData.RabbitSquareList = inSortie.rabbit ? inSortie.rabbit->square : std::vector<int>();
    outData.SquareArray = inSortie.next;
}

void TsukimiData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    EventData::SetEventStartParameter(inReply);
    takeSortie(*inReply.tsukimi, *this);
}

void TsukimiData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    EventData::SetEventAdvancingParameter(inReply);
    // The last choice is used up. If it stayed, IsAutoMove() would skip the tap at the next fork.
    MovePathTile = 0;
    takeStep(*inReply.tsukimi);
}

void TsukimiData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    EventData::SetEventReturnParameter(inReply);
    takeSortie(*inReply.tsukimi, *this);
}

void TsukimiData::SetEventBattleParameter(const BattleBattleApi& inReply) { takeStep(*inReply.tsukimi); }

// No reply on the way home tells of the rabbit's reward.
void TsukimiData::takeStep(const ControllerSally::RTsukimi& inStep)
{
    // Without a rabbit in the reply an empty record takes its place, so the values of an earlier
    // step don't linger.
    const auto rabbit = inStep.rabbit.value_or();
    SquareArray = inStep.next;
    FoundRabbit = rabbit.has_rabbit;
    ItemType = rabbit.item_type;
    ItemId = rabbit.item_id;
    DangoPoints = rabbit.num;
    if (FoundRabbit)
        CurrentSortie::CountDrop(ItemId, ItemType, DangoPoints);
}

}
