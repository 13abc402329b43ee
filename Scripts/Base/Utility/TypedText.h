#pragma once

#include "Engine/UI/Text.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Shows a text that holds what a player has typed, letter for letter: without tags, codes or separators in its numbers.
inline void ShowAsTyped(Text& ioLabel, const std::string& inText)
{
    ioLabel.SetTags(false);
    ioLabel.SetText(inText);
}

}
