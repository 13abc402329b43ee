#pragma once

#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Records/Rows/RParameterUp.h"

namespace Morvek {

class StatusUpPopupItem;

struct StatusUpArguments final : AbstractPopupArguments {
    using Entries = std::vector<std::pair<Shared<SwordBaseData>, RParameterUp>>;

    StatusUpArguments(Entries inStatusUpDic, bool inIsUpdated)
        : StatusUpDic(std::move(inStatusUpDic)), IsUpdated(inIsUpdated)
    {
    }

    Entries StatusUpDic; // in the order of the rows
    bool IsUpdated;      // the swords' records hold the raised values already
};

// What swords have gained with their new levels, a row for each.
class StatusUpPopup final : public AbstractPopupWith<StatusUpArguments> {
    COMPONENT(StatusUpPopup, AbstractPopup)
public:
    // For swords whose records hold the raised values already. Done when it has closed.
    static Task<> ShowGains(std::vector<RParameterUp> inGains, CancellationToken inToken);

private:
    Task<> onInitialize(Shared<StatusUpArguments> inArguments, CancellationToken inToken) override;

    Ref<StatusUpPopupItem> m_itemPrefab;              // the only row, or what the rows are copied from
    float m_heightWithoutRows = 0, m_heightOfRow = 0; // of the window, which is no higher than its rows need
};

}
