/*
 * Registers the manager with ResetHook at static initialization, for unloading its assets.
 */
#include "Scripts/Common/Icons/ConfSwordSpriteManager.h"

#include "Scripts/Common/System/ResetHook.h"

namespace Morvek {

static const auto s_unload = ResetHook::UnloadAssetsOf<ConfSwordSpriteManager>();

VIEW(ConfSwordSpriteManager)

}
