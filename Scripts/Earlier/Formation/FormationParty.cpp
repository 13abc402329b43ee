/*
 * Turns presses on a party's slots into a selection, card pictures and changes to the party
 * itself. A press records slot and sword in the FormationReplaceManager, and a later removal reads
 * them back from there. InitializeParty has to run before any press, as it finds that manager.
 * Loads and removals run as tasks that the button handlers don't wait for.
 */
#include "Scripts/Earlier/Formation/FormationParty.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Earlier/Formation/FormationPartyTab.h"
#include "Scripts/Earlier/Formation/FormationReplaceManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(FormationParty, m_partyUI, m_swordUI, m_partyTabList)

void FormationParty::InitializeParty()
{
    m_managerClass = GetComponent<FormationReplaceManager>();
    showSwordChoice(false);
}

void FormationParty::UpdateTabUi(PartyPlace inShownParty)
{
    for (const Ref<FormationPartyTab>& tab : m_partyTabList) {
        if (tab)
            tab->UpdatePartyUI(inShownParty);
    }
}

// A filled slot gets its card loaded and the view stays as it is; an empty one has no card, so the
// choice of swords opens at once.
void FormationParty::OnPressChangeSwordMobile(int inSlot, Shared<SwordBaseData> inSword,
                                              ReplaceablePartyPageType::DetailStatus)
{
    pick(inSlot, inSword.Get());
    if (inSword)
        LoadCardAsset(std::move(inSword)).Forget();
    else
        showSwordChoice(true);
}

void FormationParty::OnPressChangeSwordWebGL(int inSlot, Shared<SwordBaseData> inSword)
{
    pick(inSlot, inSword.Get());
    showSwordChoice(true);
}

// The pick comes first because the removal takes slot and serial id from the manager, not from
// these arguments. With an empty slot nothing is sent.
void FormationParty::OnPressRemoveSwordWebGL(int inSlot, Shared<SwordBaseData> inSword)
{
    pick(inSlot, inSword.Get());
    if (inSword)
        removeSwordProcess({}).Forget();
}

void FormationParty::OnPressOpenEquipmentUi(int inSlot, Shared<SwordBaseData> inSword)
{
    pick(inSlot, inSword.Get());
    if (inSword)
        LoadCardAsset(std::move(inSword)).Forget();
}

Task<> FormationParty::LoadCardAsset(Shared<SwordBaseData> inSword)
{
    const bool isHurt = SwordData::GetInjury(inSword->Hp, inSword->HpMax) >= SwordData::MEDIUM_INJURY;
    const std::string cardPath =
        SwordData::GetCardPath(inSword->SwordId, isHurt ? SwordData::CARD_INJURY : SwordData::CARD_NORMAL);
    const std::string namePath = SwordData::GetCardNamePath(inSword->BaseId);
    if (Contains(m_unloadCards, cardPath))
        co_return;
    // The list is emptied as it is handed over, so until the new load is done no old path can make
    // a request return early.
    AssetBundleManager::Instance()->BundleListUnload(std::exchange(m_unloadCards, {}));

    Ref<Sprite> card, name;
    {
        const InputLock lock;
        const std::vector<Asset> pictures {Asset(cardPath, card), Asset(namePath, name)};
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(pictures, DestroyToken());
    }
    m_unloadCards = {cardPath, namePath};
    m_managerClass->FormationParty_SetCardImageAssetBundle(card, name);
}

void FormationParty::showSwordChoice(bool inIsShown)
{
    m_swordUI->SetActive(inIsShown);
    m_partyUI->SetActive(!inIsShown);
}

void FormationParty::pick(int inSlot, const SwordBaseData* inSword)
{
    FormationReplaceManager::SoundPlaySelectSE();
    // Without this, an empty slot would keep the sword picked before: after serial id 40 in slot
    // 2, picking an empty slot 3 leaves slot 3 with serial id -1.
    m_managerClass->FormationParty_SelectBtn_SelectClear();
    m_managerClass->FormationParty_SelectBtn_SetSlot(inSlot);
    if (inSword)
        m_managerClass->FormationParty_SelectBtn_SetSwordInfo(inSword->SerialId, inSword->SwordId);
}

Task<> FormationParty::removeSwordProcess(std::function<void()> inThen)
{
    const Ref<ReplaceablePartyScrollController> pager = m_managerClass->PartyScrollClass;
    // Worked out before the wait, so turning the page meanwhile doesn't change which party is
    // meant.
    const PartyNumber party = pager->GetPartyIdCalcOffset(pager->GetCurrentPartyId().Number(), 1);
    const PartyRemoveSwordApi reply = co_await PartyApiRepository::RemoveSword(
        party.Place(), m_managerClass->PartySelectedSlot, m_managerClass->PartySelectedSwordSerialID, DestroyToken());
    pager->UpdateParty(reply.party);
    if (inThen)
        inThen();
}

}
