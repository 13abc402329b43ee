/*
 * Applies the VIEW macro to BattleSingleton, with no logic besides.
 */
#include "Scripts/Battle/BattleSingleton.h"

namespace Morvek {

VIEW(BattleSingleton)

}
