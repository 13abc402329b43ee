#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"

#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

std::string PlayerPrefsKeyData::GetSelectResourceCountPrefsKey(int inResourceType)
{
    return GetSelectResourceCountPrefsKey(MorvekSceneManager::Instance()->CurrentMorvekScene(), inResourceType);
}

std::string PlayerPrefsKeyData::GetSelectResourceCountPrefsKey(MorvekScene inScene, int inResourceType)
{
    return Format("{}Material{}", SceneData::NameOf(inScene), inResourceType);
}

}
