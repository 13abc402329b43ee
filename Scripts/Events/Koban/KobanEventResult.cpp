/*
 * Fills the screen that reports a cleared floor. Initialize connects the tap that sets IsFinish,
 * which is how the screen tells its owner that it may close. The title, floor number, rewards and
 * background are set by separate calls, and each reward slot draws itself through
 * KobanEventResultItem.
 */
#include "Scripts/Events/Koban/KobanEventResult.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Events/Koban/KobanData.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(KobanEventResultItem, m_itemNumText, m_itemUnitText, m_bonusText, m_itemImage, m_bonusGO)
VIEW(KobanEventResult, m_bgNormalGO, m_bgAllGO, m_bgFirstClearGO, m_clearFloorTf, m_resultGetTextGO, m_itemsGO,
     m_eventBgButton, m_floorText, m_titleText, m_itemArray, m_kobanIncreaseGO)

void KobanEventResultItem::ShowItem(const ControllerSally::RReward& inReward)
{
    // Unpacks by position, so the order of the names must follow the order of the members in
    // RReward.
    const auto [type, id, count, bonus] = inReward;
    m_itemNumText->SetText(std::to_string(count));
    m_itemUnitText->SetText(ItemUtil::getUnit(type, id));
    m_itemImage->SetSprite(CommonItemManager::Instance()->GetItemSprite(id, type, SizeCategory::L));
    // Without a bonus the mark is hidden and its text emptied, so a slot that is filled again
    // keeps nothing of the previous reward.
    m_bonusGO->SetActive(bonus > 0);
    m_bonusText->SetText(
        bonus > 0 ? Format(LocalizationKeys::EVENT::KOBAN::QUEST_RESULT_BONUS_FORMAT, StringExtensions::ToComma(bonus))
                  : "");
}

void KobanEventResult::Initialize()
{
    answer(m_eventBgButton, [this] { IsFinish = true; });
    // The campaign mark is an optional reference, so a layout may do without it.
    if (m_kobanIncreaseGO)
        m_kobanIncreaseGO->SetActive(KobanData::IsCampaign());
}

void KobanEventResult::SetTitle()
{
    // With no event data the title stays as it was.
    if (const EventMaster* const event = EventMasterTable::GetData())
        m_titleText->SetText(event->Name);
}

void KobanEventResult::ShowNum(int inFloor) { m_floorText->SetText(StringUtil::GetZenKakuNumber(inFloor)); }

void KobanEventResult::ShowItems(const std::vector<ControllerSally::RReward>& inRewards)
{
    // Runs over the slots, not the rewards. With 3 slots and 1 reward the last two slots are
    // hidden; with 5 rewards the last two are not shown.
    for (size_t slot = 0; slot < m_itemArray.size(); ++slot) {
        m_itemArray[slot]->GetGameObject().SetActive(slot < inRewards.size());
        if (slot < inRewards.size())
            m_itemArray[slot]->ShowItem(inRewards[slot]);
    }
}

void KobanEventResult::SetBg(int inBackgroundId)
{
    constexpr int FIRST_CLEAR = 0, NORMAL = 1, ALL = 2;
    constexpr float CLEAR_FLOOR_TEXT_POS_Y = 45;
    // An id outside 0 to 2 changes nothing, so the background in place stays.
    if (inBackgroundId < FIRST_CLEAR || inBackgroundId > ALL)
        return;
    // Past the range check, exactly one of the three backgrounds is active.
    m_bgNormalGO->SetActive(inBackgroundId == NORMAL);
    m_bgAllGO->SetActive(inBackgroundId == ALL);
    m_bgFirstClearGO->SetActive(inBackgroundId == FIRST_CLEAR);
    if (inBackgroundId != FIRST_CLEAR)
        return;
    // Only id 0 gets here. The floor text keeps its x and moves to the fixed height, and the
    // reward caption and slots are hidden.
    m_clearFloorTf->SetLocalPosition({m_clearFloorTf->LocalPosition().x, CLEAR_FLOOR_TEXT_POS_Y, 0});
    m_resultGetTextGO->SetActive(false);
    m_itemsGO->SetActive(false);
}

}
