#include "Scripts/Events/Research/BattleResearch.h"

namespace Morvek {

VIEW(BattleResearch)

}
