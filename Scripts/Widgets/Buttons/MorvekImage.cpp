/*
 * Neither component adds fields of its own to its localised base.
 */
#include "Scripts/Widgets/Buttons/MorvekImage.h"

namespace Morvek {

VIEW(MorvekImage)
VIEW(MorvekImageButton)

}
