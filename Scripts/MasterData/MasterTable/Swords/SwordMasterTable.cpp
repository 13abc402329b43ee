/*
 * Selects sword rows by id, by release and by form. SwordData tells which ids are the player's,
 * and the forms of one sword are found through their common BaseId.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/MasterData/ReleaseDate.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Morvek {

SwordMasterTable::Rows SwordMasterTable::GetDataList(std::span<const int> inSwordIdList)
{
    Rows found;
    std::string missing;
    for (const int id : inSwordIdList) {
        // This search does not report a miss, so the missing ids can be gathered first: 5 and 7
        // end up as "5,7" behind the prefix.
        if (const Row* row = first({{&Row::SwordId, id}}))
            found.push_back(row);
        else
            missing += Format("{}{}", missing.empty() ? "次のSwordIdのレコードが見つかりません：" : ",", id);
    }
    if (!missing.empty())
        throwMasterDataNotFountException(missing);
    return found;
}

SwordMasterTable::Rows SwordMasterTable::GetPlayerSword()
{
    return where([](const Row& row) { return SwordData::GetIsNormalSword(row.SwordId); });
}

SwordMasterTable::Rows SwordMasterTable::GetReleasedPlayerSword()
{
    return where([](const Row& row) { return SwordData::GetIsNormalSword(row.SwordId) && IsReleased(row.ReleasedAt); });
}

SwordMasterTable::Rows SwordMasterTable::GetUnreleasedPlayerSword()
{
    return where(
        [](const Row& row) { return SwordData::GetIsNormalSword(row.SwordId) && !IsReleased(row.ReleasedAt); });
}

int SwordMasterTable::GetUltimateSwordIdSelfExclusion(int inSwordId)
{
    const Row* const sword = GetData(inSwordId);
    if (!sword)
        return -1;
    for (const Row* form : where({{&Row::BaseId, sword->BaseId}})) {
        // Without the first condition a trained form would find itself.
        if (form->SwordId != inSwordId && form->IsKiwame())
            return form->SwordId;
    }
    return -1;
}

// The id is used as a BaseId too, so for a form whose id is not the BaseId of its group the answer
// is false.
bool SwordMasterTable::IsLetterOpen(int inSwordId)
{
    // Sorting by id makes the comparison of positions below meaningful. With forms 10, 11 and 12,
    // the letters of 10 can open if 11 is the trained one, but not if it is 12, as 11 then lies
    // between.
    const Rows forms = sortedBy(&Row::SwordId, where({{&Row::BaseId, inSwordId}}));
    const auto sword = Engine::Find(forms, inSwordId, &Row::SwordId);
    const auto trained = FindIf(forms, &Row::IsKiwame);
    if (!sword || !trained || sword == trained)
        return false;
    return IsReleased((*trained)->ReleasedAt) && trained == sword + 1;
}

std::string_view SwordMasterTable::GetSwordNameBySwordBaseId(int inSwordBaseId)
{
    // The forms share the BaseId, so the name is that of the first one found.
    const Row* const row = firstOrException({{&Row::BaseId, inSwordBaseId}}, "x.inSwordBaseId == {0}");
    return row ? row->Name : "";
}

}
