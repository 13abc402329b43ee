#pragma once

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/System/Arguments/EnhanceSceneArguments.h"

namespace Morvek {

struct EnhanceConstants {
    static constexpr int SELECT_MAX = 30; // materials of one composition or union

    // What an empty list says when only its filters have left it so.
    static constexpr TermKey NOBODY_FITS {"SWORD-COMMON-NOBODY_FITS"};

    // The two rewards of a union that raise a value, and by how much.
    static constexpr int UNION_FALROLEVEL_STATUS_ID_1 = 1, UNION_FALROLEVEL_STATUS_PLUS_1 = 1;
    static constexpr int UNION_FALROLEVEL_STATUS_ID_2 = 2, UNION_FALROLEVEL_STATUS_PLUS_2 = 2;

    static std::string TypeName(EnhanceType inType)
    {
        namespace Terms = LocalizationKeys::SCENE::ENHANCE;
        return inType == EnhanceType::Union ? Terms::UNION_TITLE.Text() : Terms::COMPOSITION_TITLE.Text();
    }

    // What is missing, and what would do.
    static std::string NoMaterials(EnhanceType inType)
    {
        constexpr TermKey COMPOSITION_TAKES {"SCENE-ENHANCE-COMPOSITION_TAKES"},
            UNION_TAKES {"SCENE-ENHANCE-UNION_TAKES"};
        return Format(LocalizationKeys::SCENE::ENHANCE::WARNING_DETAIL_EMPTY, TypeName(inType)) + "\n"
            + (inType == EnhanceType::Union ? UNION_TAKES : COMPOSITION_TAKES).Text();
    }
};

}
