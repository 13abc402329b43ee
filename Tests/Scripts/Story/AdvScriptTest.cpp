/*
 * Checks how a story script's macros are expanded, how its values are read and which movie names
 * it may give. The helper expand() puts a body into a script as macro m, calls it from one step
 * and returns either the resulting JSON or the error's message, so success and failure are both
 * compared as text.
 */
#include "Scripts/Story/Script/AdvDeclaration.h"
#include "Scripts/Story/Script/AdvMacro.h"

using namespace Morvek;

namespace {

// The steps that the call stands for as text, or why it fails.
std::string expand(const std::string& inBody, const std::string& inVariables, const AdvMacro::Callers& inCallers = {})
{
    // Format turns doubled braces into single ones, and the lone pair takes the body.
    const JsonValue script = JsonValue::Parse(Format(R"({{"macro":{{"m":{}}}}})", inBody));
    const JsonValue step = JsonValue::Parse(Format(R"({{"interval":1,"macro:m":{}}})", inVariables));
    try {
        return AdvMacro::Expand(script, AdvMacro::CallsOf(step).at(0), inCallers).Write();
    } catch (const AdvScriptError& failure) {
        return failure.what();
    }
}

}

TEST(AdvScript, AMacrosValuesStayValues)
{
    // The value of x holds a quote and a placeholder of its own. Neither may end the string or be
    // filled in again. A string that is nothing but a placeholder becomes the value itself, here
    // the number 2. The name n.* is matched letter by letter, not as a pattern.
    EXPECT_EQ(expand(R"j([{"a":"@(x)","b":["@(n.*)"]}])j", R"j({"x":"$1\",\"click_wait\":\"@(n.*)","n.*":2})j"),
              R"j([{"a":"$1\",\"click_wait\":\"@(n.*)","b":[2]}])j");
    EXPECT_EQ(expand(R"([{"a":1}])", "{}"), R"([{"a":1}])");
    EXPECT_EQ(expand(R"([{"a":1}])", "true"), "null") << "it doesn't run";
}

TEST(AdvScript, AMacroFailsWhenItsVariablesDontFit)
{
    EXPECT_EQ(expand(R"([{"a":1}])", R"({"x":1})"), "マクロの変数定義が存在しません。[@(x)]");
    EXPECT_EQ(expand(R"j([{"a":"Dear @(x)","b":"@(y)"}])j", R"({"x":1})"),
              "置換されていないマクロの変数定義が存在します。[@(x), @(y)]");
    // The macro m is among its own callers already, so expanding it would not end.
    EXPECT_TRUE(expand("[]", "{}", {"m", "other"}).contains("calls itself"));
}

TEST(AdvScript, ValuesAreReadThroughTheirText)
{
    const JsonValue json = JsonValue::Parse(R"({"n":"-12","f":"1.5","b":"TRUE","none":null,"word":"soon"})");
    const AdvEntry entry(json);
    EXPECT_EQ(entry.Integer("n"), -12);
    // A null reads as -1, whereas a key that is absent throws.
    EXPECT_EQ(entry.Integer("none"), -1);
    EXPECT_EQ(entry.Number("f"), 1.5f);
    EXPECT_TRUE(entry.Flag("b"));
    EXPECT_THROW(entry.Number("word"), AdvScriptError);
    EXPECT_THROW(entry.Flag("n"), AdvScriptError);
    EXPECT_THROW(entry.Text("absent"), AdvScriptError);

    const std::pair<const char*, std::optional<Ease>> eases[] {
        {"in_out_bounce", Ease::InOutBounce}, {"linear", {}}, {"in-sine", {}}};
    for (const auto& [name, ease] : eases)
        EXPECT_EQ(AdvEntry(JsonValue(JsonValue::Members {{"ease_type", name}})).GetEaseType(), ease) << name;
}

TEST(AdvScript, AMoviesNameIsNoPath)
{
    for (const char* name : {"../../prefs", "/tmp/a", "a\\b", ""})
        EXPECT_THROW(AdvDeclaration(JsonValue(JsonValue::Members {{"file_name", name}})).MovieName(), AdvScriptError);
}
