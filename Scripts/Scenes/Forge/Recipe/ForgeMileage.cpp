/*
 * Fills the forge's two mileage displays with text and works out what a forging earns from a table
 * of points by item id.
 */
#include "Scripts/Scenes/Forge/Recipe/ForgeMileage.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Widgets/Buttons/CheckBoxTextButton.h"

namespace Morvek {

VIEW(HeaderMileagePoint, m_headerText, m_beforeText, m_afterText)
VIEW(ForgeMileageContent, m_mileagePointText, m_mileageSetCheckButton)

void HeaderMileagePoint::Set(const ForgeData& inForgeData, int inPoint) const
{
    m_headerText->SetText(StringExtensions::ToFormat(LocalizationKeys::SCENE::FORGE::SWORD_MILEAGE_POINT_HEADER,
                                                     inForgeData.MileageSwordText()));
    m_beforeText->SetText(std::to_string(inPoint));
    m_afterText->SetText(std::to_string(inForgeData.ForgeApi.mileage->exchange_point));
}

// Colours the gathered points alone; the header and the price keep their colour.
void HeaderMileagePoint::SetPointColor(Color inColor) const { m_beforeText->SetColor(inColor); }

int ForgeMileageContent::PointsFor(const OrderedMap<int, int>& inBillPoints, int inBillId, int inSwordCount)
{
    // The entry for id 0 counts for every forging, and an item's own entry comes on top. With 10
    // points for id 0 and 5 for id 3, ten swords with item 3 earn (10 + 5) * 10 = 150, and without
    // an item 100. An id of 0 adds nothing more, so its entry isn't counted twice.
    const auto pointsOf = [&inBillPoints](int id) { return inBillPoints.Contains(id) ? *inBillPoints.Find(id) : 0; };
    return (pointsOf(0) + (inBillId > 0 ? pointsOf(inBillId) : 0)) * inSwordCount;
}

void ForgeMileageContent::UpdatePoint(int inPoint) const
{
    m_mileagePointText->SetText(
        StringExtensions::ToFormat(LocalizationKeys::COMMON::TEXT::STATS_PLUS, StringExtensions::ToComma(inPoint)));
}

}
