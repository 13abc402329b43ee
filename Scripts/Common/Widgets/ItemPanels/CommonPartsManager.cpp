/*
 * Keeps its object alive across scene changes, and on WebGL gives it a CursorManager first, which
 * thus stays with it.
 */
#include "Scripts/Common/Widgets/ItemPanels/CommonPartsManager.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/System/Browser/CursorManager.h"

namespace Morvek {

VIEW(CommonPartsManager)

void CommonPartsManager::awake()
{
    if (DeviceData::IsPlatformWebGL())
        GetGameObject().AddComponent<CursorManager>();
    GetGameObject().KeepAcrossScenes();
}

}
