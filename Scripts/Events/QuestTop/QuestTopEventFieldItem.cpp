/*
 * Shows one field of the running event in a cell: thumbnail, conditions, permitted swords and the
 * items found there. SetAssetLoad only adds to the list of assets to load, so that loading has to
 * be done before UpdateData takes the sprites. Title and layer marks have their own setters and
 * don't depend on the field last shown.
 */
#include "Scripts/Events/QuestTop/QuestTopEventFieldItem.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Items/CommonItemManager.h"
#include "Scripts/Common/PlayerState/TextData.h"
#include "Scripts/Common/StatusCells/FieldItemView.h"
#include "Scripts/MasterData/MasterTable/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/FieldConditionMasterTable.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"

namespace Morvek {

VIEW(QuestTopEventFieldItem, m_fieldTitleText, m_fieldSwordTypeText, m_fieldEquipTypeText, m_conditionTimeText,
     m_conditionLocationText, m_conditionWeatherText, m_conditionHorseText, m_fieldImage, m_completeImage,
     m_difficultyMeterImageArray, m_fieldItemView)

namespace {

// Takes the first row whose field id matches. Without one it returns an empty record, which
// UpdateData can read like any other, so callers need no null check.
FieldConditionMaster conditionOf(int inFieldId)
{
    for (const auto* row : FieldConditionMasterTable::GetDataList(EventMasterTable::GetEventQuestType(), 0)) {
        if (row->FieldId == inFieldId)
            return *row;
    }
    return {};
}

}

void QuestTopEventFieldItem::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The icons of all listed fields are requested, not those of one, so UpdateData can be called
    // for another of them later. The size here must stay the one UpdateData asks for.
    for (const ItemColumn::Items& items : EventFieldMasterTable::GetItemList()) {
        for (const auto& [type, id] : items)
            CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, id, type, SizeCategory::M);
    }
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleEventMajorPath("EventFieldThumbnail", AssetPathUtil::TypeEnum::png),
        m_fieldThumbnail);
}

void QuestTopEventFieldItem::UpdateData(int inFieldId)
{
    using Words = TextData::Scene::QuestTop;
    const FieldConditionMaster condition = conditionOf(inFieldId);
    m_conditionTimeText->SetText(ConditionLines(condition.Time, Words::TIME_TEXT_DIC));
    m_conditionLocationText->SetText(ConditionLines(condition.Location, Words::LOCATION_TEXT_DIC));
    m_conditionWeatherText->SetText(ConditionLines(condition.Weather, Words::WEATHER_TEXT_DIC));
    m_conditionHorseText->SetText(ConditionLines(condition.Horse, Words::HORSE_TEXT_DIC));
    m_fieldSwordTypeText->SetText(std::string(condition.SwordType));
    m_fieldEquipTypeText->SetText(std::string(condition.EquipType));
    m_fieldImage->SetSprite(m_fieldThumbnail);

    FieldItemView::Sprites icons;
    for (const auto& [type, id] : EventFieldMasterTable::GetItem(inFieldId))
        icons.emplace_back(CommonItemManager::Instance()->GetItemSprite(id, type, SizeCategory::M));
    m_fieldItemView->SetSprite(icons);
}

void QuestTopEventFieldItem::SetTitle(const std::string& inTitle) { m_fieldTitleText->SetText(inTitle); }

void QuestTopEventFieldItem::UpdateFromLayer(int inDifficulty, bool inIsCleared)
{
    // A mark is lit while its index is below the difficulty: at 2, marks 0 and 1 are on and the
    // rest off. Zero switches all off.
    for (int step = 0; const Ref<Image>& mark : m_difficultyMeterImageArray)
        mark->SetEnabled(step++ < inDifficulty);
    m_completeImage->SetEnabled(inIsCleared);
}

}
