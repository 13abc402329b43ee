/*
 * Copies the setting into Result on confirming, once the preview is applied.
 */
#include "Scripts/Common/Sorting/Popups/SwordCardSortPopup.h"

namespace Morvek {

VIEW(SwordCardSortPopup)

void SwordCardSortPopup::onConfirm() { Result = controller<SwordCardSortPopupModel>().GetSortSetting(); }

}
