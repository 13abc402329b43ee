/*
 * Splits the hurt swords of a reply into those that can be repaired now and those still burnt out,
 * and feeds the first group to the scroll view. Initialize refreshes the player's store, builds
 * the list and loads the view's assets; afterwards CheckSwordListItems moves recovered swords from
 * the waiting list to the shown one. A press in the view yields a serial id, which is looked up in
 * the store before the record is sent on.
 */
#include "Scripts/Scenes/Repair/RepairSwordScroll.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Scenes/Repair/RepairSelectSwordScrollView.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

VIEW(RepairSwordScroll, m_repairSelectSwordScrollView, m_otRepairListTextGO)

Task<> RepairSwordScroll::Initialize(OrderedMap<int, RParty> inParties, OrderedMap<int, RSwordAndEquip> inSwords,
                                     CancellationToken inToken)
{
    // Before the unhurt swords are dropped from the map, so that the store isn't updated with the
    // hurt ones alone.
    PlayerData::Current().SwordPartyData->UpdateData(OrderedMap<int, RParty>(), inSwords);
    // Nobody looks at the others here, and a large castle has thousands.
    inSwords.RemoveIf([](const auto& entry) { return entry.second.hp >= entry.second.hp_max; });
    m_swordRepairTargetPartyData.UpdateData(inParties, inSwords, {}, {}, {}, false, true);
    exclude();

    // The view is given a pointer to the member, so a sword added by CheckSwordListItems lands in
    // the data it already holds.
    m_repairSelectSwordScrollView->InitializeData(&m_swordRepairTargetPartyData);
    std::vector<Asset> assets;
    m_repairSelectSwordScrollView->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    m_repairSelectSwordScrollView->InitializeScrollview();

    answer(m_repairSelectSwordScrollView->OnPressSelectButtonObservable(), [this](int serialId) {
        m_swordSelectedSubject.Send(PlayerData::Current().SwordPartyData->GetSwordBySerialId(serialId));
    });
}

void RepairSwordScroll::exclude()
{
    // The predicate also fills the waiting list: a hurt sword of Normal status that is burnt out
    // leaves the list but is kept there, while one with full hp or another status is simply
    // dropped.
    std::erase_if(m_swordRepairTargetPartyData.SwordList, [this](const Shared<SwordBaseData>& sword) {
        if (sword->Hp >= sword->HpMax || sword->SwordStatus != SwordData::SwordStatusEnum::Normal)
            return true;
        if (!SwordData::IsBurnout(sword->GetFatigue()))
            return false;
        m_burnoutSwordBaseDataList.push_back(sword);
        return true;
    });
}

void RepairSwordScroll::CheckSwordListItems()
{
    const size_t admitted = std::erase_if(m_burnoutSwordBaseDataList, [this](const Shared<SwordBaseData>& sword) {
        if (SwordData::IsBurnout(sword->GetFatigue()))
            return false;
        m_swordRepairTargetPartyData.AddSword(sword);
        return true;
    });
    // Without this the view would update its items on every frame.
    if (admitted == 0)
        return;
    m_repairSelectSwordScrollView->UpdateSwordListItems();
    m_otRepairListTextGO->SetActive(false);
}

void RepairSwordScroll::DisplayScrollView()
{
    CheckSwordListItems();
    m_otRepairListTextGO->SetActive(m_swordRepairTargetPartyData.SwordList.empty());
    m_repairSelectSwordScrollView->ResetSelectedMarker();
    if (!m_swordRepairTargetPartyData.SwordList.empty())
        m_repairSelectSwordScrollView->GoToSlot(0);
}

void RepairSwordScroll::RemoveSwordBySerialId(int inSerialId)
{
    m_repairSelectSwordScrollView->RemoveSwordById(inSerialId);
}

}
