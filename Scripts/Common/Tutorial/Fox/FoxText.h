#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Something that a view gives the fox to say: the text itself, or its key in one of his tables.
struct FoxText {
    enum class TextSourceEnum { TextKey, TutorialFoxTextMaster, EventFoxTextMaster };

    TextSourceEnum TextSource = TextSourceEnum::TutorialFoxTextMaster;
    std::string TextKey;

    std::vector<std::string> Pages() const;

    RECORD(FoxText, TextSource, TextKey)
};

}
