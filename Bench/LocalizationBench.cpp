/*
 * Measures how long it takes to load a term for every key and to look one up. AllTerms reads the
 * key table once, shuffles the keys and writes a CSV text from them. TermsLoad parses that text in
 * each round, while TermLookUp registers it behind a smaller source and walks through the keys.
 */
#include "Engine/Core/Strings.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/Sources/LoadedTermSource.h"

#include <random>

namespace Morvek {
namespace {

// A term for every key of the game, as the text master brings them.
struct AllTerms {
    AllTerms()
    {
        std::string category;
        const std::string keyTable = Files::ReadText("Scripts/Base/Localization/LocalizationKeys.txt");
        for (const std::string_view line : Strings::Split(keyTable, '\n')) {
            // A line without indentation names the category for the indented lines below it; lines
            // that begin with # are skipped.
            if (!line.starts_with(' ') && !line.starts_with('#'))
                category = line;
            else if (line.starts_with(' ')) {
                // In category Home the word 12=Title gives Home-Title. A word without = stays
                // whole, because npos + 1 is 0.
                for (const std::string_view name : Strings::Words(line))
                    keys.push_back(category + '-' + std::string(name.substr(name.find('=') + 1)));
            }
        }
        // The generator has its default seed, so the order is the same in every run.
        std::ranges::shuffle(keys, std::minstd_rand());
        for (const std::string& key : keys)
            text += key + ",\"灯をともすと、刀士たちが城に帰ってくる。\\nおかえりなさい、と狐が鳴いた。\"\n";
    }
    Shared<ITermSource> Load() const
    {
        return LoadedTermSource::FromCsv("Terms", text, "Japanese", CsvHeaderMode::NoHeader);
    }
    std::vector<std::string> keys;
    std::string text;
};

void TermsLoad(benchmark::State& state)
{
    const Stage stage;
    const AllTerms terms;
    for (auto _ : state)
        benchmark::DoNotOptimize(terms.Load());
}
BENCHMARK(TermsLoad)->Unit(benchmark::kMillisecond);

// Every key once, in no order, from behind another term source.
void TermLookUp(benchmark::State& state)
{
    const Stage stage;
    const AllTerms terms;
    // The search for a line end starts at byte 20,000, so this source gets whole rows only.
    Localization::AddTermSource(LoadedTermSource::FromCsv(
        "StartUp", terms.text.substr(0, terms.text.find('\n', 20'000)), "Japanese", CsvHeaderMode::NoHeader));
    Localization::AddTermSource(terms.Load());
    size_t next = 0;
    for (auto _ : state) {
        // Keeps the address of the term, so that no string is copied in the measured time.
        const std::string* term = &Localization::GetTerm(terms.keys[next]);
        benchmark::DoNotOptimize(term);
        next = next + 1 == terms.keys.size() ? 0 : next + 1;
    }
}
BENCHMARK(TermLookUp);

}
}
