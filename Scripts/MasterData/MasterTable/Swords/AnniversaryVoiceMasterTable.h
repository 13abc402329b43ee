#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// A set of voices for an anniversary.
struct AnniversaryVoiceMaster {
    int AnniversaryId;
    std::string_view Name;
    int Type;
    // Voice categories with ";" between them: the greeting, then the one that is spoken standing.
    std::string_view CategoryIds;
    int OrderNum;
    int ConditionValue01;        // after how many years: OfYear
    std::string_view ReleasedAt; // empty means always

    // A year without a row has that of the highest year before it.
    static const AnniversaryVoiceMaster* OfYear(int inYears, const std::vector<const AnniversaryVoiceMaster*>& inRows)
    {
        const AnniversaryVoiceMaster* found = nullptr;
        for (const AnniversaryVoiceMaster* const row : inRows) {
            const int from = row->ConditionValue01;
            if (from > 0 && from <= inYears && (!found || from > found->ConditionValue01))
                found = row;
        }
        return found;
    }

    RECORD(AnniversaryVoiceMaster, AnniversaryId, Name, Type, CategoryIds, OrderNum, ConditionValue01, ReleasedAt)
};

class AnniversaryVoiceMasterTable final : public AbstractMasterTable<AnniversaryVoiceMaster> {
public:
    static std::span<const Row> MasterList() { return all(); }
    static const Row* GetData(int inAnniversaryId)
    {
        return firstOrException({{&Row::AnniversaryId, inAnniversaryId}});
    }
    static bool IsAny(int inAnniversaryId) { return first({{&Row::AnniversaryId, inAnniversaryId}}); }
    static std::vector<int> GetAllIdByOrder() { return column(&Row::AnniversaryId, GetAllByOrder()); }
    static Rows GetAllByOrder() { return sortedBy(&Row::OrderNum, everyRow()); }
    static std::vector<int> GetCategoryList(int inAnniversaryId);
    static int GetCategoryFirst(int inAnniversaryId);
    static int GetAnniversaryId(int inYears);
    static bool IsReleased(int inAnniversaryId);
};

}
