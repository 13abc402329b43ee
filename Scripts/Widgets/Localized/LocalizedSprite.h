#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The loaded sprite of a path or an atlas key in which the language's code stands already, with or without the asset
// base path. None when it isn't loaded.
Sprite* FindLocalizedSprite(const std::string& inResourcePath);

}
