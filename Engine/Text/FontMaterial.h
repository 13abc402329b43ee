#pragma once

#include "Engine/Text/Font.h"
#include "Engine/Text/TextInk.h"

namespace Engine {

// How the letters of all texts that share it look. A ".fontmaterial" file has a field and its value on each line.
class FontMaterial final : public Object {
public:
    struct Look : TextInk {
        OptionalRef<Font> font; // none: each text keeps its own

        RECORD_OF(Look, TextInk, font)
    };

    explicit FontMaterial(Look inLook) : look(std::move(inLook)) { }

    const Look look;
};

}
