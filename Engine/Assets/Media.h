#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Graphics/Picture.h"

// Decoding pictures and drawing web pages is most of what a game without a window costs. A test that
// does not look can leave them out; sizes stay, so the game goes the same way.
namespace Engine::Media {

struct LeftOut {
    bool pictures = false; // sprites are clear, unless they are readable
    bool pages = false;    // the device can't show any
};

// For what is loaded from now on, until the Stage ends.
void LeaveOut(LeftOut inMedia);
LeftOut WhatIsLeftOut();

// Of a packed PNG, multiplied by its alpha; without pixels while pictures are left out. None when it is damaged.
std::optional<Picture> DecodeForDrawing(BytesView inFile);

}
