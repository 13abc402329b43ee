#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Sorting/SortPresentController.h"
#include "Scripts/Scenes/ReceiveBox/ReceiveBoxData.h"

namespace Morvek {

// The gift box's requests. A load is done when its list and all its icons are there.
class ReceiveBoxPopupModel final : public Counted {
public:
    Task<> LoadReceiveBoxData(SortAndAscDesc inSort, CancellationToken inToken);
    Task<> LoadHistoryData(SortAndAscDesc inSort, CancellationToken inToken);
    Task<> ReceiveReceiveItem(std::vector<int> inSerialIds, SortAndAscDesc inSort, CancellationToken inToken);

    const ReceiveBoxData& Data() const { return m_data; }
    int ReceivedItemTypeFlags() const { return m_receivedItemTypeFlags; } // since the box was opened

private:
    ReceiveBoxData m_data;
    int m_receivedItemTypeFlags = 0;
};

}
