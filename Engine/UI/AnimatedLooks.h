#pragma once

#include "Engine/Core/Object.h"

namespace Engine {

class GameObject;
class Sprite;

// What clips change of the image or the sprite renderer on an object, besides plain numbers.
namespace AnimatedLooks {

Sprite* SpriteOf(const GameObject& inObject);
void SetSprite(GameObject& inObject, Ref<Sprite> inSprite);

float ParameterOf(const GameObject& inObject, std::string_view inName); // of its material; 0 without one
// Others may share the material, so the object gets a copy first, which goes with it.
void SetParameter(GameObject& inObject, std::string_view inName, float inValue);

}

}
