/*
 * Measures the way of master data from its packed file to the tables in memory. One sample with
 * generated rows for all tables is built on first use and shared by the benchmarks. The first two
 * time the bare decoding and the decoding with all tables read, the third weighs what the tables
 * keep, and the last runs MasterDataManager's load frame by frame.
 */
#include "Engine/Core/Bytes.h"
#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/MasterData/MasterTable.h"
#include "Scripts/MasterData/MasterTables.h"
#include "Scripts/System/MasterData/MasterDataManager.h"
#include "Scripts/System/Storage/GameDataManager.h"

#include <malloc.h>
#include <numeric>

namespace Morvek {
namespace {

// Shared out among all tables: with 100 tables each would get 2,000 rows.
constexpr size_t ROWS = 200'000;

std::vector<MasterTable*> allTables()
{
    std::vector<MasterTable*> tables;
    for (const auto* list : {&MasterTables::Default(), &MasterTables::Event()}) {
        for (const MasterTables::Getter table : *list)
            tables.push_back(&table());
    }
    return tables;
}

// Makes a value that fits the field's type and depends on the seed alone, so the sample is the
// same in every run.
std::string valueOf(const Field& inField, size_t inSeed)
{
    switch (inField.type().kind) {
    case Type::Kind::TextView:
        // Each of the twelve characters takes three bytes in UTF-8, so the cut never splits one.
        // Seed 15 leaves a remainder of 2 and gives the first two characters; a remainder of 0
        // gives an empty text.
        return std::string("刀士たちは夕べの城に集う").substr(0, 3 * (inSeed % 13));
    case Type::Kind::IntsView:
        return Format("[{},{}]", inSeed % 100, inSeed % 1000);
    case Type::Kind::Bool:
        return inSeed % 2 ? "1" : "0";
    default:
        return std::to_string(inSeed % 5000);
    }
}

// A table file as the game downloads it, with the same number of rows in every table.
struct Sample {
    size_t textSize = 0;
    Bytes packed;

    Sample()
    {
        JsonValue file;
        for (const MasterTable* table : allTables()) {
            std::string text;
            for (size_t row = 0; row < ROWS / allTables().size(); ++row) {
                // The first field only opens a quote, and later ones close the last and open the
                // next, so a row reads '1','2','3'.
                std::string_view separator = "'";
                size_t seed = row * 7919;
                for (const Field& field : table->RowType().fields) {
                    // The seed grows before each field, so neighbouring fields differ. Row 2
                    // starts at 15838, and its first field gets 120567, which as a number is
                    // written 567.
                    text.append(separator).append(valueOf(field, seed += 104729));
                    separator = "','";
                }
                text += "'\n";
            }
            // Counts the tables' text before JSON, encryption and packing; masterDataMemory
            // compares with this size.
            textSize += text.size();
            file.Set(table->Name(), text);
        }
        // Encrypted first and deflated second, so decode has to inflate before it decrypts.
        const Bytes encrypted =
            Aes::Encrypt(Aes::Mode::Ecb, AsBytes(MorvekConf::MasterDataKey()), {}, AsBytes(file.Write()));
        packed = Zlib::Deflate(encrypted);
    }
};

const Sample& sample()
{
    static const Sample s_sample;
    return s_sample;
}

Bytes decode()
{
    return Aes::Decrypt(Aes::Mode::Ecb, AsBytes(MorvekConf::MasterDataKey()), {}, Zlib::Inflate(sample().packed));
}

// The least that any loader must do: inflate, decrypt, and look at each byte once.
void masterDataBytes(benchmark::State& inState)
{
    // Builds the sample before the loop, or the first round would be charged for it.
    sample();
    for (auto _ : inState) {
        const Bytes bytes = decode();
        // The sum makes the loop read every byte, and DoNotOptimize keeps the compiler from
        // dropping it.
        benchmark::DoNotOptimize(std::accumulate(bytes.begin(), bytes.end(), 0u));
    }
}
BENCHMARK(masterDataBytes)->Unit(benchmark::kMillisecond);

void masterDataTables(benchmark::State& inState)
{
    sample();
    const Stage stage;
    for (auto _ : inState) {
        const JsonValue file = JsonValue::Parse(AsText(decode()));
        for (const MasterTable* table : allTables())
            benchmark::DoNotOptimize(table->Read(file));
    }
}
BENCHMARK(masterDataTables)->Unit(benchmark::kMillisecond);

// What the tables keep, against the size of their text: at most 2.
void masterDataMemory(benchmark::State& inState)
{
    sample();
    const Stage stage;
    for (auto _ : inState) {
        // Large blocks are mapped outside the heap and counted in hblkhd, so both figures are
        // needed.
        const size_t before = mallinfo2().uordblks + mallinfo2().hblkhd;
        std::vector<std::shared_ptr<const MasterRows>> rows;
        {
            // The parsed file goes out of scope before the second reading, so that kept doesn't
            // count it along with the rows.
            const JsonValue file = JsonValue::Parse(AsText(decode()));
            for (const MasterTable* table : allTables())
                rows.push_back(table->Read(file));
        }
        const size_t kept = mallinfo2().uordblks + mallinfo2().hblkhd - before;
        inState.counters["per_text"] = double(kept) / double(sample().textSize);
        inState.counters["text_MB"] = double(sample().textSize) / 1e6;
    }
}
BENCHMARK(masterDataMemory)->Unit(benchmark::kMillisecond)->Iterations(1);

// The whole load from the device's copies. No frame may take longer than 33 ms, however long it all takes.
void masterDataLoad(benchmark::State& inState)
{
    using Clock = std::chrono::steady_clock;
    const auto store = [](std::string_view name, BytesView bytes) {
        MasterDataManager::SaveMasterData(MasterDataManager::GetMasterDataKeyName(name), bytes);
    };
    // An empty object, packed like the sample, stands in for the text tables, so that the load
    // finds both of its files.
    const Bytes noTexts =
        Zlib::Deflate(Aes::Encrypt(Aes::Mode::Ecb, AsBytes(MorvekConf::MasterDataKey()), {}, AsBytes("{}")));
    double longestFrame = 0;
    for (auto _ : inState) {
        // Storing the files and creating the manager aren't part of the load. In the first round
        // this also covers building the sample, if no other benchmark has done so.
        inState.PauseTiming();
        Stage stage;
        stage.OutrunWorkers();
        store(GameDataManager::SAVE_KEY_NAME_MASTERDATA, sample().packed);
        store(GameDataManager::SAVE_KEY_NAME_TEXT_MASTERDATA, noTexts);
        auto& manager = GameObject::Create("Conf").AddComponent<MasterDataManager>();
        inState.ResumeTiming();

        const Task<> load = manager.Initialize(CancellationToken());
        while (!load.IsDone()) {
            const Clock::time_point start = Clock::now();
            stage.Frame();
            // Keeps the longest frame of all rounds, not an average, since a single slow frame is
            // what the limit is about.
            longestFrame =
                std::max(longestFrame, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
            // Leaves the worker threads time between frames. The pause counts in the load's real
            // time but not in the frame's.
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    inState.counters["longest_frame_ms"] = longestFrame;
}
BENCHMARK(masterDataLoad)->Unit(benchmark::kMillisecond)->Iterations(5)->UseRealTime();

}
}
