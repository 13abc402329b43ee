/*
 * Turns the boards read from text into drafts of tables, views and pictures, and into one file of
 * plans for the server. The drafts gather in one map from path to text, which DraftBoards hands
 * from board to board, since several boards add rows to the same table. Ordinary boards go through
 * draftSquares and draftPictures, an event's through draftEvent, and both ways build their view
 * with viewOf. The drafts and the plans are written only after the last board, so a Mistake thrown
 * on the way leaves them as they were. Board places have y downwards, so y changes its sign
 * wherever a position goes into a view.
 */
#include "Tools/Pack/Boards/Boards.h"

#include "Engine/Data/Json.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Tools/Pack/Boards/BoardPicture.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

using namespace Engine;
using Square = LocalServer::BoardPlan::Square;

namespace {

constexpr int BATTLE_MUSIC = 21, BOSS_MUSIC = 22;

using Drafts = std::map<std::string, std::string>; // texts by their paths

// The parallel past has squares of its own for its leader and for nothing.
int shownCategory(const BoardText& inBoard, const Square& inSquare)
{
    if (inBoard.isParallel && inSquare.category == Square::BOSS)
        return Morvek::BattleData::TILE_PARALLEL_PAST_BOSS;
    if (inBoard.isParallel && inSquare.category == Square::NOTHING)
        return Morvek::BattleData::TILE_PARALLEL_PAST_NOTHING;
    return inSquare.category;
}

// Asks the plan's own category and not shownCategory: the parallel past's leader is still BOSS
// here and gets BOSS_MUSIC too.
int musicOf(const Square& inSquare) { return inSquare.category == Square::BOSS ? BOSS_MUSIC : BATTLE_MUSIC; }

void draftSquares(const BoardText& inBoard, Drafts& ioDrafts)
{
    std::string& table = ioDrafts[Format("Tables/{}FieldSquareMaster.table", inBoard.isParallel ? "ParallelPast" : "")];
    // The lookup above makes an empty text for the first board that needs this table, so the
    // heading is written just once, whichever board comes first.
    if (table.empty())
        table = "EpisodeId | FieldId | LayerId | SquareId | Category | BgmId\n";
    // A layer of 0 goes into the table as 1: a map's only layer is its first.
    for (const Square& square : inBoard.plan.squares) {
        table += Format("{} | {} | {} | {} | {} | {}\n", inBoard.era, inBoard.map, std::max(inBoard.layer, 1),
                        square.id, shownCategory(inBoard, square), musicOf(square));
    }
}

// The board's picture is called after it, with "Picture".
std::string viewOf(const BoardText& inBoard, const std::string& inName, std::string_view inBase = "MapParts/Board")
{
    // Filled in one pass, so that the list of points, the points themselves and the anchors keep
    // the same order of squares.
    std::string names, points, anchors;
    for (const Square& square : inBoard.plan.squares) {
        const Vec2 place = inBoard.PlaceOfSquare(square.id);
        names += Format(" PointContent/{}", square.id);
        points += Format("    MapParts/Point  {}  pos={},{}\n", square.id, place.x, -place.y);
        anchors += Format("    Object  {}  size=0x0 pos={},{}\n", square.id, place.x, -place.y);
    }
    // Each name was added with a space before it, and substr(1) drops the first one; that needs at
    // least one square in the plan. The name stands in the text twice: "RoadMap2_3" gives
    // "MapParts/Board  RoadMap2_3  Picture.sprite=RoadMap2_3Picture".
    return Format("{4}  {0}  Picture.sprite={0}Picture weather={5} pointImageList=[{1}]\n  In PointContent\n{2}  In "
                  "PathContent\n{3}",
                  inName, names.substr(1), points, anchors, inBase, inBoard.plan.weather);
}

// A layer of fog, with an object over the squares of each area.
std::string fogOf(const BoardText& inBoard, const char* inName, const std::vector<std::vector<int>>& inAreas)
{
    constexpr Vec2 BEYOND {170, 150}; // the middles of the squares, on both sides together
    std::string names, areas;
    // Counted from 1: "Area1", "Area2" and so on, in the order of the areas.
    for (int number = 0; const std::vector<int>& squares : inAreas) {
        // The box grows from the first square, so an area must have at least one.
        Vec2 least = inBoard.PlaceOfSquare(squares.front()), most = least;
        for (const int square : squares) {
            const Vec2 place = inBoard.PlaceOfSquare(square);
            least = {std::min(least.x, place.x), std::min(least.y, place.y)};
            most = {std::max(most.x, place.x), std::max(most.y, place.y)};
        }
        const std::string name = Format("{}{}", inName, ++number);
        // Half of BEYOND sticks out on each side. Middles at (0, 0) and (121, 98) give the centre
        // (60.5, 49) and the size 291 x 248.
        const Vec2 centre = (least + most) / 2, size = most - least + BEYOND;
        names += " " + name;
        areas += Format("        Object  {}  size={}x{} pos={},{}\n", name, size.x, size.y, centre.x, -centre.y);
    }
    return Format("      FogManager  {}  fill fogAreGoList=[{}]\n{}", inName, names.empty() ? "" : names.substr(1),
                  areas);
}

// What only boards have that scroll. Their event's EventBoard begins with MapParts/ScrollBoard.
std::string scrollingPartsOf(const BoardText& inBoard, const BoardPicture& inPicture, const std::string& inName,
                             const std::string& inPath, Drafts& ioDrafts)
{
    std::string view =
        Format("  In Background  size={0}x{1}\n  In Picture  size={0}x{1}\n", inPicture.Size().x, inPicture.Size().y);
    // The manager is given both classes, so both layers are written as soon as either has an area;
    // the other one then gets an empty list.
    if (!inBoard.fogs.empty() || !inBoard.mists.empty())
        view += Format("    FogAreaManager  Fog  fill mainFogManagerClass=Area subFogManagerClass=SmallArea\n{}{}",
                       fogOf(inBoard, "Area", inBoard.fogs), fogOf(inBoard, "SmallArea", inBoard.mists));

    // Each status counts once, however many roads it opens: 0, 3, 5, 3 leave 3 and 5. Roads with 0
    // are there from the start and need no picture that comes later.
    std::set<int> statuses;
    for (const BoardText::Road& road : inBoard.roads)
        statuses.insert(road.status);
    statuses.erase(0);
    if (!statuses.empty())
        view += "  In LaterRoads\n";
    for (const int status : statuses) {
        // The picture is drafted beside the view, under its full path, while the view names the
        // sprite without the folder.
        const auto [centre, size, picture] = inPicture.LaterRoads(status);
        ioDrafts[Format("{}Roads{}.svg", inPath, status)] = picture;
        view += Format("    Decoration  {}  size={}x{} pos={},{} sprite={}Roads{}\n", status, size.x, size.y, centre.x,
                       -centre.y, inName, status);
    }
    if (inBoard.gate != 0) {
        const Vec2 place = inBoard.PlaceOfSquare(inBoard.gate);
        view += Format("  In PointContent\n    MapParts/WarpGate  WarpGate  pos={},{}\n", place.x, -place.y);
    }
    return view;
}

void draftPictures(const BoardText& inBoard, const BoardPicture& inPicture, Drafts& ioDrafts)
{
    const std::string folder =
        Format("Assetbundle/Scenes/QuestMap/{}Episode{:02}/", inBoard.isParallel ? "ParallelPast/" : "", inBoard.era);
    // Era 2, map 3 without layers is "RoadMap2_3" in "Episode02/"; its layer 1 would be
    // "RoadMap2_3_1".
    const std::string name = Format("{}{}_{}{}", inBoard.isParallel ? "ParallelPastMap" : "RoadMap", inBoard.era,
                                    inBoard.map, inBoard.layer == 0 ? "" : Format("_{}", inBoard.layer));
    ioDrafts[folder + name + ".view"] = viewOf(inBoard, name);
    ioDrafts[folder + name + "Picture.svg"] = inPicture.Whole();

    // A map is shown by its first layer, an era by that of its last map: further in there may be no sky.
    const std::string icons =
        Format("Assetbundle/Common/Icons/Field/{}/", inBoard.isParallel ? "ParallelPast" : "Past");
    // try_emplace keeps the thumbnail of the first board that comes for a map, while the
    // assignment below lets the last one win for an era. Both therefore hang on the order in which
    // ReadBoards returns the boards.
    ioDrafts.try_emplace(Format("{}Field{}_{}.svg", icons, inBoard.era, inBoard.map), inPicture.MapThumbnail());
    if (inBoard.layer <= 1)
        ioDrafts[Format("{}EpisodeThum{}.svg", icons, inBoard.era)] = inPicture.EraThumbnail();
}

void draftEvent(const BoardText& inBoard, const BoardPicture& inPicture, Drafts& ioDrafts)
{
    std::string& table = ioDrafts["Tables/EventSquareMaster.table"];
    if (table.empty())
        table = "EventId | EventFieldId | EventLayerId | EventSquareId | Category | BgmId\n";
    // One board serves all its floors, and each floor repeats all squares under its own layer
    // number: floors 5 to 7 with 10 squares make 30 rows.
    for (int floor = inBoard.firstFloor; floor <= inBoard.lastFloor; ++floor) {
        for (const Square& square : inBoard.plan.squares)
            table += Format("{} | {} | {} | {} | {} | {}\n", inBoard.era, inBoard.map, floor, square.id,
                            square.category, musicOf(square));
    }

    const std::string name = Format("EventMap_{}_{}", inBoard.map, inBoard.layer);
    const std::string path = Format("Assetbundle/Events/Major/{}/QuestMap/Maps/{}", inBoard.eventFolder, name);
    ioDrafts[path + "Picture.svg"] = inPicture.Whole();
    // The reference stays good while scrollingPartsOf adds pictures to the same drafts, because a
    // std::map doesn't move its entries. Another kind of container might.
    std::string& view = ioDrafts[path + ".view"] = viewOf(inBoard, name, "Maps/EventBoard");
    if (inBoard.isScrolling)
        view += scrollingPartsOf(inBoard, inPicture, name, path, ioDrafts);
}

}

void DraftBoards(const Workplace& inPlace)
{
    Drafts drafts;
    std::vector<LocalServer::BoardPlan> plans;
    // The folder is part of the key, so an event's board doesn't clash with an ordinary one that
    // has the same numbers.
    std::set<std::tuple<std::string, bool, int, int, int>> maps;
    for (const BoardText& board : ReadBoards(inPlace.At("Boards"))) {
        // Checked before anything is drafted: a second board would replace the first one's view
        // and add its squares to the table again.
        if (!maps.emplace(board.eventFolder, board.isParallel, board.era, board.map, board.layer).second)
            throw Mistake(board.file, board.line, "this map has a board already");
        const BoardPicture picture(board, inPlace.At("Parts/Boards"));
        if (board.eventFolder.empty()) {
            draftSquares(board, drafts);
            draftPictures(board, picture, drafts);
        } else {
            draftEvent(board, picture, drafts);
        }
        // The server gets the plans of events' boards as well, in the order of reading.
        plans.push_back(board.plan);
    }
    WriteDrafts(drafts, DraftedBoards(inPlace));
    WriteIfChanged(inPlace.output / LocalServer::BoardPlan::FILE_NAME, AsBytes(Json::Write(plans)));
}

}
