#include "Engine/Data/Json.h"
#include "Scripts/Api/Repository/Records/SallyApi.h"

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

void parseOnly(benchmark::State& inState)
{
    const std::string text = bigReply();
    simdjson::dom::parser parser;
    for (auto _ : inState)
        benchmark::DoNotOptimize(parser.parse(text));
    inState.SetBytesProcessed(int64_t(inState.iterations() * text.size()));
}
BENCHMARK(parseOnly);

void replyIntoRecords(benchmark::State& inState)
{
    const std::string text = bigReply();
    for (auto _ : inState)
        benchmark::DoNotOptimize(Json::Read<SallyApi>(text));
    inState.SetBytesProcessed(int64_t(inState.iterations() * text.size()));
}
BENCHMARK(replyIntoRecords);

}
}
