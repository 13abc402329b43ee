/*
 * Plays the pending guide once what the player has selected fits it. One entry point serves eras
 * and maps, another the modes; both compare the guide's number with the state of the mode
 * controller. On a match the guide is taken out of m_guide and handed to a coroutine, which shows
 * a fox message, a popup or a step guide. Where a record is due, the coroutine sends it, fetches
 * the next guide and checks at once whether that one fits too. A guide that doesn't match stays
 * pending.
 */
#include "Scripts/Scenes/QuestTop/QuestTopGuides.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Api/Repository/Account/GuideApiRepository.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Common/Menu/GlobalMenuPopup.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialStepGuide.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopSallyModeController.h"
#include "Scripts/Scenes/QuestTop/Start/QuestTopPartyManager.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

// With era 1 selected the fatigue guide stays pending; era 2 or a later one sets it off, whatever
// the map.
constexpr int FATIGUE_FROM_EPISODE_ID = 2;

struct FieldGuide {
    int guideNo, episodeId, fieldId;

    bool operator==(const FieldGuide&) const = default;
};

// All three numbers have to match: the guide for 1-2 stays silent while map 1-1 is selected. Two
// guides share 8-3, and the pending number decides which of them plays.
constexpr FieldGuide FIELD_GUIDES[] {
    {GuideNo::BEFORE_MAP_1_2, 1, 2}, {GuideNo::BEFORE_MAP_3_1, 3, 1},           {GuideNo::BEFORE_MAP_6_1, 6, 1},
    {GuideNo::BEFORE_MAP_8_3, 8, 3}, {GuideNo::BLACK_FOX_BEFORE_MAP_8_3, 8, 3},
};

// Serves both as the prefab's file name and as the key by which the view is fetched and destroyed,
// so the two must not drift apart.
std::string stepGuideName(int inGuideNo) { return Format("QuestTopParallelPastStepGuide{}", inGuideNo); }

std::string stepGuidePath(int inGuideNo)
{
    return AssetPathUtil::GetAssetbundleCommonPath("Tutorial/StepGuide/" + stepGuideName(inGuideNo),
                                                   AssetPathUtil::TypeEnum::prefab);
}

// Asks the fox's own data which types are recorded, so that step guides follow the same rule as
// fox messages.
bool needsRecord(const RGuide& inGuide) { return MessageFoxData().SetSendRecord(int(inGuide.type)).IsSendRecord; }

// A guide that is due as the scene opens begins when the scene is shown.
Task<> waitUntilTouchable(CancellationToken inToken)
{
    while (MorvekSceneManager::Instance()->GetIsWallMaskLocked())
        co_await NextFrame(inToken);
}

// Its view has come with the scene, unless the guide was announced later.
Task<> playStepGuide(int inGuideNo, std::vector<std::string> inMessageIds, CancellationToken inToken)
{
    const Ref<GameObject> prefab =
        co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(stepGuidePath(inGuideNo), inToken);
    const Ref<MorvekSceneManager> manager = MorvekSceneManager::Instance();
    const std::string name = stepGuideName(inGuideNo);
    // Takes the view away however the coroutine ends, by an exception too. The manager is tested
    // because it may be gone by then.
    const Finally remove([&] {
        if (manager)
            manager->DestroyPreFadeContents(name);
    });
    co_await manager->GetPreFadeContents<AbstractTutorialStepGuide>(*prefab, name)
        .InitializeTutorial(std::move(inMessageIds), inToken);
}

}

QuestTopGuides::QuestTopGuides(QuestTopSallyModeController& inModes, QuestTopPartyManager& inPartyManager)
    : m_modes(&inModes), m_partyManager(&inPartyManager)
{
}

void QuestTopGuides::SetAssetLoad(std::vector<Asset>& ioAssetList) const
{
    // The other guides handled here show a fox message or a popup and have no step guide prefab to
    // load.
    if (isPending(GuideNo::PARALLEL_PAST_GLIMPSE) || isPending(GuideNo::ARTIFACT_PIECES))
        ioAssetList.emplace_back(stepGuidePath(m_guide->guide_no));
}

bool QuestTopGuides::SpeaksOnArrival(SallyType inFirstDisplayed) const
{
    // Each pair names the mode in which CheckAndPlayStepGuideTutorial would start that guide. An
    // arrival on the event tab gives false.
    return (isPending(GuideNo::PARALLEL_PAST_GLIMPSE) && inFirstDisplayed == SallyType::Normal)
        || (isPending(GuideNo::ARTIFACT_PIECES) && inFirstDisplayed == SallyType::ParallelPast);
}

