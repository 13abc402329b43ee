#include "Bench/FrameWatch.h"
#include "Bench/OwnSecondsOfDrawing.h"
#include "Bench/SecondsOf.h"
#include "Bench/VeteransGame.h"
#include "Engine/Core/Heap.h"
#include "Engine/Graphics/Screen.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Swords.h"

#include <malloc.h>

namespace Morvek {

namespace {

// All that a player with a castle can go to. The map is reached by a sortie.
constexpr std::array SCREENS {
    MorvekScene::Home,     MorvekScene::Party,        MorvekScene::QuestTop,   MorvekScene::QuestMap,
    MorvekScene::Conquest, MorvekScene::Practice,     MorvekScene::Forge,      MorvekScene::Produce,
    MorvekScene::Repair,   MorvekScene::Enhance,      MorvekScene::Duty,       MorvekScene::Artifact,
    MorvekScene::Shop,     MorvekScene::Trade,        MorvekScene::Exchange,   MorvekScene::Furniture,
    MorvekScene::Memory,   MorvekScene::Organization, MorvekScene::Collection, MorvekScene::Portrait,
    MorvekScene::Walk,
};

MorvekSceneManager& scenes() { return *MorvekSceneManager::Instance(); }

// Follows a change of scene that has been asked for. Each frame waits for the workers and the server, and for nothing
// else: waits for frames and for time cost nothing here, and all else costs what it really takes. The clock also counts
// those waits, as a player does.
class SceneChange {
public:
    struct Cost {
        double seconds = 0;
        double allCores = 0; // added up: tells something on a busy machine too
        int frames = 0;
        double clock = 0;
    };

    explicit SceneChange(Stage& ioStage)
    {
        const Cost fading = turnUntil(
            ioStage, [] { return scenes().IsLoadingSceneActive && scenes().IsBlackScreen() && !scenes().IsFading(); });
        dark = turnUntil(ioStage, [] { // the portrait mode comes without a fade
            return !scenes().IsLoadingSceneActive && (scenes().IsFading() || !scenes().IsBlackScreen());
        });
        clockToPicture = fading.clock + dark.clock;
        turnUntil(ioStage, [end = Time::Now() + 0.7] { return Time::Now() >= end; }); // its panels come in
    }

    Cost dark;             // from the end of the fade-out to the start of the fade-in
    double clockToPicture; // from the tap to the new screen's first picture
    double worstFrame = 0; // our own time

private:
    Cost turnUntil(Stage& ioStage, const std::function<bool()>& inCondition)
    {
        constexpr int MOST_FRAMES = 2000;
        Cost cost;
        for (; !inCondition(); ++cost.frames) {
            if (cost.frames == MOST_FRAMES)
                throw std::runtime_error("The scene does not come");
            double own = 0;
            const auto frame = [&] {
                own = ProcessorSecondsOf([&] { ioStage.Frame(); });
                own += ProcessorSecondsOf([] { FrameLoop::WaitForWorkers(std::chrono::minutes(1)); });
            };
            double seconds = 0;
            cost.allCores += ProcessorSecondsOf([&] { seconds = SecondsOf(frame); }, CLOCK_PROCESS_CPUTIME_ID);
            const double drawing = OwnSecondsOfDrawing();
            seconds += drawing;
            cost.seconds += seconds;
            cost.clock += std::max(seconds, double(Time::UnscaledDelta()));
            cost.allCores += drawing;
            worstFrame = std::max(worstFrame, own + drawing);
        }
        return cost;
    }
};

void count(benchmark::State& ioState, const std::vector<SceneChange>& inVisits)
{
    ioState.counters["first_visit_ms"] = 1000 * inVisits.front().dark.seconds;
    ioState.counters["first_all_cores_ms"] = 1000 * inVisits.front().dark.allCores;
    ioState.counters["frames"] = inVisits.front().dark.frames;
    ioState.counters["tap_to_picture_ms"] = 1000 * inVisits.back().clockToPicture;
    ioState.counters["worst_frame_ms"] = 1000 * std::ranges::max(inVisits, {}, &SceneChange::worstFrame).worstFrame;
}

// With its bundles on the device, a screen is dark for under 150 ms, and no frame on the way takes over 33 ms of our
// own time. From the tap to its first picture pass 300 ms by the clock. The first visit finds nothing in memory; the
// time is that of a usual one.
void openScreen(benchmark::State& ioState, MorvekScene inScreen)
{
    VeteransGame game;
    game.DownloadAll();
    std::vector<SceneChange> visits;
    for (auto _ : ioState) {
        if (inScreen == MorvekScene::QuestMap) {
            game.PrepareSortie(1, 1);
            Screen::Capture();
            game.Press(VeteransGame::START_BUTTON);
        } else {
            game.GoTo(inScreen == MorvekScene::Home ? MorvekScene::Party : MorvekScene::Home);
            Screen::Capture();
            QuickStart::GoTo(inScreen);
        }
        ioState.SetIterationTime(visits.emplace_back(game.stage).dark.seconds);
        if (inScreen == MorvekScene::QuestMap)
            game.FinishSortie([] { });
    }
    count(ioState, visits);
}

// A frame in which only petals, clouds or a gauge move is drawn in under 8 ms by a processor.
void lookAtScreen(benchmark::State& ioState, MorvekScene inScreen)
{
    VeteransGame game;
    if (inScreen != MorvekScene::Home)
        game.GoTo(inScreen);
    game.stage.Pass(5);
    const auto draw = [] { Screen::Capture({0, 0, 1, 1}); }; // asking for a pixel waits for the device
    draw();
    std::vector<double> seconds;
    double allCores = 0;
    for (auto _ : ioState) {
        game.stage.Frame();
        allCores += ProcessorSecondsOf([&] { seconds.push_back(SecondsOf(draw)); }, CLOCK_PROCESS_CPUTIME_ID);
        ioState.SetIterationTime(seconds.back());
    }
    std::ranges::sort(seconds);
    ioState.counters["usual_ms"] = 1000 * seconds[seconds.size() / 2];
    ioState.counters["all_cores_ms"] = 1000 * allCores / double(seconds.size());
}

[[maybe_unused]] const bool s_areRegistered = [] {
    for (const MorvekScene screen : SCREENS) {
        const std::string name(EnumName(screen));
        benchmark::RegisterBenchmark(("OpenScreen/" + name).c_str(), openScreen, screen)
            ->Iterations(3)
            ->UseManualTime()
            ->Unit(benchmark::kMillisecond);
        if (screen != MorvekScene::QuestMap)
            benchmark::RegisterBenchmark(("LookAtScreen/" + name).c_str(), lookAtScreen, screen)
                ->Iterations(120)
                ->UseManualTime()
                ->Unit(benchmark::kMillisecond);
    }
    return true;
}();

// The same for a board that is larger than the screen, with fog and panels: that of the fort's survey.
void OpenScrollingBoard(benchmark::State& ioState)
{
    VeteransGame game("surveyor");
    game.DownloadAll();
    std::vector<SceneChange> visits;
    for (auto _ : ioState) {
        game.GoTo(MorvekScene::Home);
        game.GoTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event));
        game.Press("EventContent/OpenPartyButton");
        Screen::Capture();
        game.Press(VeteransGame::START_BUTTON);
        ioState.SetIterationTime(visits.emplace_back(game.stage).dark.seconds);
        game.OnServer([](LocalServer::Player& player) { EndSortie(player); });
    }
    count(ioState, visits);
}
BENCHMARK(OpenScrollingBoard)->Iterations(3)->UseManualTime()->Unit(benchmark::kMillisecond);

