/*
 * Keeps its object across scene changes and, on WebGL, adds the cursor component to it on waking.
 */
#include "Scripts/System/Browser/CommonPartsManager.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/System/Browser/CursorManager.h"

namespace Morvek {

VIEW(CommonPartsManager)

void CommonPartsManager::awake()
{
    if (DeviceData::IsPlatformWebGL())
        GetGameObject().AddComponent<CursorManager>();
    GetGameObject().KeepAcrossScenes();
}

}
