#pragma once

#include "Scripts/Records/Sorties/SallyApi.h"
#include "Server/Core/Common.h"
#include "Server/Rules/Sorties/BoardPlan.h"

// The boards of Content/Boards/. The first two refuse when there is none.
namespace LocalServer {

const BoardPlan& GetBoard(std::string_view inName); // without a name one square, from which no road leads
const BoardPlan& BoardOfMap(bool inIsParallelPast, int inEpisodeId, int inFieldId, int inLayerId = 1);

// For the list of maps.
SallyApi::RFieldCondition ConditionRecord(bool inIsParallelPast, int inEpisodeId, int inFieldId, int inLayerId = 1);

// The picture behind the battles of an event's board: they are fought in the light that is told before them.
int BackgroundOf(const BoardPlan& inBoard);
// That of an era's board: its era's field, which all its maps share, or the hall by night.
int BackgroundOfEra(int inEpisodeId, const BoardPlan& inBoard);

}
