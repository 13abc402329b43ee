/*
 * Turns the written town into the one plan file that the server reads. DraftTown reads the text,
 * lets TownGrowth add lanes and houses to it, and then flattens both into whole decimetres before
 * they are written as JSON. The written things come first in the plan, in the order of the text,
 * and the grown lanes follow them.
 */
#include "Tools/Pack/Town/Town.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Crypto/Base64.h"
#include "Engine/Data/Json.h"
#include "Scripts/Player/WalkConstants.h"
#include "Tools/Pack/Drawing.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Recipes.h"
#include "Tools/Pack/Town/TownGrowth.h"

namespace Pack {

using namespace Engine;
using LocalServer::TownPlan;

namespace {

int decimetres(float inMetres) { return int(std::lround(inMetres * 10)); }

// x and y take turns: the points (1, 2) and (3.5, -4) become 10, 20, 35, -40.
std::vector<int> flat(const std::vector<Vec2>& inPoints)
{
    std::vector<int> numbers;
    for (const Vec2 point : inPoints) {
        numbers.push_back(decimetres(point.x));
        numbers.push_back(decimetres(point.y));
    }
    return numbers;
}

// As all icons are drawn, with a rim that stands out from the roofs.
std::string pictureOf(const Workplace& inPlace, const std::string& inName)
{
    constexpr double PIXELS_OF_EACH = 1.5;
    const std::filesystem::path file = inPlace.At("Parts/Town/" + inName + ".svg");
    const std::string drawing = ReadDrawing(file), inks = ReadDrawing(inPlace.At("Parts/Icons/Print.svg"));
    try {
        // The view begins at -4 and is 108 wide, so a drawing on a square of 0 to 100 keeps 4
        // units around it for the rim.
        return Base64::Encode(DrawSvg(
            Format(R"svg(<svg xmlns="http://www.w3.org/2000/svg" width="108" height="108" viewBox="-4 -4 108 108">{}
<g class="print" filter="url(#rim)">{}</g></svg>)svg",
                   inks, drawing),
            PIXELS_OF_EACH));
    } catch (const BadDrawing& mistake) {
        throw Mistake(file, 0, mistake.what());
    }
}

}

void DraftTown(const Workplace& inPlace)
{
    const TownText town = ReadTown(inPlace.At("Town"));
    const TownGrowth growth(town);
    TownPlan plan {.latitude = Morvek::WalkConstants::TOWN_LATITUDE,
                   .longitude = Morvek::WalkConstants::TOWN_LONGITUDE};
    for (const TownText::Thing& thing : town.things) {
        const bool isPoint =
            Contains(std::array {TownPlan::STATION, TownPlan::QUARTER, TownPlan::LANDMARK}, thing.kind);
        // The same curves as TownGrowth marks on its ground, so that the houses stand clear of
        // what is drawn here.
        const auto points = isPoint ? thing.points : SoftCurve(thing.points, IsOutline(thing.kind));
        const float width = thing.picture.empty() ? thing.width : TownGrowth::LANDMARK_WIDTH;
        plan.things.push_back({thing.kind, decimetres(width), flat(points), thing.name});
        // Pictures carry no index: the first belongs to the first thing with a picture, and so on
        // in the order of things.
        if (!thing.picture.empty())
            plan.pictures.push_back(pictureOf(inPlace, thing.picture));
    }
    for (const std::vector<Vec2>& lane : growth.lanes)
        plan.things.push_back({TownPlan::LANE, decimetres(TownGrowth::LANE_WIDTH), flat(lane), {}});
    // Five numbers a house, without a separator: a house at (10, -20), 8 by 9 metres and turned by
    // 90 degrees, becomes 100, -200, 80, 90, 90.
    for (const House& house : growth.houses) {
        for (const float length : {house.middle.x, house.middle.y, house.size.x, house.size.y})
            plan.houses.push_back(decimetres(length));
        plan.houses.push_back(int(std::lround(house.turned)));
    }
    WriteIfChanged(inPlace.output / TownPlan::FILE_NAME, AsBytes(Json::Write(plan)));
}

}
