#pragma once

#include "Engine/Assets/AssetBundle.h"

namespace Engine {

// The assets built into the program: a bundle in the program's own folder, there before anything is downloaded.
class Resources {
public:
    // By its path in a folder "Resources", without the extension: "Prefabs/Common/CommonPopup". None when there is
    // no such asset of that type.
    template<class T>
    static T* Load(std::string_view inPath)
    {
        T* found = nullptr;
        visit(inPath, [&found](Object* object) { return (found = dynamic_cast<T*>(object)) != nullptr; });
        return found;
    }

    // None when the program has no such assets.
    static AssetBundle* Bundle();
    // Where they lie instead: for tests. Until then it is $ENGINE_RESOURCES, else "Resources" beside the program.
    static void SetFile(std::filesystem::path inFile);
    // Where other files lie that come with the program: beside those assets, unless a test brings its own.
    static std::filesystem::path Folder();
    static void SetFolder(std::filesystem::path inFolder);

private:
    static void visit(std::string_view inPath, const std::function<bool(Object*)>& inIsWanted);
};

}
