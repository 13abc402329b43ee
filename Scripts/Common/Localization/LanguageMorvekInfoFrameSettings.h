#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Where an information frame is divided in one language.
struct LanguageMorvekInfoFrameSettings {
    std::string language; // a code: "ja", "en" or "zhtw"
    float splitter_length = 0;

    static LanguageMorvekInfoFrameSettings FromRectComponent(std::string inLanguageCode, float inSplitterLength)
    {
        return {std::move(inLanguageCode), inSplitterLength};
    }

    RECORD(LanguageMorvekInfoFrameSettings, language, splitter_length)
};

}
