#include "Scripts/Common/Purchase/MobileShopManager.h"

namespace Morvek {

VIEW(MobileShopManager)

}
