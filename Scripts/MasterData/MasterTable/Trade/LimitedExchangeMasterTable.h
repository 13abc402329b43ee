/*
 * Keeps the records of the limited exchanges and answers when one closes. The lookup goes by
 * ExchangeId through the base class, and the date comes back as text that the caller has to parse.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct LimitedExchangeMaster {
    int ExchangeId;
    std::string_view Name;
    int Type;
    std::string_view OpenDateTime, CloseDateTime;

    RECORD(LimitedExchangeMaster, ExchangeId, Name, Type, OpenDateTime, CloseDateTime)
};

class LimitedExchangeMasterTable final : public AbstractMasterTable<LimitedExchangeMaster> {
public:
    /* The view is not a copy: it points at the row's text and is good only while that text lives.
       A null row gives an empty view. */
    static std::string_view GetCloseDateTime(int inExchangeId)
    {
        const Row* const row = firstOrException({{&Row::ExchangeId, inExchangeId}});
        return row ? row->CloseDateTime : "";
    }
};

}
