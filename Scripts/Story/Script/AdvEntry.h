#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A script asks for something that can't be done.
struct AdvScriptError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// One JSON object of a story script: the script itself, a declaration, a step or the entry of an action. It only points
// into the script. Values are read through their text, so "12" is a number too and "TRUE" a flag; a key that is
// missing or a value that doesn't parse throws AdvScriptError.
class AdvEntry {
public:
    AdvEntry(const JsonValue& inJson) : m_json(&inJson) { }

    const JsonValue& Json() const { return *m_json; }
    bool Has(std::string_view inKey) const { return m_json->Contains(inKey); }
    const JsonValue& Value(std::string_view inKey) const;
    std::string Text(std::string_view inKey) const { return Value(inKey).ToText(); }
    std::string TextOr(std::string_view inKey, std::string_view inDefault) const;
    int Integer(std::string_view inKey) const { return ToInteger(Value(inKey)); }
    float Number(std::string_view inKey) const;
    std::optional<float> NumberIfAny(std::string_view inKey) const;
    bool Flag(std::string_view inKey) const;
    const JsonValue::List& List(std::string_view inKey) const;
    static int ToInteger(const JsonValue& inValue); // null is -1

    // The curve that "ease_type" names; none for the tweens' own.
    std::optional<Ease> GetEaseType() const;

    // Whether it counts in the scene that is shown now, which "limited" may restrict.
    bool IsForCurrentScene() const;
    // What stands under this key and counts there; nothing when the key is absent.
    std::vector<AdvEntry> Entries(std::string_view inKey) const;
    std::optional<AdvEntry> Entry(std::string_view inKey) const;

private:
    const JsonValue* m_json;
};

}
