/*
 * Holds the views of two drivers that behave just as BattleBase does.
 */
#include "Scripts/Battle/Driver/BattleNormal.h"

namespace Morvek {

VIEW(BattleNormal)
VIEW(BattleParallelPast)

}
