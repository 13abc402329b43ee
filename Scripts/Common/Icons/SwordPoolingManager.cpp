#include "Scripts/Common/Icons/SwordPoolingManager.h"

namespace Morvek {

VIEW(SwordPoolingManager)

}
