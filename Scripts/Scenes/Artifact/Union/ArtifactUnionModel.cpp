/*
 * Works out, without keeping any state, what uniting artifacts would do: which ones may serve as
 * materials, how far a number of them raises the base, and which rows describe the gains.
 * ArtifactLevelMasterTable gives the experience for a rarity and level,
 * ArtifactLevelParameterMasterTable an artifact's values and its highest level. Both row lists are
 * built by addRewardData, which gets a level's gains from gainsOf; they differ in their range of
 * levels, their formats and the mark for levels already reached.
 */
#include "Scripts/Scenes/Artifact/Union/ArtifactUnionModel.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Localization/TermKey.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelParameterMasterTable.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/IArtifactParameters.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::ARTIFACT;

namespace {

int expOf(int inRarity, int inLevel)
{
    const ArtifactLevelMaster* const row = ArtifactLevelMasterTable::GetData(inRarity, inLevel);
    // A level without a row counts as 0 experience.
    return row ? row->Exp : 0;
}

// The names of the values that a level changes, by their gain, the highest first.
std::map<int, std::string, std::greater<>> gainsOf(int inArtifactId, int inLevel)
{
    namespace Names = LocalizationKeys::COMMON::TEXT;
    using Values = IArtifactParameters;
    const std::pair<const TermKey&, int Values::*> values[] {
        {Names::STATS_HP, &Values::Hp},     {Names::STATS_ATK, &Values::Atk},
        {Names::STATS_DEF, &Values::Def},   {Names::STATS_MOBILE, &Values::Mobile},
        {Names::STATS_BACK, &Values::Back}, {Names::STATS_SCOUT, &Values::Scout},
        {Names::STATS_HIDE, &Values::Hide}, {Names::STATS_LOYALTIES, &Values::Loyalties}};
    const Values* const before = ArtifactLevelParameterMasterTable::GetData(inArtifactId, inLevel - 1);
    const Values* const after = ArtifactLevelParameterMasterTable::GetData(inArtifactId, inLevel);
    // Without both rows there is nothing to compare, so the level gets its title and no gains.
    if (!before || !after)
        return {};

    std::map<int, std::string, std::greater<>> groups;
    for (const auto& [name, value] : values) {
        // Values that rise by the same amount share one entry, and those that don't change are
        // left out: HP +2, ATK +2 and DEF +1 give HP and ATK under 2, then DEF under 1.
        if (const int gain = after->*value - before->*value) {
            std::string& names = groups[gain];
            LocalizeStringUtil::AppendToList(names, name.Text());
        }
    }
    return groups;
}

void addRewardData(std::vector<LevelRewardRow>& ioRows, int inArtifactId, int inLevel, bool inIsComposed,
                   const TermKey& inFirstFormat, const TermKey& inLaterFormat)
{
    ioRows.push_back(
        LevelRewardRow::TitleOf(Format(LocalizationKeys::COMMON::TEXT::LEVEL_FORMAT, inLevel), inIsComposed));
    bool isFirst = true;
    for (const auto& [gain, names] : gainsOf(inArtifactId, inLevel)) {
        // The exchange gives true once, so only the highest gain of a level gets the first format.
        const TermKey& format = std::exchange(isFirst, false) ? inFirstFormat : inLaterFormat;
        ioRows.push_back({LevelRewardRow::StyleType::Normal, inIsComposed, Format(format, names, gain)});
    }
}

}

bool ArtifactUnionModel::IsAway(const ArtifactData& inArtifact)
{
    using Status = SwordData::SwordStatusEnum;
    const auto& wearer = inArtifact.EquipSwordData;
    // An artifact without a wearer isn't away; the pointer has to be tested before its status is
    // read.
    return wearer && (wearer->status == Status::Quest || wearer->status == Status::Conquest);
}

bool ArtifactUnionModel::IsMaterialFor(const ArtifactData& inBase, const ArtifactData& inOther)
{
    return inOther.SerialId != inBase.SerialId && inOther.ArtifactId == inBase.ArtifactId && !inOther.IsSwordEquip();
}

