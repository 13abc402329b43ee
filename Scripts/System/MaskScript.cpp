/*
 * Keeps its game object alive when scenes change.
 */
#include "Scripts/System/MaskScript.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(MaskScript)

void MaskScript::awake() { GetGameObject().KeepAcrossScenes(); }

}