// The same for the map of the earlier quest top.
void OpenEarlierMap(benchmark::State& ioState)
{
    VeteransGame game;
    game.DownloadAll();
    std::vector<SceneChange> visits;
    for (auto _ : ioState) {
        game.PrepareSortieFromEarlierTop();
        Screen::Capture();
        game.Press(VeteransGame::EARLIER_START_BUTTON);
        ioState.SetIterationTime(visits.emplace_back(game.stage).dark.seconds);
        game.FinishSortie([] { });
    }
    count(ioState, visits);
}
BENCHMARK(OpenEarlierMap)->Iterations(3)->UseManualTime()->Unit(benchmark::kMillisecond);

// No frame of a sortie takes over 33 ms of our own time: not the map's, nor those of battles, results, stories and the
// way home.
void FramesOfASortie(benchmark::State& ioState)
{
    VeteransGame game;
    game.DownloadAll();
    game.PrepareSortie(1, 1);
    for (auto _ : ioState) {
        const FrameWatch watch;
        game.Press(VeteransGame::START_BUTTON);
        game.FinishSortie([] { });
        ioState.counters["worst_frame_ms"] = 1000 * watch.WorstSeconds();
        ioState.SetLabel(watch.WorstPlace());
    }
}
BENCHMARK(FramesOfASortie)->Iterations(1)->Unit(benchmark::kSecond);

// The same for the screens that list swords, when their player has collected 5,000.
void FramesOfManySwords(benchmark::State& ioState)
{
    constexpr size_t MANY = 5000;
    VeteransGame game;
    game.DownloadAll();
    game.OnServer([](LocalServer::Player& player) {
        std::vector<int> forms;
        for (const auto& [serialId, sword] : LocalServer::SwordRecords(player))
            forms.push_back(sword.sword_id);
        for (size_t i = 0; i < MANY; ++i)
            LocalServer::AddSword(player, forms[i % forms.size()]);
    });
    game.stage.OutrunWorkers(); // as the game does: what they bring is taken between frames
    for (auto _ : ioState) {
        const FrameWatch watch;
        for (const MorvekScene screen :
             {MorvekScene::Party, MorvekScene::Repair, MorvekScene::Enhance, MorvekScene::Organization,
              MorvekScene::Duty, MorvekScene::Practice, MorvekScene::Conquest, MorvekScene::Artifact,
              MorvekScene::QuestTop, MorvekScene::Portrait, MorvekScene::Home})
            game.GoTo(screen);
        ioState.counters["worst_frame_ms"] = 1000 * watch.WorstSeconds();
        ioState.SetLabel(watch.WorstPlace());
    }
}
BENCHMARK(FramesOfManySwords)->Iterations(1)->Unit(benchmark::kSecond);

