/*
 * Reads the voice categories of an anniversary out of their text form, and finds the anniversary a
 * year belongs to and whether it is released.
 */
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceMasterTable.h"

#include "Engine/Core/Strings.h"
#include "Scripts/MasterData/ReleaseDate.h"

namespace Morvek {

std::vector<int> AnniversaryVoiceMasterTable::GetCategoryList(int inAnniversaryId)
{
    const Row* const row = GetData(inAnniversaryId);
    if (!row)
        return {};

    std::vector<int> categories;
    for (const std::string_view piece : Strings::Split(row->CategoryIds, ';')) {
        // Pieces are trimmed first, so "12; 34" gives 12 and 34. A single piece that yields no
        // integer, or one too large for int, makes the whole call throw.
        const std::optional<int64_t> category = Strings::ToInteger(Strings::Trim(piece));
        if (!category || !std::in_range<int>(*category))
            throw std::invalid_argument(Format("\"{}\" is no list of voice categories", row->CategoryIds));
        categories.push_back(int(*category));
    }
    return categories;
}

// Parses the whole list, so a malformed later piece throws here too.
int AnniversaryVoiceMasterTable::GetCategoryFirst(int inAnniversaryId)
{
    const std::vector<int> categories = GetCategoryList(inAnniversaryId);
    return categories.empty() ? 0 : categories.front();
}

int AnniversaryVoiceMasterTable::GetAnniversaryId(int inYears)
{
    const Row* const row = Row::OfYear(inYears, everyRow());
    return row ? row->AnniversaryId : 0;
}

bool AnniversaryVoiceMasterTable::IsReleased(int inAnniversaryId)
{
    // An unknown id simply counts as not released, without a report.
    const Row* const row = first({{&Row::AnniversaryId, inAnniversaryId}});
    // The qualified name is needed, as the plain one would find this class's own method, which
    // takes an id.
    return row && Morvek::IsReleased(row->ReleasedAt);
}

}
