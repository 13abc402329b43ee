/*
 * Checks how JSON text becomes records and how records become text again. The table of cases reads
 * a reply, writes it, parses the result and compares a single field, so a case covers both
 * directions. Many values of an unsuitable type fall back to a default, while broken text, a wrong
 * top level and a key that is no number throw. The later tests deal with warnings, oversized
 * lists, a shortened view of the top level and lookups in a JsonValue.
 */
#include "Engine/Data/Json.h"

#include <future>

#include "Engine/Core/Log.h"
#include "Engine/Data/JsonValue.h"

using namespace Engine;

namespace {
// Reply starts with Unknown, so a reply without weather isn't mistaken for Clear, which is 0. The
// number 2 and the string "2" both stand for Snow.
enum class Weather { Unknown = -1, Clear, Rain, Snow };

struct Slot {
    std::optional<int> serial_id;
    float bonus_rate = 0;
    RECORD(Slot, serial_id, bonus_rate)
};

struct Base {
    int party_no = 0;
    RECORD(Base, party_no)
};

// The fields of Base lie on the same level of the JSON as its own: {"party_no":4} is read straight
// into a Reply.
struct Reply : Base {
    bool flag = false;
    int number = 0;
    int64_t exp = 0;
    uint64_t bits = 0;
    double ratio = 0;
    std::string text;
    Weather weather = Weather::Unknown;
    // Null leaves it empty, but a value that can't be read fills it: "x" gives 0, not null.
    std::optional<int> maybe;
    std::vector<int> numbers;
    std::vector<std::string> texts;
    // Keeps the order of the text instead of sorting: the keys 3, 1, 2 are written as 3, 1, 2.
    OrderedMap<int, Slot> slot;
    OrderedMap<std::string, int> counts;
    std::optional<Slot> nested;
    std::optional<std::vector<int>> choice;
    JsonValue tree;
    RECORD_OF(Reply, Base, flag, number, exp, bits, ratio, text, weather, maybe, numbers, texts, slot, counts, nested,
              choice, tree)
};

struct Case {
    const char* given;
    const char* field;
    const char* read; // the field as it is written again
};

class JsonMapping : public testing::TestWithParam<Case> { };
}

TEST_P(JsonMapping, ReadsWhatTheServerWrites)
{
    const Reply reply = Json::Read<Reply>(GetParam().given);
    // The written reply is parsed once more so that one field can be picked out by name and
    // compared as text.
    EXPECT_EQ(JsonValue::Parse(Json::Write(reply))[GetParam().field].Write(), GetParam().read);
}

INSTANTIATE_TEST_SUITE_P(
    Rules, JsonMapping,
    testing::Values(
        Case {R"({})", "number", "0"}, Case {R"({"number":null})", "number", "0"},
        Case {R"({"number":-7})", "number", "-7"}, Case {R"({"number":"12"})", "number", "12"},
        Case {R"({"number":" +12 "})", "number", "12"}, Case {R"({"number":"12a"})", "number", "0"},
        Case {R"({"number":1.5})", "number", "0"}, Case {R"({"number":true})", "number", "0"},
        Case {R"({"number":3000000000})", "number", "0"}, Case {R"({"number":[1]})", "number", "0"},
        Case {R"({"Number":1,"unknown":{"number":[2]}})", "number", "0"}, Case {R"({"party_no":4})", "party_no", "4"},
        Case {R"({"exp":3000000000})", "exp", "3000000000"}, Case {R"({"exp":"3000000000"})", "exp", "3000000000"},
        Case {R"({"bits":18446744073709551615})", "bits", "18446744073709551615"},
        Case {R"({"flag":true})", "flag", "true"}, Case {R"({"flag":1})", "flag", "false"},
        Case {R"({"ratio":3})", "ratio", "3"}, Case {R"({"ratio":0.1})", "ratio", "0.1"},
        Case {R"({"ratio":"0.1"})", "ratio", "0"}, Case {R"({"text":7})", "text", R"("7")"},
        Case {R"({"text":null})", "text", R"("")"},
        Case {R"({"text":"a\n\"\u5200\u0001"})", "text", R"("a\n\"刀\u0001")"},
        Case {R"({"weather":2})", "weather", "2"}, Case {R"({"weather":"2"})", "weather", "2"},
        Case {R"({"maybe":null})", "maybe", "null"}, Case {R"({"maybe":0})", "maybe", "0"},
        Case {R"({"maybe":"x"})", "maybe", "0"}, Case {R"({"numbers":[1,"7","x",null,2.0]})", "numbers", "[1,7,0,0,0]"},
        Case {R"({"numbers":{"1":2}})", "numbers", "[]"},
        Case {R"({"texts":["a",2,null,true]})", "texts", R"(["a","2","",""])"},
        Case {R"({"slot":{"3":{"serial_id":30},"1":{"serial_id":null},"2":{"bonus_rate":1.2}}})", "slot",
              R"({"3":{"serial_id":30,"bonus_rate":0},"1":{"serial_id":null,"bonus_rate":0},)"
              R"("2":{"serial_id":null,"bonus_rate":1.2}})"},
        Case {R"({"slot":[]})", "slot", "{}"}, Case {R"({"counts":{"b":2,"a":1}})", "counts", R"({"b":2,"a":1})"},
        Case {R"({"nested":{}})", "nested", R"({"serial_id":null,"bonus_rate":0})"},
        Case {R"({"nested":[]})", "nested", "null"}, Case {R"({"choice":[3]})", "choice", "[3]"},
        Case {R"({"tree":{"b":[1,{"c":null}]}})", "tree", R"({"b":[1,{"c":null}]})"}));