Task<> QuestTopGuides::CheckAndPlayGuideTutorial(CancellationToken inToken)
{
    // Selections made while the mode controller is still being initialized are ignored, so they
    // don't use up the guide.
    if (!m_guide || !m_modes->IsInitialized() || m_modes->CurrentSallyMode() != SallyMode::Past)
        return {};
    if (isPending(GuideNo::FATIGUE) && m_modes->EpisodeId() >= FATIGUE_FROM_EPISODE_ID)
        return playFatigueGuide(takeGuide(), std::move(inToken));
    // The comparison has read the guide's number before takeGuide empties m_guide.
    if (Contains(FIELD_GUIDES, FieldGuide {m_guide->guide_no, m_modes->EpisodeId(), m_modes->SelectFieldId()}))
        return playGuideTutorial(takeGuide(), std::move(inToken));
    return {};
}

Task<> QuestTopGuides::CheckAndPlayStepGuideTutorial(CancellationToken inToken)
{
    if (!m_modes->IsInitialized())
        return {};
    if (isPending(GuideNo::PARALLEL_PAST_GLIMPSE) && m_modes->CurrentSallyMode() == SallyMode::Past)
        return playStepGuideTutorial(takeGuide(), std::move(inToken));
    if (isPending(GuideNo::ARTIFACT_PIECES) && m_modes->CurrentSallyMode() == SallyMode::ParallelPast)
        return playArtifactGuide(takeGuide(), std::move(inToken));
    return {};
}

Task<> QuestTopGuides::playGuideTutorial(RGuide inGuide, CancellationToken inToken)
{
    co_await waitUntilTouchable(inToken);
    co_await MessageFoxManager::Instance()->PlayMessageFox(
        MessageFoxData::FromEventTexts(inGuide.file_name).SetBlackFox(int(inGuide.type)), inToken);
    // Without a record no next guide is fetched here, and m_guide stays as takeGuide left it.
    if (needsRecord(inGuide))
        co_await onUpdateGuideTutorial(inGuide.guide_no, inToken);
}

Task<> QuestTopGuides::playStepGuideTutorial(RGuide inGuide, CancellationToken inToken)
{
    co_await playStepGuide(inGuide.guide_no, inGuide.file_name, inToken);
    if (needsRecord(inGuide))
        co_await onUpdateGuideTutorial(inGuide.guide_no, inToken);
}

Task<> QuestTopGuides::playFatigueGuide(RGuide inGuide, CancellationToken inToken)
{
    co_await waitUntilTouchable(inToken);
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Tutorial::FATIGUE, inToken).UntilClosed(inToken);
    // Recorded whatever its type, unlike the fox messages and step guides.
    co_await onUpdateGuideTutorial(inGuide.guide_no, inToken);
}

// The fox tells of the artifacts, and the step guide then points at their entry of the menu.
Task<> QuestTopGuides::playArtifactGuide(RGuide inGuide, CancellationToken inToken)
{
    co_await playGuideTutorial(inGuide, inToken);
    // Set before the menu is created, so that whatever the menu reads from it on opening already
    // counts the artifacts as open.
    PlayerData::Current().IsArtifactOpen = true;
    {
        const InputLock lock;
        co_await PopupManager::Instance()->Create(PopupInfoConstants::System::GLOBAL_MENU, inToken);
    }
    // The message list is empty because the fox has already spoken the guide's texts.
    co_await playStepGuide(inGuide.guide_no, {}, inToken);
}

Task<> QuestTopGuides::onUpdateGuideTutorial(int inGuideNo, CancellationToken inToken)
{
    {
        const InputLock lock; // not for the next guide, which has to be tapped
        // The record goes first, so that the reply to the request after it can already name the
        // following guide.
        co_await GuideApiRepository::Record(inGuideNo, inToken);
        m_guide = (co_await SallyApiRepository::Sally(inToken)).guide;
        m_partyManager->UpdateScene();
    }
    // The next guide may fit the era and map already selected, for which no new selection would
    // come. With no guide left, or none that fits, the chain ends here.
    co_await CheckAndPlayGuideTutorial(inToken);
}

}
