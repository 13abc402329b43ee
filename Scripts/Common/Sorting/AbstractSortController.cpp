/*
 * Keeps sets of type filters in which ALL_TYPES stands alone, and announces the preview when other
 * toggles must follow.
 */
#include "Scripts/Common/Sorting/AbstractSortController.h"

namespace Morvek {

void AbstractSortController::ResetSelection(bool inIsPublished)
{
    onResetSelection();
    if (inIsPublished)
        triggerUpdate();
}

void AbstractSortController::toggleType(std::set<int>& ioPreviewTypes, int inType) const
{
    // Pressing 3 on {0} gives {3}; pressing 0 on {1, 3} gives {0}.
    if (inType == ALL_TYPES || ioPreviewTypes.contains(ALL_TYPES)) {
        ioPreviewTypes = {inType};
        triggerUpdate();
        return;
    }
    toggle(ioPreviewTypes, inType);
    // Taking 3 out of {3} leaves nothing, so the set becomes {0}.
    if (ioPreviewTypes.empty())
        toggleType(ioPreviewTypes, ALL_TYPES);
}

bool AbstractSortController::hasType(const std::set<int>& inTypes, int inType)
{
    return inTypes.contains(ALL_TYPES) || inTypes.contains(inType);
}

}
