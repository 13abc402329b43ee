/*
 * Gives LocalizeText a further view name and adds no fields to it.
 */
#include "Scripts/Widgets/Localized/MorvekTextLocalize.h"

namespace Morvek {

VIEW(MorvekTextLocalize)

}
