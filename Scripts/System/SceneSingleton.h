#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

// A scene controller that other components of its scene look up. None while its scene is not loaded.
template<class T>
using SceneSingleton = SingletonMonoBehaviour<T, AbstractScene>;

}
