/*
 * Works out how far a number of materials raises a sword's falro level, and turns rewards into
 * rows of text. The model copies level and experience from the sword and takes the highest level
 * and growth type from the master table, so it doesn't follow later changes of the sword. The
 * level sums all use experience counted from the start, not from the current level. Both reward
 * lists get their wording from the same describe function, one using its columns and the other its
 * sentence.
 */
#include "Scripts/Scenes/Enhance/Detail/UnionModel.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/TermKey.h"
#include "Scripts/MasterData/MasterTable/Swords/SpecialVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/Enhance/EnhanceConstants.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Pickers/Num.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::ENHANCE;

namespace {

// The columns of a reward in the panel, and its sentence in the popup. All are empty for a kind that unions don't give.
struct RewardDescriptionInfo {
    std::string TypeTitle, Detail, Num, Unit, Sentence;
};

// The two known ids differ in their texts and in the size of the raise, which goes into both the
// number column and the sentence. With another id only the title is filled in.
RewardDescriptionInfo describeStatusUp(int inItemId)
{
    const auto describe = [](const TermKey& detail, const TermKey& sentence, int plus) {
        return RewardDescriptionInfo {Terms::UNION_REWORD_TITLE_STATUS_UP.Text(), detail.Text(),
                                      Format(Terms::UNION_PLUS_STATUS_UNIT_FORMAT, plus), "", Format(sentence, plus)};
    };
    if (inItemId == EnhanceConstants::UNION_FALROLEVEL_STATUS_ID_1)
        return describe(Terms::COMPOSITION_STATUS_UP, Terms::UNION_REWORD_STATUS_UP_FORMAT,
                        EnhanceConstants::UNION_FALROLEVEL_STATUS_PLUS_1);
    if (inItemId == EnhanceConstants::UNION_FALROLEVEL_STATUS_ID_2)
        return describe(Terms::COMPOSITION_STATUS_UP_2, Terms::UNION_REWORD_STATUS_UP_FORMAT_2,
                        EnhanceConstants::UNION_FALROLEVEL_STATUS_PLUS_2);
    return {.TypeTitle = Terms::UNION_REWORD_TITLE_STATUS_UP.Text()};
}

RewardDescriptionInfo describe(const RItemAmount& inReward)
{
    const std::string num = std::to_string(inReward.item_num);
    if (inReward.item_type == ItemType::CONSUMABLES) {
        const std::string name = CommonItemManager::GetItemName(inReward.item_id, inReward.item_type);
        const std::string unit = CommonItemManager::GetUnitString(inReward.item_type, inReward.item_id);
        return {Terms::UNION_REWORD_TITLE_ITEM.Text(), name, num, unit,
                Format(Terms::UNION_REWORD_ITEM_FORMAT, name, num, unit)};
    }
    if (inReward.item_type == ItemType::SPECIAL_VOICE) {
        const SpecialVoiceMaster* const voice = SpecialVoiceMasterTable::GetData(inReward.item_id);
        // A voice that isn't in the table gets an empty name, and its row is still built.
        const std::string name(voice ? voice->VoiceName : "");
        return {Terms::UNION_REWORD_TITLE_VOICE.Text(), name, num, LocalizationKeys::COMMON::TEXT::UNIT_TYPE.Text(),
                Format(Terms::UNION_REWORD_VOICE_FORMAT, name, num)};
    }
    return inReward.item_type == ItemType::STATUS_UP ? describeStatusUp(inReward.item_id) : RewardDescriptionInfo();
}

}

// Without a master entry the highest level stays 0. A sword at level 0 or above then counts as
// finished: MaxNeedCount gives 0 and the preview reports the highest level.
UnionModel::UnionModel(const SwordBaseData& inSword)
    : m_baseId(inSword.BaseId), m_level(inSword.FalroLevel), m_exp(inSword.FalroExp)
{
    if (const SwordMaster* const master = SwordMasterTable::GetData(inSword.SwordId)) {
        m_maxLevel = master->MaxFalroLevel;
        m_growType = master->FalroGrowType;
    }
}

