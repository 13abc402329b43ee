/*
 * Supplies the view of a battle component that has no fields of its own to bind.
 */
#include "Scripts/Events/Koban/BattleKoban.h"

namespace Morvek {

VIEW(BattleKoban)

}
