/*
 * Holds the VIEW line of CursorManager, which names no fields.
 */
#include "Scripts/Common/System/Browser/CursorManager.h"

namespace Morvek {

VIEW(CursorManager)

}
