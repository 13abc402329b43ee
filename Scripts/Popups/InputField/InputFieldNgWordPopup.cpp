/*
 * Gives the popup an empty view list, as it has no members.
 */
#include "Scripts/Popups/InputField/InputFieldNgWordPopup.h"

namespace Morvek {

VIEW(InputFieldNgWordPopup)

}
