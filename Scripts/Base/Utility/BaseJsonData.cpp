#include "Scripts/Base/Utility/BaseJsonData.h"

#include "Scripts/Base/Utility/JsonUtil.h"

namespace Morvek {

int BaseJsonData::getJsonIntResult(const JsonValue& inData, std::string_view inKey)
{
    return inData.Contains(inKey) ? JsonUtil::toInt(inData[inKey]) : EMPTY_INT;
}

int64_t BaseJsonData::getJsonLongResult(const JsonValue& inData, std::string_view inKey)
{
    return inData.Contains(inKey) ? JsonUtil::toLong(inData[inKey]) : EMPTY_LONG;
}

uint64_t BaseJsonData::getJsonULongResult(const JsonValue& inData, std::string_view inKey)
{
    return inData.Contains(inKey) ? JsonUtil::toULong(inData[inKey]) : EMPTY_ULONG;
}

float BaseJsonData::getJsonFloatResult(const JsonValue& inData, std::string_view inKey)
{
    return inData.Contains(inKey) ? JsonUtil::toFloat(inData[inKey]) : EMPTY_FLOAT;
}

std::string BaseJsonData::getJsonStringResult(const JsonValue& inData, std::string_view inKey)
{
    return inData[inKey].ToText();
}

bool BaseJsonData::getJsonBoolResult(const JsonValue& inData, std::string_view inKey)
{
    return inData.Contains(inKey) ? JsonUtil::toBool(inData[inKey]) : EMPTY_BOOL;
}

}
