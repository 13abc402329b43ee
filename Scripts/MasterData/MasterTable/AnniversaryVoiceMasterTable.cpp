/*
 * Answers questions about anniversaries from their voice rows: which voice categories belong to
 * one, which one belongs to a number of years, and whether it is released. GetCategoryFirst builds
 * on GetCategoryList, and both take a missing row as an anniversary without categories.
 */
#include "Scripts/MasterData/MasterTable/AnniversaryVoiceMasterTable.h"

#include "Scripts/MasterData/ReleaseDate.h"

#include <ranges>

namespace Morvek {

std::vector<int> AnniversaryVoiceMasterTable::GetCategoryList(int inAnniversaryId)
{
    const Row* const row = GetData(inAnniversaryId);
    if (!row)
        return {};

    std::vector<int> categories;
    for (const auto piece : row->CategoryIds | std::views::split(';')) {
        const char* const end = piece.data() + piece.size();
        int category = 0;
        // The number must fill the whole piece. "12;5" gives 12 and 5, while "3x", "1;;2" and "1;"
        // throw. An empty text has no pieces at all and gives an empty list.
        if (piece.empty() || std::from_chars(piece.data(), end, category).ptr != end)
            throw std::invalid_argument(Format("\"{}\" is no list of voice categories", row->CategoryIds));
        categories.push_back(category);
    }
    return categories;
}

int AnniversaryVoiceMasterTable::GetCategoryFirst(int inAnniversaryId)
{
    const std::vector<int> categories = GetCategoryList(inAnniversaryId);
    return categories.empty() ? 0 : categories.front();
}

int AnniversaryVoiceMasterTable::GetAnniversaryId(int inYears)
{
    const Row* const row = firstOrException({{&Row::ConditionValue01, inYears}});
    return row ? row->AnniversaryId : 0;
}

bool AnniversaryVoiceMasterTable::IsReleased(int inAnniversaryId)
{
    const Row* const row = first({{&Row::AnniversaryId, inAnniversaryId}});
    // The namespace is needed here, as the member of the same name hides the free function.
    return row && Morvek::IsReleased(row->ReleasedAt);
}

}
