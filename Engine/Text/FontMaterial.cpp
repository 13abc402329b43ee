/*
 * Registers a reader that turns ".fontmaterial" files into FontMaterial objects, parsed only once
 * their asset references are at hand.
 */
#include "Engine/Text/FontMaterial.h"

#include "Engine/Views/DataFile.h"

namespace Engine {

namespace {

AssetKinds::Make readFontMaterial(AssetFile inFile)
{
    return [file = std::move(inFile)](const AssetReferences& references) -> Object* {
        FontMaterial::Look look;
        ReadDataFile(file, references, look);
        return new FontMaterial(std::move(look));
    };
}

// Initialising this constant is what registers the reader.
[[maybe_unused]] const bool s_readsFontMaterials = AssetKinds::Register("fontmaterial", readFontMaterial);

}

}
