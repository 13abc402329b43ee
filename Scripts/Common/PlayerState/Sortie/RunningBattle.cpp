#include "Scripts/Common/PlayerState/Sortie/RunningBattle.h"

namespace Morvek {

VIEW(RunningBattle)

}
