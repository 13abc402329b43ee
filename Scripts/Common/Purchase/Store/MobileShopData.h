#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The age that the player has declared, and what a minor may still spend this month. All of it stays on the device,
// and goes by the server's date.
class MobileShopData {
public:
    enum class Age { Under16 = 1, Over16Under17, Over18 };

    struct PurchaseDay {
        int Year = 0, Month = 0, Day = 0;
        int Age = int(Age::Under16); // until one is declared, the lowest cap holds

        bool IsToDay() const;
        MobileShopData::Age DeclaredAge() const { return MobileShopData::Age(Age); }

        RECORD(PurchaseDay, Year, Month, Day, Age)
    };

    static PurchaseDay GetPurchaseDay();
    static void SavePurchaseDay(Age inAge);

    // What is left of a minor's monthly cap. May be negative.
    static int GetAccountingLimit(Age inAge);
    // A minor can't afford a price that is no number.
    static bool IsWithinLimit(Age inAge, std::string_view inPrice);
    static void AddAccounting(int inPrice);
    // Begins a new total when the month has changed.
    static void ResetAccounting();
};

}
