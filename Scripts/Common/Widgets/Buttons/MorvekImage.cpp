/*
 * Registers the views of MorvekImage and MorvekImageButton, without any fields.
 */
#include "Scripts/Common/Widgets/Buttons/MorvekImage.h"

namespace Morvek {

VIEW(MorvekImage)
VIEW(MorvekImageButton)

}
