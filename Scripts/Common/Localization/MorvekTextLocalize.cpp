/*
 * Declares the view of MorvekTextLocalize, which names no fields of its own.
 */
#include "Scripts/Common/Localization/MorvekTextLocalize.h"

namespace Morvek {

VIEW(MorvekTextLocalize)

}
