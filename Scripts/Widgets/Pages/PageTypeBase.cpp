/*
 * Names no bound members, since the base page has none.
 */
#include "Scripts/Widgets/Pages/PageTypeBase.h"

namespace Morvek {

VIEW(PageTypeBase)

}
