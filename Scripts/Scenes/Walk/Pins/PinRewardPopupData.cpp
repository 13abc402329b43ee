/*
 * Copies a reply about a pin into values of its own, with the locations put in order for the
 * popup.
 */
#include "Scripts/Scenes/Walk/Pins/PinRewardPopupData.h"

#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

PinRewardPopupData::PinRewardPopupData(const AbstractWalkPinApi& inResponse)
    : NewPin(inResponse.pin->Newest()), CumulativeWalkPoint(inResponse.cumulate_walk_point),
      CumulativeSecretaryPoint(inResponse.cumulate_secretary_point), LocationList(inResponse.pin->location)
{
    // IsSparrowBonus takes back() as the latest pin, which holds only in ascending order.
    std::ranges::stable_sort(LocationList, {}, &Pin::pin_no);
}

std::string PinRewardPopupData::Distance() const
{
    constexpr int DECIMALS = 1;
    // For example, 1250 becomes 1.25, then 12.5, rounds to 13 and gives 1.3.
    const float kilometres = float(NewPin.distance) / 1000;
    return StringExtensions::ToComma(std::round(double(kilometres) * 10) / 10, DECIMALS);
}

}
