#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Swords/ForgeApi.h"

namespace Morvek {

class ForgeData;

// What the forge has to tell and to ask. The first three are done when their popup is there, the others when it has
// closed.
class ForgeDialogs {
public:
    // And offers the shop.
    static Task<> TellOfShortage(std::string inItemName, CancellationToken inToken);
    static Task<> TellNoRoomToComplete(CancellationToken inToken);
    static Task<> TellNoRoomForHelp(CancellationToken inToken);

    static Task<bool> AskWithoutMileage(const ForgeData& inData, CancellationToken inToken);
    static Task<bool> TellOfMileageExchange(const ForgeData& inData, const RMileage::RExchange& inExchange,
                                            CancellationToken inToken);
    static Task<bool> TellMileageHasEnded(CancellationToken inToken);
    static Task<bool> TellOfConvertedPoints(const ForgeApi::RMileage::RConvert& inConvert, CancellationToken inToken);
};

}
