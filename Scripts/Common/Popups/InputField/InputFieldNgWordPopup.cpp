/*
 * Gives InputFieldNgWordPopup its VIEW line, which lists no fields.
 */
#include "Scripts/Common/Popups/InputField/InputFieldNgWordPopup.h"

namespace Morvek {

VIEW(InputFieldNgWordPopup)

}
