/*
 * Shows on the power event's fields how often each master was beaten and which one-time items were
 * obtained. Both come from the event's expansion, which must be there. SetAssetLoad requests the
 * item icons, and Initialize, after the base's own part, fills the counters and passes each
 * field's items to showOnetimeItems.
 */
#include "Scripts/Events/Power/QuestTopEventPower.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventFieldItem.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(QuestTopEventPowerBoss, m_valueText)
VIEW(QuestTopEventPowerField, m_bossDefeatedArray)
VIEW(QuestTopEventPower)

void QuestTopEventPowerBoss::Show(int inDefeatCount) { m_valueText->SetText(StringExtensions::ToComma(inDefeatCount)); }

void QuestTopEventPowerField::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    QuestTopEventCommonField::SetAssetLoad(ioAssetList, inEvent);
    // The size must match the one showOnetimeItems asks for, since it fetches these icons as M.
    for (const auto& [fieldId, items] : inEvent.expansion->onetime_item_status)
        CommonItemManager::Instance()->AddRewardBundles(ioAssetList, items, SizeCategory::M);
}

void QuestTopEventPowerField::Initialize(const SallyApi::REvent& inEvent)
{
    QuestTopEventCommonField::Initialize(inEvent);
    for (const auto& [boss, count] : inEvent.expansion->boss_defeat_count) {
        // Masters are numbered from 1 and slots from 0, so master 3 is shown in slot 2. A number
        // without a slot, such as 0 or one above the array's size, is passed over.
        if (boss > 0 && boss <= int(m_bossDefeatedArray.size()))
            m_bossDefeatedArray[size_t(boss - 1)]->Show(count);
    }
    for (const auto& [fieldId, items] : inEvent.expansion->onetime_item_status)
        showOnetimeItems(fieldId, items);
}

void QuestTopEventPowerField::showOnetimeItems(int inFieldId,
                                               const std::vector<SallyApi::REvent::RExpansion::RFieldItem>& inItems)
{
    // Rows and field data are matched by position: the field found second in the data list belongs
    // to the second row. The two lists must keep the same order.
    const auto field = std::ranges::find(m_fieldDataList, inFieldId, &QuestTopEventFieldItemData::FieldId);
    const auto place = size_t(field - m_fieldDataList.begin());
    auto* const row = place < m_fieldItemArray.size()
        ? dynamic_cast<QuestTopEventFieldItemDetail*>(m_fieldItemArray[place].Get())
        : nullptr;
    // The cast gives null for a row of another kind, which cannot take one-time items.
    if (!row)
        return;
    for (const auto& item : inItems)
        row->AddOnetimeFieldItem(
            CommonItemManager::Instance()->GetItemSprite(item.item_id, item.item_type, SizeCategory::M),
            item.is_obtained);
}

std::string QuestTopEventPower::orientationLink() const { return std::string(LinkParams::Events::Power); }

}
