/*
 * Keeps two records in the saved preferences: the declared age with the day of declaration, as
 * JSON, and the sum spent in a month, with that month and year beside it. Price checks subtract
 * the sum from the cap for the age, and each purchase adds to it.
 */
#include "Scripts/Common/Purchase/Store/MobileShopData.h"

#include "Engine/Core/Strings.h"
#include "Engine/Data/Json.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

namespace {

using Keys = PlayerPrefsKeyData;

constexpr std::array PURCHASE_AGE_LIMIT_DIC {5000, 20000, -1}; // for one month, by Age from 1; -1 is none

DateTimeParts today() { return DateTimeParts(PlayerData::Current().ServerTime); }

}

bool MobileShopData::PurchaseDay::IsToDay() const
{
    const DateTimeParts now = today();
    return Year == now.year && Month == now.month && Day == now.day;
}

MobileShopData::PurchaseDay MobileShopData::GetPurchaseDay()
{
    const std::string text = SaveUtill::GetString(Keys::PURCHASE_AGE_CHECK, "");
    // With nothing saved, the default has date zero, so IsToDay is false and the age counts as the
    // youngest.
    return text.empty() ? PurchaseDay() : Json::Read<PurchaseDay>(text);
}

void MobileShopData::SavePurchaseDay(Age inAge)
{
    const DateTimeParts now = today();
    SaveUtill::SetString(Keys::PURCHASE_AGE_CHECK, Json::Write(PurchaseDay {now.year, now.month, now.day, int(inAge)}));
}

int MobileShopData::GetAccountingLimit(Age inAge)
{
    // Under16 is 1 and reads entry 0: with 3000 spent, 5000 - 3000 leaves 2000. The stored sum is
    // taken as it stands, so ResetAccounting has to run first in a new month.
    return PURCHASE_AGE_LIMIT_DIC.at(size_t(inAge) - 1) - SaveUtill::GetInt(Keys::PURCHASE_ACCOUNTING, 0);
}

bool MobileShopData::IsWithinLimit(Age inAge, std::string_view inPrice)
{
    const std::optional<float> price = Strings::ToFloat(inPrice);
    // Adults pass before the cap is looked at, since their -1 would refuse every price from 0 up.
    return inAge == Age::Over18 || (price && *price <= float(GetAccountingLimit(inAge)));
}

void MobileShopData::AddAccounting(int inPrice)
{
    ResetAccounting(); // or the price would go with the old month's total
    SaveUtill::AddInt(Keys::PURCHASE_ACCOUNTING, inPrice, 0);
    SaveUtill::Save();
}

void MobileShopData::ResetAccounting()
{
    const DateTimeParts now = today();
    // The year counts too, or the same month a year later would continue the old sum.
    if (now.year == SaveUtill::GetInt(Keys::PURCHASE_NOW_YEAR, 0)
        && now.month == SaveUtill::GetInt(Keys::PURCHASE_NOW_MONTH, 0))
        return;
    SaveUtill::SetInt(Keys::PURCHASE_NOW_YEAR, now.year);
    SaveUtill::SetInt(Keys::PURCHASE_NOW_MONTH, now.month);
    SaveUtill::SetInt(Keys::PURCHASE_ACCOUNTING, 0);
}

}
