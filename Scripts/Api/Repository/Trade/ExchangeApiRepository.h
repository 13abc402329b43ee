/*
 * Declares the exchange requests as static functions that return tasks; the replies are only
 * forward-declared, so a caller that reads one must include its record header.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct ExchangeBuyApi;
struct ExchangeIndexApi;

// The exchange counter, where collected items become goods.
class ExchangeApiRepository {
public:
    static constexpr const char* EXCHANGE_ID = "exchange_id";
    static constexpr const char* CONTENTS_ID = "contents_id";

    static Task<ExchangeIndexApi> Index(CancellationToken inToken);
    static Task<ExchangeBuyApi> Buy(int inExchangeId, int inContentsId, CancellationToken inToken);
};

}
