/*
 * Fills the summary of a conquest result: player, party, field, grade, experience and rewards.
 * Show writes all of it at once, taking the player from the current PlayerData, so whatever is to
 * be seen there must be booked before. Rewards are split into the four resources, which have fixed
 * places, and other items, which fill icons in order. ShowLevelUp comes after Show and overwrites
 * the level.
 */
#include "Scripts/Common/Homecoming/ConquestResultSummary.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/Homecoming/ConquestResultPopupArguments.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestFieldMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestPlaces.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(ConquestResultIcon, m_iconImage, m_numberText)
VIEW(ConquestResultSummary, m_dorvanLevelText, m_dorvanNameText, m_dorvanMeter, m_partyNameText, m_episodeIdText,
     m_fieldIdText, m_fieldTitleText, m_resultGOArray, m_expPlayer, m_expBase, m_resourceItemArray, m_rewardItemArray,
     m_seasonRewardItemArray, m_dorvanLevelUpEffectGO, m_dorvanLevelUpText)

namespace {

// Icons beyond the items are hidden, and items beyond the icons are not shown: three items on five
// icons leave the last two off.
void showItems(const std::vector<Ref<ConquestResultIcon>>& outIcons, const std::vector<RItemAmount>& inItems)
{
    for (size_t i = 0; i < outIcons.size(); ++i) {
        outIcons[i]->GetGameObject().SetActive(i < inItems.size());
        if (i < inItems.size())
            outIcons[i]->Set(inItems[i]);
    }
}

}

// Enough for the four resources, which showRewards gives a number but no picture.
void ConquestResultIcon::Set(int inCount) { m_numberText->SetText(std::to_string(inCount)); }

void ConquestResultIcon::Set(const RItemAmount& inItem)
{
    Set(inItem.item_num);
    m_iconImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inItem.item_id, inItem.item_type, SizeCategory::M));
}

bool ConquestResultSummary::IsOneOfTheFourResources(const RItemAmount& inReward)
{
    // A range test, which needs the ids from ID_CHARCOAL to ID_FILE to follow one another;
    // showRewards also uses the distance from the first as an index.
    return inReward.item_type == ItemType::RESOURCE && inReward.item_id >= ItemData::Resources::ID_CHARCOAL
        && inReward.item_id <= ItemData::Resources::ID_FILE;
}

void ConquestResultSummary::Show(const ConquestResultPopupArguments& inResult, const std::string& inPartyName)
{
    showPlayer();
    m_partyNameText->SetText(inPartyName);
    m_episodeIdText->SetText(
        ConquestPlaces::EpisodeNumeral(ConquestPlaces::GetCurrentEpisodeFromField(inResult.FieldId)));
    m_fieldIdText->SetText(LocalizeStringUtil::MakeNumeralText(ConquestPlaces::PositionOf(inResult.FieldId)));
    // A field without master data leaves the title as the view has it.
    if (const ConquestFieldMaster* const field = ConquestFieldMasterTable::GetData(inResult.FieldId))
        m_fieldTitleText->SetText(field->FieldName);
    // The array is in the order of ConquestResultStatus: for Success, index 1 is on and the others
    // are off.
    for (size_t grade = 0; grade < m_resultGOArray.size(); ++grade)
        m_resultGOArray[grade]->SetActive(grade == size_t(inResult.Success));

    m_expPlayer->SetText(std::to_string(inResult.Result.user_exp));
    m_expBase->SetText(std::to_string(inResult.Result.sword_exp));
    // Nothing was earned here, so both zeros lose the colour that the view gives them.
    if (inResult.IsCancel) {
        m_expPlayer->SetTextColorByEnum(MorvekColorTextEnum::AutoBlack);
        m_expBase->SetTextColorByEnum(MorvekColorTextEnum::AutoBlack);
    }
    showRewards(inResult);
}

void ConquestResultSummary::showPlayer()
{
    const PlayerData& player = PlayerData::Current();
    m_dorvanNameText->SetText(player.UserName);
    m_dorvanLevelText->SetText(std::to_string(player.level));
    m_dorvanMeter->MeterMainImage().SetFill(PlayerLevelFill());
}

void ConquestResultSummary::showRewards(const ConquestResultPopupArguments& inResult)
{
    // The rewards may name only some of the resources; the rest must read 0.
    for (const Ref<ConquestResultIcon>& resource : m_resourceItemArray)
        resource->Set(0);
    std::vector<RItemAmount> items;
    for (const RItemAmount& reward : inResult.Reward) {
        if (IsOneOfTheFourResources(reward))
            m_resourceItemArray.at(size_t(reward.item_id - ItemData::Resources::ID_CHARCOAL))->Set(reward.item_num);
        else
            items.push_back(reward);
    }
    showItems(m_rewardItemArray, items);
    showItems(m_seasonRewardItemArray, inResult.SeasonReward);
}

void ConquestResultSummary::ShowLevelUp(int inLevel, int inMoney)
{
    // Takes the level from the result and not from PlayerData, unlike showPlayer.
    m_dorvanLevelText->SetText(std::to_string(inLevel));
    m_dorvanLevelUpText->SetText(Format(LocalizationKeys::BATTLE::RESULT::EXPERIENCE_LEVEL_UP_MONEY, inMoney));
    m_dorvanLevelUpEffectGO->SetActive(true);
}

}
