/*
 * Walks the blocks of a screen's script in order, passing over finished steps and playing the
 * entries of the others one by one. The inherited prepare must finish before the first entry, and
 * messageOf supplies what the fox says from the entry itself.
 */
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialNormal.h"

#include "Scripts/Common/Tutorial/Fox/MessageFoxData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AbstractTutorialNormal)
VIEW(HomeTutorial)
VIEW(ForgeTutorial)
VIEW(PartyTutorial)
VIEW(ProduceTutorial)
VIEW(QuestTopTutorial)
VIEW(QuestMapPrebattleTutorial)
VIEW(QuestMapResultTutorial)
VIEW(RepairTutorial)

MessageFoxData AbstractTutorialNormal::messageOf(const TutorialInfo& inInfo) const { return inInfo.Message(); }

Task<> AbstractTutorialNormal::InitializeTutorial(CancellationToken inToken)
{
    // Ends the waits when the caller cancels or this object is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await prepare(linked.Token());

    const std::vector<TutorialData*> found = GetGameObject().GetComponentsInChildren<TutorialData>(true);
    bool isReturnFromOtherTutorial = false;
    for (const Ref<TutorialData>& block : std::vector<Ref<TutorialData>>(found.begin(), found.end())) {
        // Asked as each block is reached, so a step finished during an earlier block is passed
        // over too.
        if (Tutorial::IsCompletedTo(block->TutorialName)) {
            isReturnFromOtherTutorial = true;
            continue;
        }
        for (const Ref<TutorialInfo>& info : TutorialInfo::Below(block->GetGameObject())) {
            if (info->IsReturnToTutorial && !isReturnFromOtherTutorial)
                continue;
            if (info->InfoType == TutorialInfoTypeEnum::SceneMove) {
                MorvekSceneManager::Instance()->LoadSceneAssetbundle(info->Scene, {}, true);
                co_return;
            }
            co_await play(info, linked.Token());
        }
        // Only the first open block after a finished one counts as a return: with A done and B and
        // C open, B plays its return entries and C skips them.
        isReturnFromOtherTutorial = false;
    }
}

}
