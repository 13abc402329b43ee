/*
 * Registers the asset kind "palette", whose files are read into fresh lists that a new MorvekColor
 * then takes over.
 */
#include "Scripts/Common/Colors/MorvekColor.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Views/DataFile.h"

namespace Morvek {

namespace {

const bool s_isRegistered = AssetKinds::Register("palette", [](AssetFile inFile) -> AssetKinds::Make {
    // Reading waits until the references are passed in, so the maker has to own the file until
    // then.
    return [file = std::move(inFile)](const AssetReferences& references) -> Object* {
        MorvekColor::Lists lists;
        ReadDataFile(file, references, lists);
        return new MorvekColor(std::move(lists));
    };
});

}

}
