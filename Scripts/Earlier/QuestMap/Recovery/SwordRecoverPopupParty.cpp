/*
 * Passes the popup's questions and updates on to the rows of the party. The Check methods that
 * return a value ask whether at least one member would gain from an item, the button methods
 * settle who may take it alone, and the Play methods show the recovery on each row that is set. A
 * row has no sword until UpdatePartyStatus gives it one, so that comes first.
 */
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupParty.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupMember.h"
#include "Scripts/Player/Sortie/ConfPartyStatusDataManager.h"
#include "Scripts/Player/Sortie/SwordInfo.h"

namespace Morvek {

VIEW(SwordRecoverPopupParty, Members)

void SwordRecoverPopupParty::UpdatePartyStatus(PartyNumber inParty)
{
    // partyOrder counts from 1: order 3 goes to Members[2]. An order without a row, 0 included,
    // makes at() throw. The index follows the list, not the slot.
    for (int index = 0; const Shared<SwordInfo>& sword : ConfPartyStatusDataManager::GetPartySwordData(inParty))
        Members.at(size_t(sword->partyOrder - 1))->UpdateMemberStatus(sword, index++);
}

bool SwordRecoverPopupParty::CheckIsRecoverByHpItems() const
{
    return std::ranges::any_of(Members, [](const auto& member) { return member->CheckCanHpRecover(); });
}

bool SwordRecoverPopupParty::CheckCanFatigueRecover(int inItemMaxChargeNum) const
{
    return std::ranges::any_of(Members,
                               [=](const auto& member) { return member->CheckCanFatigueRecover(inItemMaxChargeNum); });
}

void SwordRecoverPopupParty::ShowFatigue(int inItemMaxChargeNum)
{
    for (const Ref<SwordRecoverPopupMember>& member : Members)
        member->ShowFatigue(inItemMaxChargeNum);
}

// An amount of 0 fails the first condition for every member, so all buttons go off.
void SwordRecoverPopupParty::ResetMemberListUseBtnActive() { CheckMemberListUseBtnActive(0, 0); }

void SwordRecoverPopupParty::CheckMemberListUseBtnActive(int inItemAmount, int inItemMaxChargeNum)
{
    for (const Ref<SwordRecoverPopupMember>& member : Members)
        member->UseBtn->SetInteractable(inItemAmount > 0 && member->CheckCanFatigueRecover(inItemMaxChargeNum));
}

Task<> SwordRecoverPopupParty::PlayFatigueRecovery(CancellationToken inToken)
{
    for (const Ref<SwordRecoverPopupMember>& member : Members) {
        // Each row is awaited before the next begins, so the effects add up over the party.
        if (member->IsSetMember())
            co_await member->PlayFatigueRecovery(inToken);
    }
}

Task<> SwordRecoverPopupParty::PlayHpRecovery(CancellationToken inToken)
{
    std::vector<Task<>> members;
    for (const Ref<SwordRecoverPopupMember>& member : Members) {
        if (member->IsSetMember())
            members.push_back(member->PlayHpRecovery(inToken));
    }
    // All the calls were made in the loop above, so every row has read the store before the common
    // wait begins.
    return WhenAll(std::move(members));
}

}
