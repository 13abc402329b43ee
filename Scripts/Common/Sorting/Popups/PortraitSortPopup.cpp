/*
 * Binds the portrait popup's view, with no fields of its own.
 */
#include "Scripts/Common/Sorting/Popups/PortraitSortPopup.h"

namespace Morvek {

VIEW(PortraitSortPopup)

}
