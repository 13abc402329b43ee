/*
 * Builds per-scene keys: Forge with resource type 1 gives "ForgeMaterial1".
 */
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"

namespace Morvek {

std::string PlayerPrefsKeyData::GetSelectResourceCountPrefsKey(MorvekScene inScene, int inResourceType)
{
    return Format("{}Material{}", EnumName(inScene), inResourceType);
}

}
