/*
 * Registers the scene's view; its behaviour comes from StoppedScene.
 */
#include "Scripts/Scenes/BanError/BanErrorScene.h"

namespace Morvek {

VIEW(BanErrorScene)

}