bool ArtifactUnionModel::CanUniteNow(const ArtifactData& inBase, const ArtifactList& inOwned)
{
    return !inBase.IsMaxLevel() && !IsAway(inBase)
        && std::ranges::any_of(inOwned, [&](const Shared<ArtifactData>& other) {
               // IsMaterialFor lets locked ones pass, so the lock is tested here: a base whose
               // only partners are locked can't be united now.
               return IsMaterialFor(inBase, *other) && other->Protect == ArtifactData::LockEnum::Unlocked;
           });
}

ArtifactUnionModel::NextLevel ArtifactUnionModel::SearchNextLevel(const ArtifactData& inBase, int inMaterialCount)
{
    const int maxLevel = ArtifactLevelParameterMasterTable::GetMaxLevel(inBase.ArtifactId);
    int previous = inBase.Exp;
    int left = inMaterialCount;
    // Each turn takes what one level costs from the materials left. From level 1 with 0 experience
    // and thresholds of 200 and 500, three materials pay two for level 2; the one left is two
    // short of level 3, so the result is {3, 2}. Exactly two give {3, 3}, because a level just
    // reached is passed and the one after it is named.
    for (int level = inBase.Level; level < maxLevel;) {
        const int threshold = expOf(inBase.Rarity, ++level);
        left -= (threshold - previous) / EXP_REQUIRED_TO_LEVEL_UP;
        if (left < 0)
            return {level, -left};
        previous = threshold;
    }
    // Also the answer for a base that starts at the highest level. Materials left over are not
    // reported.
    return {maxLevel, 0};
}

LevelGauge::Growth ArtifactUnionModel::GrowthTo(const ArtifactData& inBefore, const RArtifact& inAfter)
{
    const int rarity = inBefore.Rarity;
    // Level 1 begins at 0 without a look at the table. The function holds its own copy of the
    // rarity, so it doesn't depend on inBefore staying alive.
    return {inBefore.Level,
            inAfter.level,
            inBefore.Exp,
            inAfter.exp,
            ArtifactLevelMasterTable::GetArtifactMaxLevelByRarity(rarity),
            [rarity](int level) { return level == 1 ? 0 : expOf(rarity, level); }};
}

std::vector<LevelRewardRow> ArtifactUnionModel::CreateRewardList(int inArtifactId, int inCurrentLevel)
{
    std::vector<LevelRewardRow> rows;
    // Starts at 2 because a gain is the difference from the level below.
    for (int level = 2; level <= ArtifactLevelParameterMasterTable::GetMaxLevel(inArtifactId); ++level)
        addRewardData(rows, inArtifactId, level, level <= inCurrentLevel, Terms::UNION_REWORD_STATUS_UP_FORMAT1,
                      Terms::UNION_REWORD_STATUS_UP_FORMAT2);
    // A level's title and gains carry the same mark, so they stay together, and the stable
    // partition keeps the levels in order: with a highest level of 4 and level 2 reached, the list
    // runs 3, 4, 2.
    std::ranges::stable_partition(rows, [](const LevelRewardRow& row) { return !row.IsReceived; });
    return rows;
}

std::vector<LevelRewardRow> ArtifactUnionModel::CreateResultList(int inArtifactId, int inLevelBefore, int inLevelAfter)
{
    std::vector<LevelRewardRow> rows;
    const int last = std::min(inLevelAfter, ArtifactLevelParameterMasterTable::GetMaxLevel(inArtifactId));
    // The level is raised before use, so the one held already is left out: from 2 to 4 the rows
    // tell of 3 and 4. Without a rise the list is empty.
    for (int level = inLevelBefore; level < last;)
        addRewardData(rows, inArtifactId, ++level, false, Terms::UNION_REWORD_EFFECT_UP_FORMAT,
                      Terms::UNION_REWORD_EFFECT_UP_FORMAT);
    return rows;
}

}
