/*
 * Fills and opens the popup for a new walk level, then runs the experience gauge. Open() leads
 * through it: the icons are loaded first, then the texts and rewards are set, and only then does
 * the popup open with its sound. The rewards hang below one parent, and the gauge is made there
 * before them if the level-up carries a player.
 */
#include "Scripts/Scenes/Walk/Missions/AchievementChallengeMissionPopup.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkLevelRewardMasterTable.h"
#include "Scripts/Scenes/Walk/Missions/UserExpGauge.h"
#include "Scripts/Scenes/Walk/Missions/WeeklyStep.h"
#include "Scripts/Scenes/Walk/Sound/WalkSeType.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(AchievementChallengeMissionPopup, m_levelUpText, m_levelUpInfoText, m_userExpGaugePrefab, m_missionRewardPrefab,
     m_missionRewardParentGO)

namespace {
// Registering and fetching an icon both use this size, so the two stay matched.
constexpr SizeCategory ICON_SIZE = SizeCategory::L;
}

// inLevelUp is taken by value, so the coroutine keeps its own copy over the awaits. The lock lasts
// until the gauge has finished.
Task<> AchievementChallengeMissionPopup::Open(LevelUp inLevelUp, CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    const InputLock lock;
    co_await loadIcons(inLevelUp, linked.Token());
    setTexts(inLevelUp);
    setRewards(inLevelUp);
    play(WalkSeType::RewardPopupJingle);
    co_await open(linked.Token());
    // setRewards() makes the gauge only when there is a player, so this test covers the
    // dereference too.
    if (m_userExpGauge)
        co_await m_userExpGauge->PlayGain(*inLevelUp.player, linked.Token());
}

Task<> AchievementChallengeMissionPopup::loadIcons(const LevelUp& inLevelUp, CancellationToken inToken)
{
    // No coroutine itself: the icons are registered at once, and one Load() follows for them
    // together.
    for (const ControllerWalkReward::RReward& reward : inLevelUp.rewards)
        AssetLoadControllerExtension::RegisterItemIconSprite(assets(), reward, ICON_SIZE);
    return assets().Load(std::move(inToken));
}

void AchievementChallengeMissionPopup::setTexts(const LevelUp& inLevelUp)
{
    m_levelUpText->SetText(
        StringExtensions::ToFormat(Terms::WALK_LEVEL_UP, inLevelUp.before_walk_level, inLevelUp.walk_level));
    // With a MaxLevel() of 10, level 9 names the released challenges and level 10 gives the limit
    // text.
    m_levelUpInfoText->SetText(inLevelUp.walk_level < WalkLevelRewardMasterTable::MaxLevel()
                                   ? StringExtensions::ToFormat(Terms::RELEASE_CHALLENGE_MISSION, inLevelUp.walk_level)
                                   : Terms::LIMIT_WALK_LEVEL.Text());
}

void AchievementChallengeMissionPopup::setRewards(const LevelUp& inLevelUp)
{
    if (inLevelUp.player) {
        m_userExpGauge = &ObjectUtil::InstantiateObjectToObject(*m_userExpGaugePrefab, *m_missionRewardParentGO);
        m_userExpGauge->SetData(*inLevelUp.player);
    }
    for (const ControllerWalkReward::RReward& reward : inLevelUp.rewards) {
        ObjectUtil::InstantiateObjectToObject(*m_missionRewardPrefab, *m_missionRewardParentGO)
            .SetItem(reward, AssetContainerExtension::GetItemIconSprite(assets(), reward, ICON_SIZE));
    }
}

}
