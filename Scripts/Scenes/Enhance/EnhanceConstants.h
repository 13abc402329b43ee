#pragma once

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/System/Arguments/EnhanceSceneArguments.h"

namespace Morvek {

struct EnhanceConstants {
    static constexpr int SELECT_MAX = 30; // materials of one composition or union

    // The two rewards of a union that raise a value, and by how much.
    static constexpr int UNION_FALROLEVEL_STATUS_ID_1 = 1, UNION_FALROLEVEL_STATUS_PLUS_1 = 1;
    static constexpr int UNION_FALROLEVEL_STATUS_ID_2 = 2, UNION_FALROLEVEL_STATUS_PLUS_2 = 2;

    static std::string TypeName(EnhanceType inType)
    {
        namespace Terms = LocalizationKeys::SCENE::ENHANCE;
        return inType == EnhanceType::Union ? Terms::UNION_TITLE.Text() : Terms::COMPOSITION_TITLE.Text();
    }
};

}
