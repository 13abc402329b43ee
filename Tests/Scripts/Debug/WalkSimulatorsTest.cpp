/*
 * Checks the curve that leads through given points and the handlers that simulate or replay a
 * walk. The fixture's stage supplies the time: a test makes a handler, initialises it where it
 * needs that, lets seconds pass and compares the place reached with speed times time. The replay
 * reads a log that the fixture has first written to disk through the real recorder.
 */
#include "Engine/Stage.h"
#include "Scripts/Debug/Walk/LocationLogLocationHandler.h"
#include "Scripts/Debug/Walk/LocationMoveAtoBHandler.h"
#include "Scripts/Debug/Walk/YamanoteLineLocationHandler.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"

namespace Morvek {

namespace {

using namespace LocationLog;

void expectNear(Vector2d inPosition, Vector2d inExpected, double inTolerance = 1e-6)
{
    EXPECT_NEAR(inPosition.x, inExpected.x, inTolerance);
    EXPECT_NEAR(inPosition.y, inExpected.y, inTolerance);
}

// Goes along a straight line of 100 metres from the beginning of the flat map.
class LineWalker final : public AbstractMovePointsLocationHandler {
public:
    LineWalker()
    {
        m_curve.AddPoint({0, 0});
        m_curve.AddPoint({100, 0});
        MoveSpeed = 10;
    }
};

class WalkSimulators : public testing::Test {
protected:
    // Returns once the log is complete on disk, so a test can open it at once.
    std::filesystem::path record(std::initializer_list<LocationData> inRecords)
    {
        const std::filesystem::path path = LocationLogUtil::MakeLogFilePath(ReadDateTime("2024-01-31 23:59:59"));
        LocationLogRecorder recorder(path);
        std::filesystem::create_directories(path.parent_path());
        for (const LocationData& data : inRecords)
            EXPECT_TRUE(recorder.RecordLocation(data.Position, data.Time));
        // A record takes 24 bytes, so two records are written when the file has 48.
        const auto isWritten = [&] {
            return std::filesystem::exists(path) && std::filesystem::file_size(path) >= inRecords.size() * 24;
        };
        // The limit of 2000 tries keeps a recorder that never writes from hanging the test; the
        // caller's check of the file size then fails.
        for (int i = 0; i < 2000 && !isWritten(); ++i) // by a thread of the recorder's own
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return path;
    }

