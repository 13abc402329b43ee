/*
 * Registers the readers of both button colour assets by kind while the program's statics are
 * initialised.
 */
#include "Scripts/Common/Colors/ButtonColors.h"

#include "Engine/Views/DataFile.h"

namespace Morvek {

namespace {

const bool s_areRegistered = AssetKinds::Register("closebuttoncolors", ReadDataAsset<CloseButtonColors>)
    && AssetKinds::Register("commonbuttoncolors", ReadDataAsset<CommonButtonColors>);

}

}
