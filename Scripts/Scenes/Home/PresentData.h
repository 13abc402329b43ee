#pragma once

#include "Scripts/Base/Utility/BaseJsonData.h"

namespace Morvek {

// One entry of the gift box, read from a free tree.
class PresentData : public BaseJsonData {
public:
    static constexpr int TYPE_PRESENT = 0, TYPE_HISTORY = 1, TYPE_SUCCESS = 2, TYPE_FAILURE = 3;
    static constexpr int INIT_NUMBER = -1;

    PresentData(const JsonValue& inData, int inType);
    PresentData(const PresentData& inOther, int inType) : PresentData(inOther) { TypeContent = inType; }

    bool IsKobanBox() const;

    int SerialID;
    int FromID;
    std::string FromName;
    int ItemType;
    int ItemID;
    int ItemNum;
    std::string Name;
    int Reason;
    std::string Message;
    std::string CreatedAt;
    int TypeContent; // which list it stands in
};

}
