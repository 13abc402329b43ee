/*
 * Gives a scene's steps empty bodies: awake does nothing, and the three tasks carry no work.
 */
#include "Scripts/Common/System/AbstractScene.h"

namespace Morvek {

VIEW(AbstractScene, m_needOuterWall)

void AbstractScene::awake() { }
Task<> AbstractScene::MorvekSceneExit(CancellationToken) { return {}; }
Task<> AbstractScene::initializeSceneApi(CancellationToken) { return {}; }
Task<> AbstractScene::bundleLoad(CancellationToken) { return {}; }

}
