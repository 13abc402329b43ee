/*
 * Holds the VIEW line of CursorManager, which names no fields.
 */
#include "Scripts/Common/System/CursorManager.h"

namespace Morvek {

VIEW(CursorManager)

}
