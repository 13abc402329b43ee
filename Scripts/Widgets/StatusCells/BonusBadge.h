#pragma once

#include "Scripts/Base/Engine.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class Asset;

// The picture that tells by how much a bonus has multiplied a sword's experience: 1.5. Each rate is loaded once; some
// have none.
void AddBonusBadge(std::vector<Asset>& ioAssets, float inRate, std::map<float, Ref<Sprite>>& ioBadges);

}
