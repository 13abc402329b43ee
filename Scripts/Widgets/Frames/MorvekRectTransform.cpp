/*
 * Adds no behaviour to its base and names no view fields.
 */
#include "Scripts/Widgets/Frames/MorvekRectTransform.h"

namespace Morvek {

VIEW(MorvekRectTransform)

}
