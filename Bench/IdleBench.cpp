#include "Bench/OwnSecondsOfDrawing.h"
#include "Bench/SecondsOf.h"
#include "Bench/VeteransGame.h"

namespace {

std::atomic<int64_t> s_allocations;

}

void* operator new(size_t inSize)
{
    ++s_allocations;
    if (void* const room = std::malloc(inSize))
        return room;
    throw std::bad_alloc();
}
void operator delete(void* inRoom) noexcept { std::free(inRoom); }
void operator delete(void* inRoom, size_t) noexcept { std::free(inRoom); }

namespace Morvek {

namespace {

// What a phone spends on a frame while its player only looks: under half a millisecond of our own time, and nothing of
// the graphics device's, since the picture stays the same.
void lookAt(MorvekScene inScene, benchmark::State& ioState)
{
    VeteransGame game;
    if (inScene != MorvekScene::Home)
        game.GoTo(inScene);
    game.stage.Pass(10);
    OwnSecondsOfDrawing(); // brings pictures and letters to the graphics device
    double turning = 0, drawing = 0;
    int64_t allocations = 0;
    for (auto _ : ioState) {
        const int64_t before = s_allocations;
        turning += ProcessorSecondsOf([&] { game.stage.Frame(); });
        allocations += s_allocations - before;
        drawing += OwnSecondsOfDrawing();
        ioState.SetIterationTime(1e-9);
    }
    const auto each = [&](double sum) { return sum / double(ioState.iterations()); };
    ioState.counters["turning_us"] = each(turning) * 1e6;
    ioState.counters["drawing_us"] = each(drawing) * 1e6;
    ioState.counters["allocations"] = each(double(allocations));
}
void FrameAtHome(benchmark::State& ioState) { lookAt(MorvekScene::Home, ioState); }
BENCHMARK(FrameAtHome)->Iterations(600)->UseManualTime();
// It stands for hours, and costs no more.
void FrameOfStandbyDisplay(benchmark::State& ioState) { lookAt(MorvekScene::Portrait, ioState); }
BENCHMARK(FrameOfStandbyDisplay)->Iterations(600)->UseManualTime();

}

}
