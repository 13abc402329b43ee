/*
 * Finds an object's pointer streams, adding the component when it has none.
 */
#include "Engine/UI/Pointer/PointerStreams.h"

#include "Engine/Scenes/GameObject.h"

namespace Engine {

VIEW(PointerStreams)

PointerStreams& PointerStreams::Of(GameObject& inObject) { return inObject.GetOrAddComponent<PointerStreams>(); }

}
