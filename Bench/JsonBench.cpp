#include "Bench/SecondsOf.h"
#include "Engine/Data/Json.h"
#include "Scripts/Records/Sorties/SallyApi.h"

#include <simdjson.h>

namespace Morvek {
namespace {

// A reply of about 1 MB, written as the server writes it.
std::string bigReply()
{
    SallyApi reply;
    for (int serial = 1; serial <= 1500; ++serial) {
        RSwordAndEquip& sword = reply.sword[serial];
        sword.serial_id = serial;
        sword.sword_id = 3 + serial % 100;
        sword.exp = 100000 + serial;
        sword.recovered_at = "2026-01-31 12:00:00";
        sword.equip_serial_id1 = serial * 3;
        reply.equip[serial * 3].serial_id = serial * 3;
    }
    return Json::Write(reply);
}

// At most three times what the parser alone takes for the same text.
void replyIntoRecords(benchmark::State& inState)
{
    const std::string text = bigReply();
    simdjson::dom::parser parser;
    double own = 1e9, parserAlone = 1e9; // the best of all rounds
    for (auto _ : inState) {
        own = std::min(own, SecondsOf([&] { benchmark::DoNotOptimize(Json::Read<SallyApi>(text)); }));
        parserAlone = std::min(parserAlone, SecondsOf([&] { benchmark::DoNotOptimize(parser.parse(text)); }));
    }
    inState.counters["times_the_parser"] = own / parserAlone;
    inState.counters["text_MB"] = double(text.size()) / 1e6;
}
BENCHMARK(replyIntoRecords)->Unit(benchmark::kMillisecond);

}
}
