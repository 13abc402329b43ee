#include "Scripts/Common/Icons/ConfSwordSpriteManager.h"

namespace Morvek {

VIEW(ConfSwordSpriteManager)

}
