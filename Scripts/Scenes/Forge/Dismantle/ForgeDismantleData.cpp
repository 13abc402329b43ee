/*
 * Decides which swords are listed and keeps the serial ids of the chosen ones. Every public change
 * sends one message at its end, even if nothing changed, so listeners read the state anew.
 */
#include "Scripts/Scenes/Forge/Dismantle/ForgeDismantleData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Common/SwordLists/ScrollviewSword.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

ForgeDismantleData::ForgeDismantleData(const Maybe<ForgeApi::RDuty>& inDuty)
{
    if (inDuty)
        m_dutySwordIdList = inDuty->SerialIds();
}

bool ForgeDismantleData::IsListed(const SwordBaseData& inSword) const
{
    using List = ScrollviewSword;
    // With the filter off locked swords are listed, yet add() still refuses them.
    if (CanDismantleSwordShowCheck && !List::checkIsSwordNorLocked(inSword))
        return false;
    return !List::checkIsParty(inSword) && !List::checkIsSecretary(inSword) && List::checkIsSwordStatusNormal(inSword)
        && !Contains(m_dutySwordIdList, inSword.SerialId);
}

bool ForgeDismantleData::IsDismantleSelectSwordBySerialId(int inSerialId) const
{
    return Contains(m_selectDismantleSwordList, inSerialId);
}

void ForgeDismantleData::add(const SwordBaseData& inSword)
{
    // A refusal is silent. With 29 chosen one more is taken, with 30 none.
    if (!IsMaxSelect() && ScrollviewSword::checkIsSwordNorLocked(inSword)
        && !IsDismantleSelectSwordBySerialId(inSword.SerialId))
        m_selectDismantleSwordList.push_back(inSword.SerialId);
}

void ForgeDismantleData::AddSelectSwordList(const SwordBaseData& inSword)
{
    add(inSword);
    m_selectSwordSubject.Send();
}

void ForgeDismantleData::RemoveSelectSwordList(int inSerialId)
{
    std::erase(m_selectDismantleSwordList, inSerialId);
    m_selectSwordSubject.Send();
}

void ForgeDismantleData::RemoveLocked(std::span<const Shared<SwordBaseData>> inSwords)
{
    for (const Shared<SwordBaseData>& sword : inSwords) {
        // Chosen swords that are not in inSwords stay chosen.
        if (ScrollviewSword::checkIsSwordLocked(*sword))
            std::erase(m_selectDismantleSwordList, sword->SerialId);
    }
    m_selectSwordSubject.Send();
}

void ForgeDismantleData::AddAllSelect(std::span<const Shared<SwordBaseData>> inSwords)
{
    // Earlier picks do not count towards the limit: of 40 unlocked swords the first 30 in the
    // given order are taken.
    m_selectDismantleSwordList.clear();
    for (const Shared<SwordBaseData>& sword : inSwords)
        add(*sword);
    m_selectSwordSubject.Send();
}

}
