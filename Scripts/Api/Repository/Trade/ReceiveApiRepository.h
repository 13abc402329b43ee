#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct ReceiveGetApi;
struct ReceiveHistoryApi;
struct ReceiveListApi;

// The gift box. Its entries are sorted by a key and an order, and filtered by types of items and swords.
class ReceiveApiRepository {
public:
    static Task<ReceiveListApi> List(int inSortType, int inOrder, std::vector<int> inItemType,
                                     std::vector<int> inSwordType, CancellationToken inToken);
    static Task<ReceiveHistoryApi> History(int inSortType, int inOrder, const std::vector<int>& inItemType,
                                           const std::vector<int>& inSwordType, CancellationToken inToken);
    static Task<ReceiveGetApi> Get(std::vector<int> inSerialIds, int inSortType, int inOrder,
                                   std::vector<int> inItemType, std::vector<int> inSwordType,
                                   CancellationToken inToken);
};

}
