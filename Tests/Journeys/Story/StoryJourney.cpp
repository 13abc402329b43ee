/*
 * Gives story tests their start, their taps and their final check that a story has cleaned up
 * after itself. begin notes whether the outer wall stands once the screen is open, and
 * expectNoStory compares with that note, so begin has to come first.
 */
#include "Tests/Journeys/Story/StoryJourney.h"

#include "Scripts/Common/Adv/AdvBase.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

void StoryJourney::begin(QuickStart::Options inOptions) { begin("veteran", std::move(inOptions)); }

void StoryJourney::begin(const std::string& inPlayer, QuickStart::Options inOptions)
{
    PlayerJourney::begin(inPlayer, std::move(inOptions));
    ASSERT_TRUE(stage.Until(isOpen));
    m_hasWall = MorvekSceneManager::Instance()->OuterWallController().GetGameObject().IsActiveSelf();
}

void StoryJourney::tapThrough(const Task<>& inPlay)
{
    tapUntil([&] { return inPlay.IsDone(); });
    // IsDone is true of a story that failed as well; awaiting it brings the error out.
    stage.Await(inPlay);
}

void StoryJourney::waitForLine()
{
    // The arrow alone is not enough, since a tap is of no use before the screen is open.
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("ArrowIconGO") && isOpen(); }));
    stage.Frame();
}

void StoryJourney::expectNoStory()
{
    stage.Frame(2);
    const MorvekSceneManager& manager = *MorvekSceneManager::Instance();
    EXPECT_FALSE(AdvManager::IsPlaying());
    EXPECT_FALSE(AdvManager::Instance()->GetComponent<AdvBase>());
    EXPECT_FALSE(manager.PreFadeContents().GetComponentInChildren<AdvHandler>(true));
    // The wall is compared with what begin found, because a screen may have one without any story.
    EXPECT_EQ(manager.OuterWallController().GetGameObject().IsActiveSelf(), m_hasWall);
    EXPECT_FALSE(manager.GetIsWallMaskLocked());
    EXPECT_EQ(MorvekSoundManager::GetBgmPriorityLevel(), 0);
}

}
