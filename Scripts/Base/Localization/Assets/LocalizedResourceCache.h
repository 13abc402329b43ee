#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The localised assets of the current scene, by their full path. The asset bundle manager fills it while it loads;
// the localising images take their sprites and atlases from it.
class LocalizedResourceCache {
public:
    // False when the path holds a living object already, which stays.
    static bool Add(std::string_view inAssetPath, Object* inObject);
    // None when the path holds no object of that kind. Each call counts as a use, until Release.
    template<class T>
    static T* Get(std::string_view inAssetPath)
    {
        return dynamic_cast<T*>(use(inAssetPath));
    }
    // Forgets the path, and destroys the object if it is a sprite.
    static void Release(std::string_view inAssetPath);
    // Releases everything, at the end of a scene.
    static void UnloadSceneResources();
    static bool IsCached(std::string_view inAssetPath);
    // Forgets everything, and destroys nothing.
    static void Clear();

private:
    static Object* use(std::string_view inAssetPath);
};

}
