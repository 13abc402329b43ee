#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"

namespace Morvek {

std::string PlayerPrefsKeyData::GetSelectResourceCountPrefsKey(MorvekScene inScene, int inResourceType)
{
    return Format("{}Material{}", SceneData::NameOf(inScene), inResourceType);
}

}
