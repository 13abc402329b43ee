/*
 * Defines the view of MorvekTextLocalize, which lists no fields here.
 */
#include "Scripts/Common/Localization/Components/MorvekTextLocalize.h"

namespace Morvek {

VIEW(MorvekTextLocalize)

}
