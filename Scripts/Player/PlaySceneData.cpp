/*
 * Fills a waiting story from a scene record; JSON is converted to that record first.
 */
#include "Scripts/Player/PlaySceneData.h"

#include "Engine/Data/JsonValue.h"

namespace Morvek {

void PlaySceneData::setParams(const ControllerSally::RScene& inScene)
{
    sceneID = inScene.scene_id;
    swordIDs = inScene.sword_id;
}

void PlaySceneData::setParams(const JsonValue& inScene) { setParams(inScene.To<ControllerSally::RScene>()); }

}