// The same for what opens over a screen and brings much with it.
void FramesOfLargePopups(benchmark::State& ioState)
{
    VeteransGame game;
    game.DownloadAll();
    game.stage.OutrunWorkers();
    for (auto _ : ioState) {
        const FrameWatch watch;
        game.GoTo(MorvekScene::Organization);
        game.Press("AlbumTab");
        for (const char* const name : {"AlbumCard/SelectButton", "NextSwordButton", "AlbumHead/BackButton/Button"}) {
            game.stage.Pass(1);
            game.Press(name);
        }
        game.stage.Pass(1);
        game.GoTo(MorvekScene::Party);
        game.Press("ViewpagerParty/StatusButton");
        game.stage.Pass(1);
        ioState.counters["worst_frame_ms"] = 1000 * watch.WorstSeconds();
        ioState.SetLabel(watch.WorstPlace());
    }
}
BENCHMARK(FramesOfLargePopups)->Iterations(1)->Unit(benchmark::kSecond);

// The same while a picture is taken, stamped and taken again.
void FramesOfAPhotograph(benchmark::State& ioState)
{
    VeteransGame game;
    game.DownloadAll();
    for (auto _ : ioState) {
        game.GoTo(MorvekScene::Portrait);
        Screen::Capture(); // makes the graphics device
        const FrameWatch watch;
        for (const char* const name :
             {"CameraButton", "PortraitCommonPopup/SingleButton", "CameraPictureButton", "PortraitCommonPopup/NoButton",
              "StampConfirmEditButton", "EditButtonSave", "FinalButtonReturnToCamera"}) {
            game.Press(name);
            game.stage.Pass(1);
        }
        ioState.counters["worst_frame_ms"] = 1000 * watch.WorstSeconds();
        ioState.SetLabel(watch.WorstPlace());
    }
}
BENCHMARK(FramesOfAPhotograph)->Iterations(1)->Unit(benchmark::kSecond);

double residentMegabytes() { return double(Heap::ResidentBytes()) / 1e6; }

double heapMegabytes()
{
    const struct mallinfo2 heap = mallinfo2();
    return double(heap.uordblks + heap.hblkhd) / 1e6;
}

// Drawn now and then, since pictures move to the graphics device when they are first seen.
void playRound(VeteransGame& ioGame)
{
    constexpr int SORTIES = 10, MAPS_AN_ERA = 4, TAPS_A_DRAWING = 4;
    for (const MorvekScene screen : SCREENS) {
        if (screen != MorvekScene::QuestMap)
            ioGame.GoTo(screen);
        Screen::Capture();
    }
    const auto drawNowAndThen = [taps = 0]() mutable {
        if (++taps % TAPS_A_DRAWING == 0)
            Screen::Capture();
    };
    for (int sortie = 0; sortie < SORTIES; ++sortie) {
        ioGame.PrepareSortie(sortie / MAPS_AN_ERA + 1, sortie % MAPS_AN_ERA + 1);
        ioGame.Press(VeteransGame::START_BUTTON);
        ioGame.FinishSortie(drawNowAndThen);
    }
    ioGame.PrepareVault();
    ioGame.Press(VeteransGame::START_BUTTON);
    ioGame.FinishFloor(drawNowAndThen);
    ioGame.PrepareVaultFromEarlierTop();
    ioGame.Press(VeteransGame::EARLIER_START_BUTTON);
    ioGame.FinishFloor(drawNowAndThen);
    // At home for a moment, as a player would be: the program gives back what it has freed.
    constexpr double REST = 3;
    for (double rested = 0; rested < REST;)
        rested += SecondsOf([&] { ioGame.stage.Frame(); });
}

// After all screens, ten sorties and an event on both maps the program holds under 450 MB, and a second round adds
// nothing but what it is the first to show. Here that includes the server, and whatever benchmarks before this one have
// left: run it alone.
void TwoRoundsOfTheGame(benchmark::State& ioState)
{
    VeteransGame game("delver"); // the vault is open
    game.DownloadAll();
    for (auto _ : ioState) {
        playRound(game);
        const double resident = residentMegabytes(), heap = heapMegabytes(), objects = double(Object::LivingCount());
        playRound(game);
        ioState.counters["first_mb"] = resident;
        ioState.counters["second_mb"] = residentMegabytes();
        ioState.counters["heap_mb"] = heap;
        ioState.counters["heap_growth_mb"] = heapMegabytes() - heap;
        ioState.counters["more_objects"] = double(Object::LivingCount()) - objects;
    }
}
BENCHMARK(TwoRoundsOfTheGame)->Iterations(1)->Unit(benchmark::kSecond);

}

}