    Stage stage;
};

}

TEST(CatmullRomCurves, LeadThroughTheirPointsAtEvenPace)
{
    CatmullRomCurve curve;
    EXPECT_THROW(curve.GetPosition(0), std::logic_error);
    EXPECT_THROW(curve.SetResolution(0), std::invalid_argument);
    // Three sides of a square make 3 * 100 = 300 metres while the curve is open. Distance 150 is
    // halfway along the second side, at (100, 50), and a position past 1 stays at the last corner.
    for (const Vector2d corner : {Vector2d {0, 0}, {100, 0}, {100, 100}, {0, 100}})
        curve.AddPoint(corner, true);
    EXPECT_NEAR(curve.TotalDistance(), 300, 1e-6) << "corners are joined by straight lines";
    expectNear(curve.GetPositionByDistance(150), {100, 50}, 1);
    expectNear(curve.GetPosition(2), {0, 100});

    // The loop adds the fourth side and makes positions wrap: 1 is the beginning again, and -0.25
    // is 0.75, which is 300 of 400 metres and so the fourth corner.
    curve.SetLoop(true);
    EXPECT_NEAR(curve.TotalDistance(), 400, 1e-6);
    expectNear(curve.GetPosition(1), {0, 0});
    expectNear(curve.GetPosition(-0.25), {0, 100}, 1e-3);
    curve.SetLoop(false);
    EXPECT_NEAR(curve.TotalDistance(), 300, 1e-6);
}

TEST_F(WalkSimulators, TurnBackAtTheEndsOfALineAsOftenAsTheWayIsLong)
{
    using enum AbstractMovePointsLocationHandler::Dir;
    // At 10 metres a second, 2 seconds from 90 lead 10 metres to the end and 10 back, to 90 again.
    // In 12 seconds the walker goes 10 to the end, 100 back to 0 and 10 forward, so it turns twice
    // in one pass.
    const struct {
        double from, seconds, to;
        AbstractMovePointsLocationHandler::Dir direction;
    } cases[] {{90, 2, 90, Backward}, {90, 12, 10, Forward}, {90, 0.5, 95, Forward}};
    for (const auto& [from, seconds, to, direction] : cases) {
        LineWalker walker;
        walker.PositionDistance = from;
        stage.Pass(seconds);
        EXPECT_NEAR(walker.PositionDistance, to, 1e-3) << from << " and " << seconds << " s";
        EXPECT_EQ(walker.MoveDirection, direction);
        walker.IsPaused = true;
        stage.Pass(1);
        EXPECT_NEAR(walker.PositionDistance, to, 1e-3);
    }
}

TEST_F(WalkSimulators, GoRoundTheCityOnceInitialised)
{
    const auto train = Make<YamanoteLineLocationHandler>();
    // Passing frames alone must not start the train; Initialize does.
    stage.Frame(2);
    EXPECT_EQ(train->Status(), LocationStatus::Stopped);
    EXPECT_EQ(stage.Await(train->Initialize({})), LocationStatus::Running);
    EXPECT_NEAR(train->RouteDistance(), 42530, 50);
    const LatLng station = train->Location();
    EXPECT_NEAR(station.Lat, 35.68108316, 1e-6);
    stage.Pass(10);
    // The cosine of the latitude, about 0.81 here, turns 111.1 metres on the flat map into about
    // 90 on the ground.
    EXPECT_NEAR(GeoUtils::CalcDistance(station, train->Location()), 111.1 * std::cos(station.LatToRadian()), 2);
}

TEST_F(WalkSimulators, StayWhereTheLineEnds)
{
    const LocationMoveAtoBHandler walker;
    const LatLng begin = walker.Location();
    stage.Pass(10);
    EXPECT_NEAR(GeoUtils::CalcDistance(begin, walker.Location()), 138.9, 1);
    // At 13.89 metres a second this is time for nearly 14 kilometres, more than the line has, so
    // the walker must be standing at its end.
    stage.Pass(1000);
    EXPECT_NEAR(walker.Location().Lat, 35.69838313769462, 1e-5);
}

TEST_F(WalkSimulators, PlayARecordedWalkBack)
{
    // The records lie ten seconds and 0.001 degrees apart, so a second of play moves the latitude
    // by 0.0001.
    const std::filesystem::path path = record({{{35, 139}, 0}, {{35.001, 139}, 10 * UNITS_A_SECOND}});
    EXPECT_EQ(path.filename(), "20240131_235959.dat");
    EXPECT_EQ(std::filesystem::file_size(path), 48u);

    const auto walk = Make<LocationLogLocationHandler>("20240131_235959.dat");
    EXPECT_EQ(stage.Await(walk->Initialize({})), LocationStatus::Running);
    stage.Pass(5);
    EXPECT_NEAR(walk->Location().Lat, 35.0005, 1e-5);
    // Halfway, Location lies between the records, while RawLocation already gives the one ahead.
    EXPECT_NEAR(walk->RawLocation().Lat, 35.001, 1e-9);
    // A negative speed doesn't play backwards: after five seconds the latitude is still 35.0005,
    // not 35.
    walk->SetPlaySpeed(-1);
    stage.Pass(5);
    EXPECT_NEAR(walk->Location().Lat, 35.0005, 1e-5);
    // One second at tenfold speed covers ten recorded ones, more than the five that remain, so the
    // walk ends.
    walk->SetPlaySpeed(10);
    stage.Pass(1);
    EXPECT_EQ(walk->Status(), LocationStatus::Stopped);
    EXPECT_NEAR(walk->Location().Lat, 35.001, 1e-9) << "it stays where it ended";

    const auto missing = Make<LocationLogLocationHandler>("none.dat");
    EXPECT_EQ(stage.Await(missing->Initialize({})), LocationStatus::Failed);
}

}
