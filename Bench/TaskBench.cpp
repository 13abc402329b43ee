/*
 * Keeps 10,000 tasks waiting for the next frame, and times the frames that wake them.
 */
#include "Engine/Stage.h"

namespace Engine {
namespace {

Task<> waitEachFrame(CancellationToken inToken)
{
    while (true)
        co_await NextFrame(inToken);
}

// What one waiting task costs in each frame.
void frameOf10000Tasks(benchmark::State& inState)
{
    Stage stage;
    CancellationSource source;
    for (int i = 0; i < 10000; ++i)
        waitEachFrame(source.Token()).Forget();
    for (auto _ : inState)
        stage.Frame();
    // Inverted, the rate becomes time for a task: a frame of 5 ms gives 500 ns.
    inState.counters["per_task"] =
        benchmark::Counter(10000, benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
}
BENCHMARK(frameOf10000Tasks);

}
}
