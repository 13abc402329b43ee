#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Type.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// What a text shows when its key has no term.
enum class MissingKeyHandling {
    DoNothing, // what it showed before
    DisplayEmpty,
    DisplayKeyName, // "[KEY]"
    DisplayCustomText,
};
inline constexpr std::array MISSING_KEY_HANDLING_NAMES {"DoNothing", "DisplayEmpty", "DisplayKeyName",
                                                        "DisplayCustomText"};

struct RLocalizeSettings {
    bool use_device_language = true;
    bool use_preferences = true;
    std::string category_separator = "-"; // between the parts of a term key
    MissingKeyHandling missing_key_handling = MissingKeyHandling::DisplayEmpty;
    std::string missing_key_message = "無";
    std::string asset_base_path = "Assets/"; // before the paths that the manifest and the code know

    RECORD(RLocalizeSettings, use_device_language, use_preferences, category_separator, missing_key_handling,
           missing_key_message, asset_base_path)
};

// The localisation's settings, an asset built into the program.
class LocalizeSettings final : public Object {
public:
    explicit LocalizeSettings(RLocalizeSettings inValues) : values(std::move(inValues)) { }
    const RLocalizeSettings values;
};

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::MissingKeyHandling> {
    Morvek::MISSING_KEY_HANDLING_NAMES};
