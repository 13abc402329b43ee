#include "Bench/FrameWatch.h"
#include "Bench/OwnSecondsOfDrawing.h"
#include "Bench/SecondsOf.h"
#include "Bench/VeteransGame.h"
#include "Engine/Device/Phone.h"
#include "Engine/Maps/TileLayer.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Scenes/Walk/WalkMapbox/WalkMap.h"

namespace Morvek {

namespace {

void beginWalk(VeteransGame& ioGame)
{
    ioGame.GoTo(MorvekScene::Walk);
    ioGame.Press("WalkWarningPopup/CloseButton");
    ioGame.stage.Pass(3);
}

double textureMegabytes() { return double(Scenes::FindComponent<WalkMap>()->Imagery().TextureBytes()) / 1e6; }

// While the map follows a walker, a frame takes under a millisecond of our own time.
void FrameOfAWalk(benchmark::State& ioState)
{
    VeteransGame game;
    beginWalk(game);
    OwnSecondsOfDrawing(); // brings pictures and letters to the graphics device
    constexpr double DEGREES_IN_A_FRAME = 5 / 3.6 / 60 / 111320;
    double turning = 0, drawing = 0;
    for (auto _ : ioState) {
        Phone::Current().place->latitude += DEGREES_IN_A_FRAME;
        turning += ProcessorSecondsOf([&] { game.stage.Frame(); });
        drawing += OwnSecondsOfDrawing();
        ioState.SetIterationTime(1e-9);
    }
    ioState.counters["turning_us"] = turning / double(ioState.iterations()) * 1e6;
    ioState.counters["drawing_us"] = drawing / double(ioState.iterations()) * 1e6;
    ioState.counters["textures_MB"] = textureMegabytes();
}
BENCHMARK(FrameOfAWalk)->Iterations(1200)->UseManualTime();

// The map is flung over places that the device has kept from an earlier walk: no frame takes over 8 ms, and the map's
// textures never take over 40 MB.
void FlingOverAKnownTown(benchmark::State& ioState)
{
    VeteransGame game;
    const auto fling = [&](const std::function<void()>& inMeanwhile) {
        for (const float way : {-700.f, 700.f, 700.f, -700.f}) {
            game.stage.Drag("MapTouchArea", {way / 2, way}, 0.15);
            inMeanwhile();
            game.stage.Pass(0.5);
        }
    };
    beginWalk(game);
    fling([] { });
    for (auto _ : ioState) {
        game.GoTo(MorvekScene::Home);
        beginWalk(game); // its memory begins anew, and only the device's files are left
        double megabytes = 0;
        const FrameWatch watch;
        fling([&] { megabytes = std::max(megabytes, textureMegabytes()); });
        ioState.counters["worst_frame_ms"] = 1000 * watch.WorstSeconds();
        ioState.counters["textures_MB"] = megabytes;
    }
}
BENCHMARK(FlingOverAKnownTown)->Iterations(1)->Unit(benchmark::kSecond);

}

}
