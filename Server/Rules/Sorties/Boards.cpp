#include "Server/Rules/Sorties/Boards.h"

#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Server/Core/Tables.h"

namespace LocalServer {

const BoardPlan& GetBoard(std::string_view inName)
{
    static const auto s_boards =
        Json::Read<std::vector<BoardPlan>>(Files::ReadText(Folders::Get().content / BoardPlan::FILE_NAME));
    static const BoardPlan s_noBoard {.squares = {{.id = 1}}};
    if (inName.empty())
        return s_noBoard;
    const auto board = std::ranges::find(s_boards, inName, &BoardPlan::name);
    Require(board != s_boards.end(), Format("there is no board {}", inName));
    return *board;
}

const BoardPlan& BoardOfMap(bool inIsParallelPast, int inEpisodeId, int inFieldId, int inLayerId)
{
    return GetBoard(Format("{} {} {} {}", inIsParallelPast ? "parallel" : "past", inEpisodeId, inFieldId, inLayerId));
}

SallyApi::RFieldCondition ConditionRecord(bool inIsParallelPast, int inEpisodeId, int inFieldId)
{
    const BoardPlan& board = BoardOfMap(inIsParallelPast, inEpisodeId, inFieldId);
    return {inEpisodeId, inFieldId, {board.time}, board.location, {board.weather}, {board.horse}};
}

}
