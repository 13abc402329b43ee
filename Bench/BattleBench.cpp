#include "Bench/OwnSecondsOfDrawing.h"
#include "Bench/SecondsOf.h"
#include "Bench/VeteransGame.h"
#include "Engine/Graphics/Screen.h"
#include "Scripts/Events/Rentaisen/BattleRentaisen.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Server/Core/ReplyJson.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Support/BareBattleStage.h"
#include <malloc.h>

namespace Morvek {

namespace {

// The veteran's first party against six of the last era, on a bare stage and without a result.
class Battles : public VeteransGame {
public:
    explicit Battles(const std::string& inPlayer = "veteran", const std::function<void(VeteransGame&)>& inSetOut = {})
        : VeteransGame(inPlayer)
    {
        if (inSetOut)
            inSetOut(*this);
        m_driver = &OpenBareBattleStage(stage);
        m_driver->BattleType = BattleBase::BattleTypeEnum::Other;
        OnServer([this](LocalServer::Player& player) {
            matchup = {SideOf(player, 1, 1), EnemyParty(player, {.difficulty = 30, .seed = 1})};
        });
    }

    // Calls the function for every frame of the replay, which it must turn.
    void Play(uint64_t inSeed, float inSpeed, const std::function<void()>& inFrame)
    {
        m_driver->OtherBattleSpeed.Set(inSpeed);
        stage.Await(m_driver->BeginBattle(LocalServer::ToJson(Fight(matchup, inSeed))));
        while (!m_driver->GetGameObject().Find("Panel/FinishContentCanvas"))
            inFrame();
        stage.Pass(2 / inSpeed);
        stage.Await(m_driver->BattleEffectDestroy(0, {}));
        stage.Frame();
    }
    void ClearAway() { m_driver->ResetBattleAssetBundles(); }

    LocalServer::Matchup matchup;

protected:
    Ref<BattleBase> m_driver;
};

// The same by the sea, where the enemy drops 18 shellfish.
class WaterBattles final : public Battles {
public:
    WaterBattles() : Battles("sailor", setOut) { matchup.waterTurns = 2; }

    void Play(const std::function<void()>& inFrame)
    {
        auto& driver = dynamic_cast<BattleRentaisen&>(*m_driver);
        BattleBattleApi record = Fight(matchup, 1);
        for (const auto& [place, enemy] : record.enemy->party)
            record.water_battle->turn.back().enemy_drop.Set(enemy.serial_id, {1, 1, 1});
        driver.OtherBattleSpeed.Set(2);
        stage.Await(driver.BeginBattle(LocalServer::ToJson(record)));
        const Task<> end = driver.OnEndBattleObservable().Next({});
        driver.StartBattleAllOut();
        while (!end.IsDone())
            inFrame();
        stage.Await(driver.EndAlloutBattle({}));
        stage.Frame();
    }

private:
    static void setOut(VeteransGame& ioGame) // its views are those of the map's scene
    {
        ioGame.GoTo(MorvekScene::QuestTop);
        for (const char* const button :
             {"EventTab", "EventContent/OpenPartyButton", VeteransGame::START_BUTTON, "DecisionButton"})
            ioGame.Press(button);
        ioGame.stage.Until([&] { return ioGame.stage.CanSee("MapUi/Party"); }, 60);
    }
};

void draw() { Screen::Capture({0, 0, 1, 1}); } // asking for a pixel waits for the device

void keepBest(std::vector<double>& ioBest, size_t inIndex, double inSeconds)
{
    ioBest.resize(std::max(ioBest.size(), inIndex + 1), inSeconds);
    ioBest[inIndex] = std::min(ioBest[inIndex], inSeconds);
}

// The busiest frame: under 2 ms of our own time, and under 16 ms when drawn in software. The same battle is played
// three times and each frame counts with its best time, so that the figure isn't that of the machine's other work.
// Drawing all the thousands of frames would take many minutes; no cut-in is so short that the samples miss it.
void measure(benchmark::State& ioState, Stage& ioStage, const std::function<void(const std::function<void()>&)>& inPlay)
{
    constexpr size_t FRAMES_A_DRAWING = 12;
    std::vector<double> own, drawn, processor;
    for (auto _ : ioState) {
        size_t frame = 0;
        double ownDrawing = 0; // of the last sample
        inPlay([&] {
            const double turning = ProcessorSecondsOf([&] { ioStage.Frame(); });
            if (frame % FRAMES_A_DRAWING == 0) {
                double drawing = 0;
                const double work = ProcessorSecondsOf([&] { drawing = SecondsOf(draw); }, CLOCK_PROCESS_CPUTIME_ID);
                keepBest(drawn, frame / FRAMES_A_DRAWING, turning + drawing);
                keepBest(processor, frame / FRAMES_A_DRAWING, turning + work);
                ownDrawing = OwnSecondsOfDrawing();
            }
            keepBest(own, frame, turning + ownDrawing);
            ++frame;
        });
    }
    const auto report = [&](const std::string& inName, std::vector<double> inSeconds) {
        std::ranges::sort(inSeconds);
        ioState.counters[inName + "_usual_ms"] = 1000 * inSeconds[inSeconds.size() / 2];
        ioState.counters[inName + "_busiest_ms"] = 1000 * inSeconds.back();
    };
    report("own", own);
    report("drawn", drawn);
    report("all_cores", processor); // added up: what a single core would take
}

void BusiestFrameOfABattle(benchmark::State& ioState)
{
    Battles battles;
    measure(ioState, battles.stage, [&](const auto& frame) { battles.Play(1, 2, frame); });
}
BENCHMARK(BusiestFrameOfABattle)->Iterations(3)->Unit(benchmark::kSecond);

void BusiestFrameOfAWaterBattle(benchmark::State& ioState)
{
    WaterBattles battles;
    measure(ioState, battles.stage, [&](const auto& frame) { battles.Play(frame); });
}
BENCHMARK(BusiestFrameOfAWaterBattle)->Iterations(3)->Unit(benchmark::kSecond);

// After 50 battles there is no more on the heap, and no more objects, than after the first ones.
void FiftyBattles(benchmark::State& ioState)
{
    constexpr uint64_t SEEDS = 5;
    Battles battles;
    uint64_t round = 0;
    const auto play = [&] {
        battles.Play(++round % SEEDS, 8, [&] { battles.stage.Frame(); });
        battles.ClearAway();
    };
    while (round < SEEDS)
        play();
    const size_t heap = mallinfo2().uordblks, objects = Object::LivingCount();
    for (auto _ : ioState)
        play();
    ioState.counters["heap_growth_kb"] = (double(mallinfo2().uordblks) - double(heap)) / 1024;
    ioState.counters["more_objects"] = double(Object::LivingCount()) - double(objects);
}
BENCHMARK(FiftyBattles)->Iterations(50)->Unit(benchmark::kMillisecond);

// The server's share.
void FightABattle(benchmark::State& ioState)
{
    const Battles battles;
    uint64_t seed = 0;
    for (auto _ : ioState)
        benchmark::DoNotOptimize(Fight(battles.matchup, ++seed));
}
BENCHMARK(FightABattle)->Unit(benchmark::kMicrosecond);

}

}
