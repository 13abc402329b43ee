#include "Scripts/Story/Greetings/AdvOmikuji.h"

#include "Scripts/Story/Records/AdvGreetingData.h"

namespace Morvek {

VIEW(AdvOmikuji)

const ComponentType& AdvOmikujiData::SceneType() const { return AdvOmikuji::StaticType(); }

}
