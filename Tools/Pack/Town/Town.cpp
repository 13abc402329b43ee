#include "Tools/Pack/Town/Town.h"

#include "Engine/Data/Json.h"
#include "Scripts/Player/WalkConstants.h"
#include "Tools/Pack/Town/TownGrowth.h"

namespace Pack {

using namespace Engine;
using LocalServer::TownPlan;

namespace {

int decimetres(float inMetres) { return int(std::lround(inMetres * 10)); }

std::vector<int> flat(const std::vector<Vec2>& inPoints)
{
    std::vector<int> numbers;
    for (const Vec2 point : inPoints) {
        numbers.push_back(decimetres(point.x));
        numbers.push_back(decimetres(point.y));
    }
    return numbers;
}

}

void DraftTown(const Workplace& inPlace)
{
    const TownText town = ReadTown(inPlace.At("Town"));
    const TownGrowth growth(town);
    TownPlan plan {.latitude = Morvek::WalkConstants::TOWN_LATITUDE,
                   .longitude = Morvek::WalkConstants::TOWN_LONGITUDE};
    for (const TownText::Thing& thing : town.things) {
        const bool isPoint = thing.kind == TownPlan::STATION || thing.kind == TownPlan::QUARTER;
        const auto points = isPoint ? thing.points : SoftCurve(thing.points, IsOutline(thing.kind));
        plan.things.push_back({thing.kind, decimetres(thing.width), flat(points), thing.name});
    }
    for (const std::vector<Vec2>& lane : growth.lanes)
        plan.things.push_back({TownPlan::LANE, decimetres(TownGrowth::LANE_WIDTH), flat(lane), {}});
    for (const House& house : growth.houses) {
        for (const float length : {house.middle.x, house.middle.y, house.size.x, house.size.y})
            plan.houses.push_back(decimetres(length));
        plan.houses.push_back(int(std::lround(house.turned)));
    }
    WriteIfChanged(inPlace.output / TownPlan::FILE_NAME, AsBytes(Json::Write(plan)));
}

}
