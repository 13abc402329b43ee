#pragma once

#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Values of the server's free JSON trees, which write numbers also as texts. A missing value is a null; a text that
// is no such number or flag is an invalid_argument.
class JsonUtil {
public:
    static int toInt(const JsonValue& inValue); // -1 when missing
    static uint32_t toUInt(const JsonValue& inValue);
    static int64_t toLong(const JsonValue& inValue);
    static uint64_t toULong(const JsonValue& inValue);
    static bool toBool(const JsonValue& inValue);
    static float toFloat(const JsonValue& inValue);

    static bool isExistsMember(const JsonValue& inValue);
    static OrderedMap<std::string, JsonValue> ToDictionary(const JsonValue& inValue);
    static JsonValue::List ToArray(const JsonValue& inValue);
    // Parties, slots, swords and equipment come as a list or as an object keyed by number. The elements of a list are
    // numbered from 1.
    using Numbered = std::pair<int, const JsonValue&>;
    static std::vector<Numbered> ToNumbered(const JsonValue& inValue);

    template<class T>
        requires requires { T::Record(); }
    static std::string ToLintJson(const T& inRecord)
    {
        return Json::Write(inRecord, true);
    }
    static std::string ToLintJson(std::string_view inText);
};

}
