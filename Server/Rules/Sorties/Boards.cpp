/*
 * Finds boards by name and chooses the pictures behind their battles. The file is read once, at
 * the first call of GetBoard, and the references handed out stay good from then on. Maps reach
 * their board through a name made of kind, episode, field and layer.
 */
#include "Server/Rules/Sorties/Boards.h"

#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Server/Core/Tables.h"

namespace LocalServer {

namespace {

// As boards number them.
enum BoardPlace { Field = 1, City, Indoor, Castle, Beach, Cave = 7, Hall = 10, Hallway };
enum BoardTime { Morning = 1, Day, Evening, Night };

struct Background {
    BoardPlace place;
    BoardTime time;
    int image_id;
};
constexpr int HALL_BY_NIGHT = 35, BOAT_SHED = 14;
constexpr Background BACKGROUNDS[] {
    {Field, Day, 3},      {City, Morning, 32},   {City, Day, 24},     {City, Evening, 20},          {City, Night, 6},
    {Castle, Day, 31},    {Castle, Evening, 33}, {Castle, Night, 34}, {Hall, Night, HALL_BY_NIGHT}, {Beach, Day, 21},
    {Beach, Evening, 22}, {Beach, Night, 23},    {Cave, Night, 36},
};

}

const BoardPlan& GetBoard(std::string_view inName)
{
    static const auto s_boards =
        Json::Read<std::vector<BoardPlan>>(Files::ReadText(Folders::Get().content / BoardPlan::FILE_NAME));
    // The id is 1 because BoardPlan::At counts squares from 1.
    static const BoardPlan s_noBoard {.squares = {{.id = 1}}};
    if (inName.empty())
        return s_noBoard;
    const auto board = Find(s_boards, inName, &BoardPlan::name);
    Require(board, Format("there is no board {}", inName));
    return *board;
}

const BoardPlan& BoardOfMap(bool inIsParallelPast, int inEpisodeId, int inFieldId, int inLayerId)
{
    return GetBoard(Format("{} {} {} {}", inIsParallelPast ? "parallel" : "past", inEpisodeId, inFieldId, inLayerId));
}

SallyApi::RFieldCondition ConditionRecord(bool inIsParallelPast, int inEpisodeId, int inFieldId, int inLayerId)
{
    const BoardPlan& board = BoardOfMap(inIsParallelPast, inEpisodeId, inFieldId, inLayerId);
    return {inEpisodeId, inFieldId, {board.time}, board.location, {board.weather}, {board.horse}};
}

int BackgroundOf(const BoardPlan& inBoard)
{
    // The rows are tried from the top: a board by day with both City and Beach gets 24, since City
    // stands first.
    const auto found = FindIf(BACKGROUNDS, [&](const Background& background) {
        return background.time == inBoard.time && Contains(inBoard.location, int(background.place));
    });
    // A place and time without a row are refused, such as Field at Night.
    Require(found, "no battle can be shown there");
    return found->image_id;
}

int BackgroundOfEra(int inEpisodeId, const BoardPlan& inBoard)
{
    const bool isInside = std::ranges::any_of(
        inBoard.location, [](int place) { return place == Indoor || place == Hall || place == Hallway; });
    // Night is asked first, so an indoor board with Beach gets 35 at Night and 14 at other times.
    // In the remaining cases the episode's id serves as the picture's.
    if (isInside && inBoard.time == Night)
        return HALL_BY_NIGHT;
    return isInside && Contains(inBoard.location, int(Beach)) ? BOAT_SHED : inEpisodeId;
}

}
