/*
 * Measures a long list of swords in two ways: sorting and filtering by themselves, on swords made
 * up here, and scrolling the real list inside the running game. For the second, the player's store
 * is filled up, the view is loaded and set up, and one whole pass is made before anything is
 * timed. The time of a scrolled frame is then that of the frame itself plus the program's own part
 * of drawing it.
 */
#include "Bench/OwnSecondsOfDrawing.h"
#include "Bench/SecondsOf.h"
#include "Bench/VeteransGame.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Common/Sorting/SortSwordController.h"
#include "Scripts/Common/SwordLists/VerticalScrollview.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

#include <malloc.h>
#include <random>

namespace Morvek {
namespace {

constexpr int SWORD_COUNT = 1000;
constexpr int ROWS_A_FRAME = 2; // a hard fling

// Under 2 ms, from an order that has nothing to do with the wanted one.
void SortAndFilterSwords(benchmark::State& ioState)
{
    // The seed is fixed, so each run sorts the same swords and can be compared with the last.
    std::mt19937 random(1);
    SortSwordController::Swords shuffled;
    for (int i = 0; i < SWORD_COUNT; ++i) {
        const auto sword = Make<SwordBaseData>();
        sword->SerialId = i;
        sword->Level = int(random() % 99);
        sword->MasterType = int(random() % 7) + 1;
        sword->HorseSerialId = int(random() % 2);
        sword->HpMax = 60;
        // About half are unhurt and the rest have 0 to 59 of 60, so the order by injury has many
        // different values to sort.
        sword->Hp = random() % 2 ? sword->HpMax : int(random() % 60);
        shuffled.push_back(sword);
    }
    const auto controller = Make<SortSwordController>(0, DisplayOrderEnum::InjuryAmount);
    for (const int type : {1, 2, 3, 4})
        controller->SetSwordType(type);
    for (const OtherSortEnum filter : {OtherSortEnum::NormalSword, OtherSortEnum::HasHorse, OtherSortEnum::MinorInjury})
        controller->SetOtherSortType(filter);
    for (auto _ : ioState) {
        // A fresh copy makes each round begin with the shuffled order, whatever the call does to
        // its argument. Making it is part of the measured time.
        SortSwordController::Swords swords = shuffled;
        benchmark::DoNotOptimize(controller->OnPressSortSwordsButton(swords));
    }
}
BENCHMARK(SortAndFilterSwords)->Unit(benchmark::kMillisecond);

// The veteran's swords, each ten times, in the real list.
VerticalScrollview& showThousandSwords(Stage& ioStage)
{
    SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    store.UpdateData(ioStage.Await(PartyApiRepository::PartyList({})), true);
    // The index follows the growing end, so copies are copied in turn. With 100 swords, i = 100
    // meets the copy of the first one, and the round begins again. The store must hold at least
    // one sword to begin with.
    for (size_t i = 0; store.SwordList.size() < SWORD_COUNT; ++i) {
        store.AddSword(Make<SwordBaseData>(*store.SwordList[i]));
        // Until here the copy has the id of its model.
        store.SwordList.back()->SerialId = 10'000 + int(i);
    }
    Ref<GameObject> view;
    const std::string path =
        AssetPathUtil::GetAssetbundleCommonPath("UI/SwordList/SwordList", AssetPathUtil::TypeEnum::prefab);
    ioStage.Await(AssetBundleManager::Instance()->LoadAssetsAsync({Asset(path, view)}, {}));
    auto& list = MorvekSceneManager::Instance()->GetPreFadeContents<VerticalScrollview>(*view);
    list.InitializeData();
    std::vector<Asset> assets;
    // The order matters: the list names what it needs, that is loaded, and only then are its rows
    // set up.
    list.SetAssetLoad(assets);
    ioStage.Await(AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), {}));
    list.InitializeScrollview();
    return list;
}

// A frame of scrolling, up to the draw calls: under 1 ms, and the heap doesn't grow.
void ScrollThroughSwords(benchmark::State& ioState)
{
    VeteransGame game;
    Stage& stage = game.stage;
    VerticalScrollview& list = showThousandSwords(stage);

    int frame = 0;
    const auto scroll = [&] {
        // Frame 499 goes to slot 998 and frame 500 back to 0.
        list.GoToSlot(++frame * ROWS_A_FRAME % SWORD_COUNT);
        stage.Frame();
    };
    while (frame < SWORD_COUNT / ROWS_A_FRAME) { // every face and letter comes once
        scroll();
        stage.Until([] { return BusyWorkers() == 0; });
        OwnSecondsOfDrawing();
    }
    // Taken after the full pass, so what the first sight of each sword has loaded doesn't count as
    // growth.
    const size_t heap = mallinfo2().uordblks;
    for (auto _ : ioState) {
        const double seconds = SecondsOf(scroll);
        ioState.SetIterationTime(seconds + OwnSecondsOfDrawing());
    }
    ioState.counters["heap_growth_kb"] = (double(mallinfo2().uordblks) - double(heap)) / 1024;
}
// 500 iterations of two rows are one more full pass, over the same slots as the one before.
BENCHMARK(ScrollThroughSwords)->Iterations(SWORD_COUNT / ROWS_A_FRAME)->UseManualTime()->Unit(benchmark::kMillisecond);

}
}
