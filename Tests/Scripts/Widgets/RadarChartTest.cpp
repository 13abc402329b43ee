/*
 * Checks the chart in two ways: by the colour of single pixels, and by the points of its rim while
 * values move. Values go to the controller, which passes them on to the charts in its array.
 */
#include "Engine/Graphics/Picture.h"
#include "Engine/Graphics/Screen.h"
#include "Scripts/Widgets/Charts/RadarChartController.h"
#include "Scripts/Widgets/Charts/SpriteLineRadarChart.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

TEST(RadarChart, DrawsAStarWithoutFillingItsDents)
{
    ControlStage stage("RadarChartController Chart size=400x400 radarChartArray=[Area Rim]\n"
                       "  FillRadarChart Area fill color=#ff0000\n"
                       "  LineRadarChart Rim fill color=#0000ff lineWeight=8");
    auto& chart = stage.Get<RadarChartController>("Chart");
    chart.SetVertexCount(8);
    // Full and fifth values take turns, which makes a star. The ninth value has no vertex and is
    // left out.
    chart.SetVertexValuesImmediate(std::array {1.f, 0.2f, 1.f, 0.2f, 1.f, 0.2f, 1.f, 0.2f, 99.f});
    const Picture picture = Screen::Capture();
    const auto at = [&](int x, int y) { return picture.At(picture.width / 2 + x, picture.height / 2 + y); };
    // The first point lies inside the arm to the right. The second is the middle of the edge from
    // (200, 0) to (28, 28). The third is about 85 from the centre, where the dent reaches just 40.
    EXPECT_EQ(at(80, 0), (Color {1, 0, 0, 1}));
    EXPECT_EQ(at(114, 14), (Color {0, 0, 1, 1}));
    EXPECT_GT(at(60, 60).g, 0.5) << "paper";
}

TEST(RadarChart, MovesToItsValuesAndCanBeStopped)
{
    ControlStage stage("Controls/RadarChart Chart");
    auto& chart = stage.Get<RadarChartController>("Chart");
    auto& rim = stage.Get<SpriteLineRadarChart>("Rim");
    chart.SetVertexValueImmediate(2, 2000);
    chart.SetVertexValueImmediate(4, -5);
    EXPECT_NEAR((rim.PointOf(2) - Vec2 {200, 0}).Length(), 0, 0.01);
    EXPECT_EQ(rim.PointOf(4), Vec2::ZERO);
    // A maximum of 0 puts the point in the centre instead of dividing by zero.
    chart.SetVertexMaxValue(2, 0);
    EXPECT_EQ(rim.PointOf(2), Vec2::ZERO);

    // Halfway through a linear second the value is about 500. Aborting with true leaves it there,
    // with false it jumps to its goal, and the quarter second after that shows that it has
    // stopped.
    for (const auto& [keepsCurrent, value] : {std::pair(true, 500.f), std::pair(false, 1000.f)}) {
        chart.SetVertexValue(0, 1000, 1, Ease::Linear);
        stage.Pass(0.5);
        EXPECT_TRUE(chart.IsAnimating());
        chart.AbortAnimation(keepsCurrent);
        stage.Pass(0.25);
        EXPECT_NEAR(chart.GetVertexValue(0), value, 20);
        EXPECT_NEAR(stage.Get<SpriteLine>("Rim/Line").GetEndPoint(0).y, value / 10, 2);
    }
    chart.SetVertexValues(std::array<float, 8> {}, 0.2f, Ease::OutQuad);
    chart.SetVertexCount(3); // while the others move
    stage.Pass(0.3);
    // Vertices that have been taken away must not keep the animation going.
    EXPECT_FALSE(chart.IsAnimating());
    EXPECT_EQ(rim.GetGameObject().GetComponentsInChildren<SpriteLine>().size(), 3);
}

}
}
