#pragma once

namespace Engine {

// Names by which cameras order what they draw. What stands on a later layer is drawn over all earlier ones.
namespace SortingLayers {
void SetOrder(std::vector<std::string> inNames); // from back to front; only "Default" at first
int RankOf(std::string_view inName);             // an unknown name counts as "Default"
}

}
