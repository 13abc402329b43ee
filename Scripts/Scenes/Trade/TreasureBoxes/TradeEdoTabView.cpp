/*
 * Writes the treasure tab's item counts and room numbers into its texts. SetAssetLoad queues the
 * two event pictures, which have to be loaded before ShowItems hands them to the icons. The view
 * keeps no numbers of its own, so its callers repeat ShowItems and ShowRoom after each change.
 */
#include "Scripts/Scenes/Trade/TreasureBoxes/TradeEdoTabView.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Items/ItemIconAmount.h"

namespace Morvek {

VIEW(TradeEdoTabView, m_keyItem, m_resetItem, m_keyAmountText, m_resetAmountText, m_requiredKeysText,
     m_maximumNeededKeysText, m_remainingBoxesText, m_remainingBoxesTotalText)

namespace {

// The amount comes from UserItemDataManager and not from the model's Amount, so a change of the
// model alone does not alter the text.
void showItem(ItemIconView& outIcon, Ref<Sprite> inPicture, Text& outAmount, int inItemId, int inItemType)
{
    outIcon.Set(CommonItemManager::GetItemName(inItemId, inItemType), inPicture);
    outAmount.SetText(std::to_string(UserItemDataManager::GetItemNum(inItemId)));
}

}

void TradeEdoTabView::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const auto picture = [](const char* name) {
        return AssetPathUtil::GetAssetbundleEventCommonPath(Format("Edo/TextureSprite/{}", name),
                                                            AssetPathUtil::TypeEnum::png);
    };
    // Each path is queued together with the sprite member that belongs to it.
    ioAssetList.emplace_back(picture("PointItem"), m_keyPointItemSprite);
    ioAssetList.emplace_back(picture("ResetItem"), m_resetItemSprite);
}

void TradeEdoTabView::ShowItems(const TradeEdoModel& inModel)
{
    showItem(*m_keyItem, m_keyPointItemSprite, *m_keyAmountText, inModel.Keys.ItemId, inModel.Keys.ItemType);
    showItem(*m_resetItem, m_resetItemSprite, *m_resetAmountText, inModel.ResetItem.ItemId, inModel.ResetItem.ItemType);
}

void TradeEdoTabView::ShowRoom(const TreasureRoomData& inRoom, int inKeyCost)
{
    m_requiredKeysText->SetText(Format(LocalizationKeys::EVENT::EDO::TREASUREBOX_OPEN_USE_KEY_COUNT_TEXT, inKeyCost));
    // Keys for all boxes still closed: 12 boxes at a cost of 3 make 36. The number falls as boxes
    // are opened.
    m_maximumNeededKeysText->SetText(std::to_string(inKeyCost * inRoom.RemainingBoxes));
    m_remainingBoxesText->SetText(std::to_string(inRoom.RemainingBoxes));
    m_remainingBoxesTotalText->SetText(std::to_string(inRoom.TotalBoxes));
}

}
