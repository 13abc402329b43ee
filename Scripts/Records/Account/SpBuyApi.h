/*
 * Replies to purchases share one base with an optional currency and the price as text; the derived
 * types add no fields.
 */
#pragma once

#include "Scripts/Records/Rows/RResource.h"

namespace Morvek {

struct AbstractSpBuy {
    Maybe<RCurrency> currency;
    std::string purchase_price;

    RECORD(AbstractSpBuy, currency, purchase_price)
};

struct SpBuyandroidApi : AbstractSpBuy { };

struct SpBuyiosApi : AbstractSpBuy { };

struct SpBuyamazonApi : AbstractSpBuy { };
// /dummylogin/buyeditor
struct DummyloginBuyeditorApi : AbstractSpBuy { };

}
