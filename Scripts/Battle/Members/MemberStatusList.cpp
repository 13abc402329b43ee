/*
 * Hands the swords of a party to their cells, for showing them or for playing their recovery.
 */
#include "Scripts/Battle/Members/MemberStatusList.h"

#include "Scripts/Battle/Members/MemberStatus.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Sortie/SwordInfo.h"

namespace Morvek {

VIEW(MemberStatusList, Member)

MemberStatus& MemberStatusList::cellOf(const SwordInfo& inSword) const
{
    // partyOrder counts from 1, so sword 1 gets cell 0; at() throws for an order without a cell.
    return *Member.at(size_t(inSword.partyOrder - 1));
}

void MemberStatusList::SetPartyMemberInfo(const Swords& inSwords)
{
    for (int index = 0; const Shared<SwordInfo>& sword : inSwords)
        cellOf(*sword).SetPartyMemberInfoEach(*sword, index++);
}

Task<> MemberStatusList::PlayRecovery(const Swords& inSwords, Recovered inWhat, CancellationToken inToken)
{
    std::vector<Task<>> cells;
    for (int index = 0; const Shared<SwordInfo>& sword : inSwords) {
        if (sword->SerialId != 0 && !CurrentSortie::IsDefeated(sword->SerialId))
            cells.push_back(cellOf(*sword).PlayRecovery(sword, index, inWhat, inToken));
        // Counts skipped swords too: if the second has fallen, the third still plays with index 2.
        ++index;
    }
    return WhenAll(std::move(cells));
}

}
