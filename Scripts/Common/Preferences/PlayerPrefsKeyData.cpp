/*
 * Builds a preference key from the current scene's name, "Material" and the resource type, so each
 * scene remembers its own count.
 */
#include "Scripts/Common/Preferences/PlayerPrefsKeyData.h"

#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

std::string PlayerPrefsKeyData::GetSelectResourceCountPrefsKey(int inResourceType)
{
    const MorvekScene scene = MorvekSceneManager::Instance()->CurrentMorvekScene();
    return Format("{}Material{}", SceneData::NameOf(scene), inResourceType);
}

}
