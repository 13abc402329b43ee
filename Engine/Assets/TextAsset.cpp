/*
 * Turns assets of the kind "text" into TextAssets named after the file without its extension,
 * copying the bytes each time so that one Make can serve repeatedly.
 */
#include "Engine/Assets/TextAsset.h"

#include "Engine/Assets/AssetKinds.h"

namespace Engine {

namespace {
AssetKinds::Make readText(AssetFile inFile)
{
    return [file = std::move(inFile)](const AssetReferences&) -> Object* {
        return new TextAsset(std::filesystem::path(file.path).stem(), Bytes(file.bytes.begin(), file.bytes.end()));
    };
}
[[maybe_unused]] const bool s_readsTexts = AssetKinds::Register("text", readText);
}

}