int UnionModel::getExp(int inLevel) const { return SwordFalroLevelMasterTable::GetExp(inLevel, m_growType); }

// With 1000 experience for the highest level and 300 gained, 7 materials are needed.
int UnionModel::MaxNeedCount() const { return m_level >= m_maxLevel ? 0 : (getExp(m_maxLevel) - m_exp) / MATERIAL_EXP; }

UnionFalroData UnionModel::CreateFalroData(int inMaterialCount) const
{
    // Suppose levels 1, 2 and 3 start at 0, 200 and 500. A level 1 sword with 100 experience and 2
    // materials has a total of 300: it reaches level 2, stands 100 into a step of 300, and needs 2
    // more materials for level 3.
    const int total = m_exp + MATERIAL_EXP * inMaterialCount;
    int level = m_level;
    // One union can pass several levels. The bound is tested first, so the table isn't asked for a
    // level above the highest.
    while (level < m_maxLevel && total >= getExp(level + 1))
        ++level;
    const bool isMax = level >= m_maxLevel;
    return {.CurLevel = level,
            .CurExp = total - getExp(level),
            .NextLeveExp = isMax ? getExp(level) : getExp(level + 1) - getExp(level),
            .RemainNum = isMax ? 0 : (getExp(level + 1) - total) / MATERIAL_EXP,
            .IsLevelUp = level > m_level,
            .IsLevelMax = isMax};
}

LevelGauge::Growth UnionModel::GrowthTo(const UnionModel& inAfter) const
{
    // The lookup holds its own copy of the model, so the growth can be used after this model is
    // gone.
    return {m_level,       inAfter.m_level, m_exp,
            inAfter.m_exp, m_maxLevel,      [model = *this](int level) { return model.getExp(level); }};
}

std::vector<LevelRewardRow> UnionModel::CreateRewardList() const
{
    // Grouping by level brings the rewards of one level under one title, even if the table lists
    // them apart.
    OrderedMap<int, std::vector<LevelRewardRow>> groups;
    for (const SwordFalroLevelRewardMaster* reward : SwordFalroLevelRewardMasterTable::GetAllRewardList(m_baseId)) {
        const bool isReceived = m_level >= reward->Level;
        std::vector<LevelRewardRow>& group = groups[reward->Level];
        // The title comes with the first reward, so a level without rewards gets none.
        if (group.empty())
            group.push_back(LevelRewardRow::TitleOf(Format(LocalizationKeys::COMMON::TEXT::LEVEL_FORMAT, reward->Level),
                                                    isReceived));
        const RewardDescriptionInfo info = describe({reward->ItemType, reward->ItemId, reward->ItemNum});
        group.push_back(
            {LevelRewardRow::StyleType::Normal, isReceived, info.Detail, info.TypeTitle, info.Num, info.Unit});
    }
    std::vector<LevelRewardRow> rows;
    for (const auto& [level, group] : groups)
        rows.insert(rows.end(), group.begin(), group.end());
    // A title carries the same flag as the rewards below it, so whole groups move and none is torn
    // apart. The stable form keeps the order within both halves: at level 3, groups for 2, 3 and 5
    // become 5, 2, 3.
    std::ranges::stable_partition(rows, [](const LevelRewardRow& row) { return !row.IsReceived; });
    return rows;
}

std::vector<LevelRewardRow> UnionModel::CreateResultList(const OrderedMap<int, std::vector<RItemAmount>>& inRewards)
{
    std::vector<LevelRewardRow> rows;
    for (const auto& [level, rewards] : inRewards) {
        rows.push_back(LevelRewardRow::TitleOf(Format(LocalizationKeys::COMMON::TEXT::LEVEL_FORMAT, level)));
        for (const RItemAmount& reward : rewards)
            rows.push_back({.Style = LevelRewardRow::StyleType::Normal, .Detail = describe(reward).Sentence});
        // An empty row closes each level, the last one included.
        rows.emplace_back();
    }
    return rows;
}

}
