/*
 * Adds no references and no behaviour to its singleton base.
 */
#include "Scripts/System/Browser/CursorManager.h"

namespace Morvek {

VIEW(CursorManager)

}
