/*
 * Registers the view of MorvekRectTransform, without any fields.
 */
#include "Scripts/Common/Widgets/Frames/MorvekRectTransform.h"

namespace Morvek {

VIEW(MorvekRectTransform)

}
