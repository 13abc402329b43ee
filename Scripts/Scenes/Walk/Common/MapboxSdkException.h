#pragma once

#include "Scripts/Base/Logger/MorvekException.h"

namespace Morvek {

// A failure of the service that draws the map.
class MapboxSdkException final : public WalkException {
public:
    enum class ErrorType { Token, HttpRequest };

    MapboxSdkException(ErrorType inType, int inErrorValue, std::string inErrorMessage);
    // What the service refuses is logged, shown and reported.
    static void Report(ErrorType inType, int inErrorValue, std::string inErrorMessage);
    // For the report of a request, as JSON.
    static std::string MakeErrorMessage(std::string inUrl, int inResponseCode, std::string inErrorMessage);

private:
    static int makeErrorCode(ErrorType inType, int inErrorValue);
};

}
