/*
 * Keeps a row for each request item and lets one at a time be checked. SetAssetLoad has to come
 * first, since it fills m_bills and queues the pictures; Initialize then clones the rows, which
 * the other methods need. The choice is not stored: GetUseBillIndex reads it from the rows'
 * toggles each time.
 */
#include "Scripts/Common/Recipes/BillUse.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(BillUse, m_billUseInfoTemplate)

void BillUse::SetAssetLoad(std::vector<Asset>& ioAssetList, const std::vector<int>& inBillIds)
{
    // Given its full size before the loop, because each entry's Thumbnail is handed to the asset
    // list as the place for the picture; growing the vector later could move the entries.
    m_bills.resize(inBillIds.size());
    for (size_t index = 0; index < inBillIds.size(); ++index) {
        const int id = m_bills[index].SelfBillId = inBillIds[index];
        const std::string path = AssetPathUtil::GetAssetbundleCommonPath(Format("UI/Bill/ItemThum/ItemThum_{}", id),
                                                                         AssetPathUtil::TypeEnum::png);
        ioAssetList.emplace_back(path, m_bills[index].Thumbnail);
        CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, id, ItemType::CONSUMABLES, SizeCategory::M);
    }
}

void BillUse::Initialize()
{
    for (BillUseData& bill : m_bills) {
        UseItemInfo& row = Clone(*m_billUseInfoTemplate, &GetGameObject());
        bill.Row = &row;
        row.Initialize();
        row.SetItem(
            std::string(ConsumableMasterTable::GetData(bill.SelfBillId)->ShortDescription),
            CommonItemManager::Instance()->GetItemSprite(bill.SelfBillId, ItemType::CONSUMABLES, SizeCategory::M));
        answer(row.UseCheckObservable(), [this, &row](bool isOn) { onChecked(row, isOn); });
    }
    // Fills in the counts at once, with a use amount of 1 unless another has been set.
    ResetAmount(m_useAmount);
}

void BillUse::onChecked(const UseItemInfo& inRow, bool inIsOn)
{
    // A row that is switched on clears the others; one that is switched off leaves them alone.
    for (const BillUseData& other : m_bills) {
        if (inIsOn && other.Row != &inRow)
            other.Row->ResetToggle();
    }
    // Read back from the toggles, so that unchecking the only chosen row sends nullptr and the
    // listener can clear its picture.
    const int chosen = GetUseBillIndex();
    m_selectCheckBillImageSubject.Send(chosen < 0 ? nullptr : m_bills[size_t(chosen)].Thumbnail);
}

void BillUse::ResetAmount(int inUseAmount)
{
    // Remembered so that UpdateNum can refresh the rows without being told the amount again.
    m_useAmount = inUseAmount;
    for (const BillUseData& bill : m_bills)
        bill.Row->SetAmount(UserItemDataManager::GetItemNum(bill.SelfBillId), m_useAmount);
}

void BillUse::UpdateNum()
{
    for (const BillUseData& bill : m_bills)
        bill.Row->ResetToggle();
    ResetAmount(m_useAmount);
}

int BillUse::GetUseBillIndex() const
{
    const auto chosen = std::ranges::find_if(m_bills, [](const BillUseData& bill) { return bill.Row->IsCheckOn(); });
    // The place in m_bills, which is the order of the ids given to SetAssetLoad: with only the
    // third row checked, this is 2.
    return chosen == m_bills.end() ? -1 : int(chosen - m_bills.begin());
}

int BillUse::GetUseBillId() const
{
    const int chosen = GetUseBillIndex();
    return chosen < 0 ? 0 : m_bills[size_t(chosen)].SelfBillId;
}

}
