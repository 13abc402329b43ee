#pragma once

#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Common/System/AbstractScene.h"

namespace Morvek {

// A scene controller that other components of its scene look up. None while its scene is not loaded.
template<class T>
using SceneSingleton = SingletonMonoBehaviour<T, AbstractScene>;

}
