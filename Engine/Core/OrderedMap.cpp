#include "Engine/Core/OrderedMap.h"

namespace Engine {

template class KeyPositions<int>;
template class KeyPositions<std::string>;

}
