/*
 * Turns a step's macro calls into steps of their own. CallsOf picks the calls out of a step;
 * Expand looks up the body under the script's "macro" key and copies it as a tree, with one
 * Substitution for each call. Variables and placeholders must match both ways, or Expand throws.
 */
#include "Scripts/Story/Script/AdvMacro.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

namespace {

constexpr std::string_view CALL_PREFIX = "macro:";

// Puts the variables of one call into a body, and notes the placeholders that are left.
class Substitution {
public:
    explicit Substitution(const JsonValue& inVariables) : m_variables(inVariables) { }

    JsonValue Apply(const JsonValue& inValue)
    {
        if (inValue.IsText())
            return replaced(inValue.Text());
        if (inValue.IsList()) {
            JsonValue::List elements;
            for (const JsonValue& element : inValue.Elements())
                elements.push_back(Apply(element));
            return JsonValue(std::move(elements));
        }
        if (inValue.IsObject()) {
            JsonValue::Members members;
            for (const auto& [key, value] : inValue.Entries()) {
                std::string newKey = replaced(key).ToText();
                members.emplace_back(std::move(newKey), Apply(value));
            }
            return JsonValue(std::move(members));
        }
        return inValue;
    }

    const std::string& Leftovers() const { return m_leftovers; }

private:
    JsonValue replaced(std::string_view inText)
    {
        // The whole text has to be one placeholder: "@(who)" has 6 characters, so 3 from position
        // 2 on give "who". The value keeps its kind, so a list or an object can stand here too.
        if (inText.starts_with("@(") && inText.ends_with(')')) {
            const std::string_view name = inText.substr(2, inText.size() - 3);
            if (m_variables.Contains(name))
                return m_variables[name];
        }
        noteLeftovers(inText);
        return inText;
    }

    void noteLeftovers(std::string_view inText)
    {
        for (size_t begin = 0; (begin = inText.find("@(", begin)) != std::string_view::npos;) {
            // Starting at begin + 3 asks for a name of at least one character. In "@(a)" the
            // search starts at the bracket itself, at 3, and the noted piece is 4 long.
            const size_t end = inText.find(')', begin + 3);
            if (end == std::string_view::npos)
                return;
            m_leftovers += Format("{}{}", m_leftovers.empty() ? "" : ", ", inText.substr(begin, end + 1 - begin));
            begin = end;
        }
    }

    const JsonValue& m_variables;
    std::string m_leftovers;
};

}

std::vector<AdvMacro::Call> AdvMacro::CallsOf(AdvEntry inStep)
{
    std::vector<Call> calls;
    for (const auto& [key, variables] : inStep.Json().Entries()) {
        if (key.starts_with(CALL_PREFIX))
            calls.push_back({key.substr(CALL_PREFIX.size()), &variables});
    }
    return calls;
}

JsonValue AdvMacro::Expand(AdvEntry inScript, const Call& inCall, const Callers& inCallers)
{
    const JsonValue& body = AdvEntry(inScript.Value("macro")).Value(inCall.Name);
    if (!inCall.Variables->IsObject())
        return {};
    // If A calls B and B calls A, the callers are A and B when A comes up again. Without this
    // check the expansion would never end.
    if (Contains(inCallers, inCall.Name))
        throw AdvScriptError(Format("ADV JSON: the macro \"{}\" calls itself.", inCall.Name));

    // Searching the written body catches a misspelt variable, which would otherwise just go
    // unused.
    const std::string text = body.Write();
    for (const auto& [name, value] : inCall.Variables->Entries()) {
        if (!text.contains(Format("@({})", name)))
            throw AdvScriptError(Format("マクロの変数定義が存在しません。[@({})]", name));
    }
    Substitution substitution(*inCall.Variables);
    JsonValue steps = substitution.Apply(body);
    if (!substitution.Leftovers().empty())
        throw AdvScriptError(Format("置換されていないマクロの変数定義が存在します。[{}]", substitution.Leftovers()));
    return steps;
}

}
