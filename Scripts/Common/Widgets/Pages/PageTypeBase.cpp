/*
 * Registers the base component of pages, which binds no fields here.
 */
#include "Scripts/Common/Widgets/Pages/PageTypeBase.h"

namespace Morvek {

VIEW(PageTypeBase)

}
