#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Base/Utility/BaseJsonData.h"

namespace Morvek {

// A reservation campaign, read by hand from its JSON object. The popups take HomeIndexApi::REventReserve instead.
class EventReserveData : public BaseJsonData {
public:
    struct Stamp {
        bool IsCleared = false;
        bool IsChecked = false;
    };

    explicit EventReserveData(const JsonValue& inData); // throws for a stamp whose key is no number

    bool IsAllCleared() const; // also without any stamp

    std::string MiniBannerPath;
    int EventId;
    std::string Title;
    bool IsForceDisplay, IsLoginDisplay, IsLastDisplay;
    std::string ImagePath;
    int ButtonType;
    std::string ButtonText;
    OrderedMap<int, Stamp> Progress;
};

}
