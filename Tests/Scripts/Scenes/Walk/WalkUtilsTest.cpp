/*
 * Checks the arithmetic beneath the map: longitudes across the date line, distances on the globe,
 * tiles and pixels, and whole-number rectangles. Results are compared with values worked out by
 * hand or with the opposite conversion. The tests share no state and need no stage.
 */
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"
#include "Scripts/Scenes/Walk/Utils/Grid2dInt.h"
#include "Scripts/Scenes/Walk/Utils/MapboxUtils.h"
#include "Scripts/Scenes/Walk/Utils/TileUtils.h"

namespace Morvek {
namespace {

TEST(MapboxUtils, GoesRoundTheWorldTheShortWay)
{
    // Both ends of the range can come out: 180 stays as it is, while 540 is brought back to -180.
    for (const auto& [degrees, looped] : {std::pair(190.0, -170.0), {-190, 170}, {540, -180}, {180, 180}, {12, 12}})
        EXPECT_DOUBLE_EQ(MapboxUtils::LoopLongitude(degrees), looped) << degrees;

    struct Way {
        double from, to, distance;
    };
    // East is positive, so 179 to -179 is 2 and not -358. For a point exactly opposite, the answer
    // is -180.
    for (const Way& way : {Way {179, -179, 2}, {-179, 179, -2}, {0, 180, -180}, {10, 10, 0}, {370, 20, 10}})
        EXPECT_DOUBLE_EQ(MapboxUtils::ShortestSignedDistanceLongitude(way.from, way.to), way.distance) << way.from;
    // Half of the 20 degrees eastward is added to 170. The plain mean of 170 and -170 would be 0,
    // on the other side of the world.
    EXPECT_DOUBLE_EQ(MapboxUtils::ShortestLerpGeo({0, 170}, {10, -170}, 0.5).Lng, 180);

    constexpr double HALF = Mercator::HALF_WIDTH;
    EXPECT_NEAR(MapboxUtils::ShortestSignedDistanceMercator(HALF - 1, 2 - HALF), 3, 1e-6);
    // The ends are 4 apart across the seam. Going 2 from HALF - 1 passes the edge by 1, so x has
    // to come back in at the left as 1 - HALF.
    EXPECT_NEAR(MapboxUtils::ShortestLerpMercator({HALF - 1, 0}, {3 - HALF, 8}, 0.5).x, 1 - HALF, 1e-6);
}

TEST(GeoUtils, MeasuresAndWalksGreatCircles)
{
    const LatLng town {35.6812, 139.7671};
    EXPECT_EQ(GeoUtils::CalcDistance(town, town), 0);
    EXPECT_NEAR(GeoUtils::CalcDistance({10, 20}, {11, 20}), GeoUtils::EARTH_RADIUS * std::numbers::pi / 180, 0.01);
    const LatLng there = GeoUtils::OffsetPositionByMeter(town, {300, 400});
    // Offsets of 300 and 400 metres at right angles make 500, and a quarter of the way is 125.
    EXPECT_NEAR(GeoUtils::CalcDistance(town, there), 500, 0.1);
    EXPECT_NEAR(GeoUtils::CalcDistance(town, GeoUtils::Interpolate(town, there, 0.25f)), 125, 0.1);
    // Between equal points the angle is zero, and dividing by its sine would give NaN instead of
    // the place.
    EXPECT_EQ(GeoUtils::Interpolate(town, town, 0.7f), town);
    EXPECT_EQ(LatLng(1, 2).ToString(), "lat:1,lng:2");
}

TEST(TileUtils, FindsTilesPixelsAndCourses)
{
    EXPECT_EQ(TileUtils::LngToTileX(180, 3), 8) << "one beyond the last";
    EXPECT_EQ(TileUtils::LngToTileX(-180, 3), 0);
    EXPECT_EQ(TileUtils::LatToPixelY(TileUtils::LATITUDE_LIMIT, 5), 0);
    // At zoom 5 there are 32 tiles of 256 pixels, 8192 in all, so the centre lies at 4096.
    EXPECT_EQ(TileUtils::LngLatToPixel({0, 0}, 5), Point2dInt(1 << 12, 1 << 12));
    for (const int zoom : {3, 17}) {
        const int x = TileUtils::LngToTileX(139.7671, zoom), y = TileUtils::LatToTileY(35.6812, zoom);
        EXPECT_EQ(UnwrappedTileId::Containing({35.6812, 139.7671}, zoom), UnwrappedTileId(zoom, x, y));
        // A tile's number gives its west and north edges. The point must lie east and south of
        // them by less than one tile.
        EXPECT_LE(TileUtils::TileXToLng(x, zoom), 139.7671);
        EXPECT_LT(139.7671 - TileUtils::TileXToLng(x, zoom), TileUtils::LngPerTile(x, zoom));
        EXPECT_GE(TileUtils::TileYToLat(y, zoom), 35.6812);
        EXPECT_LT(TileUtils::TileYToLat(y, zoom) - 35.6812, TileUtils::LatPerTile(y, zoom));
    }
    EXPECT_DOUBLE_EQ(TileUtils::RhumbBearingTo({0, 179}, {0, -179}), 90);
    EXPECT_DOUBLE_EQ(TileUtils::RhumbBearingTo({10, 5}, {-10, 5}), 180);
    // Equal points have no course. The answer is NaN, which a caller must test for with isnan, as
    // it equals nothing.
    EXPECT_TRUE(std::isnan(TileUtils::RhumbBearingTo({10, 5}, {10, 5})));
    for (const auto& [degrees, wrapped] : {std::pair(-90.0, 270.0), {720, 0}, {359.5, 359.5}})
        EXPECT_DOUBLE_EQ(TileUtils::Wrap360(degrees), wrapped);
}

TEST(Grid2dInt, CutsAndJoinsRectangles)
{
    const Rectangle2dInt square(0, 0, 10, 10);
    // Rectangles that touch give one of width 0 that still has a place and a height, yet
    // IntersectsWith says no.
    EXPECT_EQ(Rectangle2dInt::Intersect(square, {10, 0, 5, 5}), Rectangle2dInt(10, 0, 0, 5)) << "they touch";
    EXPECT_TRUE(Rectangle2dInt::Intersect(square, {11, 0, 5, 5}).IsEmpty());
    EXPECT_FALSE(square.IntersectsWith({10, 0, 5, 5}));
    EXPECT_TRUE(square.IntersectsWith({9, 9, 5, 5}));
    EXPECT_EQ(Rectangle2dInt::Union(square, {-5, 2, 1, 20}), Rectangle2dInt::FromLTRB(-5, 0, 10, 22));
    // The right and bottom edges lie outside for a point, but a rectangle contains itself.
    EXPECT_FALSE(square.Contains(10, 5));
    EXPECT_TRUE(square.Contains(square));
    EXPECT_EQ(Rectangle2dInt::Inflate(square, 1, 2), Rectangle2dInt(-1, -2, 12, 14));

    // The low 16 bits are x and the high ones y, read with their sign: 0xffff becomes -1.
    EXPECT_EQ(Point2dInt(0x0001ffff), Point2dInt(-1, 1));
    EXPECT_EQ(Point2dInt::hiWord(-1), 0xffff);
    EXPECT_EQ(Size2dInt(3, 4).ToString(), "{Width=3, Height=4}");
    EXPECT_EQ(Point2dInt(3, 4).ToString(), "{X=3,Y=4}");
}

}
}
