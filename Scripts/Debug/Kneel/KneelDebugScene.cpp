/*
 * Asks the frame loop to quit as soon as the scene starts, and returns an empty task, so the
 * caller has nothing to wait for.
 */
#include "Scripts/Debug/Kneel/KneelDebugScene.h"

#include "Engine/Core/FrameLoop.h"
#include "Scripts/Records/Rows/RLoginBonus.h"

namespace Morvek {

VIEW(KneelDebugScene, m_kneelDebugData, m_debugCanSkipVoice, m_debugCanSkipToBust, m_debugCanSkipToFace)

Task<> KneelDebugScene::MorvekSceneStart(Shared<SceneArguments>) { return playKneelDebug(DestroyToken()); }

Task<> KneelDebugScene::playKneelDebug(CancellationToken)
{
    FrameLoop::Quit();
    return {};
}

// Passes on just the two ids of the layout.
RAnniversaryEffect KneelDebugScene::getAnniversaryEffect() const
{
    return {.anniversary_id = m_kneelDebugData.AnniversaryId, .sword_id = m_kneelDebugData.SwordId};
}

}
