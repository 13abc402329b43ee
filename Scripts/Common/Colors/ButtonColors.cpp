#include "Scripts/Common/Colors/ButtonColors.h"

#include "Engine/Views/DataFile.h"

namespace Morvek {

namespace {

template<class Set>
AssetKinds::Make readSet(AssetFile inFile)
{
    return [file = std::move(inFile)](const AssetReferences& references) -> Object* {
        typename Set::Lists lists;
        ReadDataFile(file, references, lists);
        return new Set(std::move(lists));
    };
}

const bool s_areRegistered = AssetKinds::Register("closebuttoncolors", readSet<CloseButtonColors>)
    && AssetKinds::Register("commonbuttoncolors", readSet<CommonButtonColors>);

}

}
