#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Core/Object.h"

namespace Engine {

// One asset as it lies in a bundle.
struct AssetFile {
    std::string path;     // "Assets/Morvek/Assetbundle/Common/UI/Paper.png"
    std::string kind;     // "sprite"
    std::string settings; // what the content says of it beside its bytes: "border=24,24,24,24 pivot=0.5,0"
    std::vector<std::string> references; // full paths of the assets that it names
    SharedBytes bytes;

    // One of the settings; empty when it isn't there.
    std::string_view Setting(std::string_view inName) const;
    // Whether a text that names "Frame/Paper" may mean the asset at this full path.
    static bool IsNamed(std::string_view inPath, std::string_view inName);
};

// Gives an asset the other ones that it names: by their full path, or as its text names them ("Frame/Paper").
class AssetReferences {
public:
    using Finder = std::function<Object*(std::string_view inName, const std::type_info& inWanted)>;
    explicit AssetReferences(Finder inFind) : m_find(std::move(inFind)) { }

    // None when there is no such asset, or one of another type.
    template<class T>
    T* Get(std::string_view inName) const
    {
        return dynamic_cast<T*>(m_find(inName, typeid(T)));
    }
    Object* Find(std::string_view inName, const std::type_info& inWanted) const { return m_find(inName, inWanted); }

private:
    Finder m_find;
};

// How bytes become an asset. Each asset class registers its kind beside its own code:
//
//     AssetKinds::Make readTexture(AssetFile inFile)
//     {
//         Picture picture = DecodePng(inFile.bytes);
//         return [picture = std::move(picture)](const AssetReferences&) -> Object* { return new Texture(picture); };
//     }
//     const bool s_readsTextures = AssetKinds::Register("texture", readTexture);
//
// Reading runs on any thread and touches no Object; what it returns makes the asset, on the main thread.
// Bytes that are no such asset are an exception.
class AssetKinds {
public:
    using Make = std::function<Object*(const AssetReferences&)>;
    using Read = Make (*)(AssetFile inFile);

    static bool Register(std::string inKind, Read inRead);
    static Make ReadFile(AssetFile inFile);
};

}
