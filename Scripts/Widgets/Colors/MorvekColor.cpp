/*
 * Registers the reader that builds a MorvekColor from a "palette" asset.
 */
#include "Scripts/Widgets/Colors/MorvekColor.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Views/DataFile.h"

namespace Morvek {

namespace {

const bool s_isRegistered = AssetKinds::Register("palette", ReadDataAsset<MorvekColor>);

}

}
