#pragma once

#include "Engine/Core/Type.h"
#include "Engine/Text/TextLayout.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// A text's quarter turn, as seen on the screen.
enum class RotationMode { None, Left, Right };
inline constexpr const char* ROTATION_MODE_NAMES[] {"None", "Left", "Right"};

// How a text differs in one language. What is left out stays as it is.
struct LanguageTextSettings {
    std::string language;    // a code: "ja", "en" or "zhtw"
    bool can_rotate = false; // a note for those who write the views: the game turns the text in any case
    RotationMode rotation = RotationMode::None;
    OptionalRef<Font> font;
    std::optional<bool> is_bold;
    std::optional<bool> is_italic;
    std::optional<float> size;
    std::optional<float> min_size;
    std::optional<float> max_size;
    std::optional<bool> is_auto_sized;
    std::optional<TextAlign> align;
    std::optional<TextAlignVertical> align_vertical;
    std::optional<float> character_spacing;
    std::optional<float> word_spacing;
    std::optional<float> line_spacing;
    std::optional<float> paragraph_spacing;
    std::optional<float> width_adjustment;
    std::optional<float> line_spacing_adjustment;
    std::optional<bool> is_wrapped;
    std::optional<float> wrapping_ratio;
    std::optional<bool> is_vertical;

    // As the text is now, not turned.
    static LanguageTextSettings FromTextComponent(std::string inLanguageCode, const Text& inTextComp);
    // Takes the text's font if it has none. Tells whether it did.
    bool UpdateSettings(const Text& inTextComp);

    RECORD(LanguageTextSettings, language, can_rotate, rotation, font, is_bold, is_italic, size, min_size, max_size,
           is_auto_sized, align, align_vertical, character_spacing, word_spacing, line_spacing, paragraph_spacing,
           width_adjustment, line_spacing_adjustment, is_wrapped, wrapping_ratio, is_vertical)
};

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::RotationMode> {Morvek::ROTATION_MODE_NAMES};
