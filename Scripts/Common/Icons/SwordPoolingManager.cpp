/*
 * Registers the manager with ResetHook for unloading, at static initialization.
 */
#include "Scripts/Common/Icons/SwordPoolingManager.h"

#include "Scripts/Common/System/ResetHook.h"

namespace Morvek {

static const auto s_unload = ResetHook::UnloadAssetsOf<SwordPoolingManager>();

VIEW(SwordPoolingManager)

}
