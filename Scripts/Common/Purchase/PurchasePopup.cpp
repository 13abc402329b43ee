#include "Scripts/Common/Purchase/PurchasePopup.h"

namespace Morvek {

VIEW(PurchasePopup)

}
