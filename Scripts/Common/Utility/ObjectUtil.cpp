/*
 * Clones a template object, either on its own or below a given parent, and returns the copy by
 * reference.
 */
#include "Scripts/Common/Utility/ObjectUtil.h"

namespace Morvek {

GameObject& ObjectUtil::InstantiatePrefab(GameObject& inPrefab)
{
    GameObject& copy = Clone(inPrefab);
    return copy;
}

GameObject& ObjectUtil::InstantiatePrefabToObject(GameObject& inPrefab, GameObject& inParent, bool inUseGarbageManager)
{
    return Clone(inPrefab, &inParent);
}

}