TEST(Json, WarnsOfEachElementThatItConverts)
{
    // Sends out lines logged earlier while the listener isn't there yet, so they can't be counted
    // among the warnings.
    Log::DeliverLines();
    std::vector<std::string> warnings;
    const int listener = Log::AddListener([&](const LogLine& line) { warnings.push_back(line.text); });
    // Both number and numbers hold a string that is read as an int, yet one line about that is
    // expected. The null, true, {} and false bring no line.
    Json::Read<Reply>(R"({"number":"1","numbers":[1,"7",null,true,{}],"texts":["a",2,false]})");
    Log::DeliverLines();
    // The listener writes to a local vector, so it has to go before the vector does.
    Log::RemoveListener(listener);
    EXPECT_EQ(warnings,
              (std::vector<std::string> {"Type Not Match: string should be change type to int",
                                         "Type Not Match: number should be change type to string"}));
}

TEST(Json, RefusesWhatIsNoReply)
{
    EXPECT_THROW(Json::Read<Reply>("<html>"), JsonException);
    EXPECT_THROW(Json::Read<Reply>(R"({"number":1)"), JsonException);
    EXPECT_THROW(Json::Read<Reply>("[]"), JsonException);
    // The keys of slot are ints, so "first" ends the whole reading, whereas a wrong value would
    // only give a default.
    EXPECT_THROW(Json::Read<Reply>(R"({"slot":{"first":{}}})"), JsonException);
}

// With two to that power elements, and one more.
std::string listOf(int inPower, std::string_view inElement)
{
    // Starts with one element and doubles the text inPower times. With power 2 and "0" it grows
    // from ",0" to ",0,0,0,0", and the result is [0,0,0,0,0], five elements.
    std::string more = Format(",{}", inElement);
    for (int i = 0; i < inPower; ++i)
        more += more;
    return Format("[{}{}]", inElement, more);
}

// In a thread of its own, with which the parser gives back what it took.
template<class T>
void readAside(const std::string& inText)
{
    // The get() waits for the thread and throws here what was thrown there, so the caller's
    // EXPECT_THROW can see it.
    std::async(std::launch::async, [&] { Json::Read<T>(inText); }).get();
}

TEST(Json, RefusesAListThatAsksForTooMuch)
{
    // These lists are well formed and refused for their size alone: 16777217 numbers here, 1048577
    // records below.
    EXPECT_THROW(readAside<std::vector<int>>(listOf(24, "0")), JsonException);
    EXPECT_THROW(readAside<std::vector<Reply>>(listOf(20, "{}")), JsonException);
}

TEST(Json, ShowsTheTopAlone)
{
    EXPECT_EQ(Json::ReadTop(R"({"status":"0","sword":{"7":{"hp":2}},"news":[1,2]})").Write(),
              R"({"status":"0","sword":{},"news":[]})");
}

TEST(JsonValue, AnswersForWhatIsMissing)
{
    JsonValue story = JsonValue::Parse(R"({"play":[{"wait":"1.5","skip":true}]})");
    EXPECT_EQ(story["play"][0]["wait"].Double(), 1.5);
    EXPECT_TRUE(story["play"][0]["skip"].Flag());
    // There is one element in play, so index 4 finds nothing. The lookups after it still work, and
    // Int gives back its argument.
    EXPECT_EQ(story["play"][4]["name"]["first"].Int(-1), -1);
    // Set returns the value just put in, so fade lands inside macro and not beside it.
    story.Set("macro", {}).Set("fade", 2);
    EXPECT_EQ(story.Write(), R"({"play":[{"wait":"1.5","skip":true}],"macro":{"fade":2}})");
    EXPECT_EQ(story["macro"].Write(true), "{\n    \"fade\": 2\n}");
}
