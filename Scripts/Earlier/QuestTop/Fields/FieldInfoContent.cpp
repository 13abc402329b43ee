/*
 * Describes one map from two sources: the conditions and the season's reward come from the records
 * passed in, the difficulty, the finds and the era's description from the master tables.
 * UpdateInfo rewrites all of these and remembers no selection, so it has to be called again
 * whenever the era or the map changes. The lit level sprite is taken from the first icon in awake,
 * before showDifficulty can replace it.
 */
#include "Scripts/Earlier/QuestTop/Fields/FieldInfoContent.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Icons/FieldItemIcons.h"

namespace Morvek {

VIEW(FieldInfoContent, m_timeText, m_locationText, m_weatherText, m_levelIconImageArray, m_levelIconsGO, m_levelText,
     m_itemIconArray, m_fieldDescriptionText, m_levelIconInactiveSprite)

void FieldInfoContent::awake() { m_levelIconActiveSprite = m_levelIconImageArray.at(0)->GetSprite(); }

void FieldInfoContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // Covers the finds in the map table. The pictures of the season's rewards are requested by the
    // scene, through CommonItemManager.
    FieldItemIcons::SetAssetLoad(ioAssetList, FieldMasterTable::GetAllItem());
}

void FieldInfoContent::UpdateInfo(int inEpisodeId, int inFieldId,
                                  const std::vector<SallyApi::RSeasonRewardList>& inSeasonRewards,
                                  const std::vector<SallyApi::RFieldCondition>& inConditions)
{
    // Starts out fresh, so a map without a condition record does not keep the texts of the map
    // shown before.
    ConditionTexts texts;
    if (const auto* const condition = SallyApi::OfField(inConditions, inEpisodeId, inFieldId))
        texts = {condition->time, condition->location, condition->weather, condition->horse,
                 LocalizationKeys::COMMON::TEXT::COMMA.Text().c_str()};
    m_timeText->SetText(texts.Time);
    m_locationText->SetText(texts.Location);
    m_weatherText->SetText(texts.Weather);

    const FieldMaster* const field = FieldMasterTable::GetData(inEpisodeId, inFieldId);
    // A missing row counts as difficulty 0, which showDifficulty treats as unknown.
    showDifficulty(field ? field->Difficulty : 0);
    showItems(inEpisodeId, inFieldId, inSeasonRewards);
    const EpisodeMaster* const era = EpisodeMasterTable::GetData(inEpisodeId);
    m_fieldDescriptionText->SetText(era ? era->Description : "");
}

void FieldInfoContent::showDifficulty(int inDifficulty)
{
    // Icons and text exclude each other: 0 hides the icons and shows the text, other values do the
    // reverse.
    m_levelIconsGO->SetActive(inDifficulty != 0);
    CellParts::Show(m_levelText, inDifficulty == 0);
    m_levelText->SetText(LocalizationKeys::COMMON::TEXT::UNKNOWN);
    // With difficulty 2, levels 1 and 2 stay lit, and level 3 is the first for which 2 < 3 gives
    // the inactive sprite.
    for (int level = 1; const Ref<Image>& icon : m_levelIconImageArray)
        icon->SetSprite(inDifficulty < level++ ? m_levelIconInactiveSprite : m_levelIconActiveSprite);
}

void FieldInfoContent::showItems(int inEpisodeId, int inFieldId,
                                 const std::vector<SallyApi::RSeasonRewardList>& inSeasonRewards)
{
    // A local copy, so adding the reward does not alter the table's own list.
    ItemColumn::Items items = FieldMasterTable::GetItem(inEpisodeId, inFieldId);
    // The reward goes behind the regular finds: with three of them it is the fourth item.
    if (const auto* const reward = SallyApi::OfField(inSeasonRewards, inEpisodeId, inFieldId))
        items.push_back({reward->item_type, reward->item_id});
    FieldItemIcons::Show(m_itemIconArray, items);
}

}
