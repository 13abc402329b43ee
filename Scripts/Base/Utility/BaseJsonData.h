#pragma once

#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Base of records that read their fields from a JSON tree by hand, with fixed values for what is missing.
class BaseJsonData {
public:
    static constexpr int EMPTY_INT = -1;
    static constexpr int64_t EMPTY_LONG = -1;
    static constexpr uint64_t EMPTY_ULONG = 0;
    static constexpr float EMPTY_FLOAT = 0;
    static constexpr const char* EMPTY_STRING = "";
    static constexpr bool EMPTY_BOOL = false;

protected:
    static int getJsonIntResult(const JsonValue& inData, std::string_view inKey);
    static int64_t getJsonLongResult(const JsonValue& inData, std::string_view inKey);
    static uint64_t getJsonULongResult(const JsonValue& inData, std::string_view inKey);
    static float getJsonFloatResult(const JsonValue& inData, std::string_view inKey);
    static std::string getJsonStringResult(const JsonValue& inData, std::string_view inKey);
    static bool getJsonBoolResult(const JsonValue& inData, std::string_view inKey);
};

}
