#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What a text shows when its key has no term.
enum class MissingKeyHandling {
    DoNothing, // what it showed before
    DisplayEmpty,
    DisplayKeyName, // "[KEY]"
    DisplayCustomText,
};

struct RLocalizeSettings {
    static constexpr const char* DEF_CATEGORY_SEPARATOR = "/";
    static constexpr const char* DEF_KEY_MISSING_MSG = "無";
    static constexpr const char* DEF_RESOURCE_PATH = "Localize";

    bool use_device_language = true;
    bool use_preferences = true;
    std::string category_separator = DEF_CATEGORY_SEPARATOR; // between the parts of a term key
    MissingKeyHandling missing_key_handling = MissingKeyHandling::DisplayEmpty;
    std::string missing_key_message = DEF_KEY_MISSING_MSG;
    std::string default_resource_path = DEF_RESOURCE_PATH; // where the program's own term files lie
    std::string asset_base_path = "Assets/";               // before the paths that the manifest and the code know
    // For tools that prepare objects before they are packed: which ones, and which to leave alone.
    std::vector<std::string> preprocess_object_guid_array;
    std::vector<std::string> skip_preprocess_object_guid_array;

    RECORD(RLocalizeSettings, use_device_language, use_preferences, category_separator, missing_key_handling,
           missing_key_message, default_resource_path, asset_base_path, preprocess_object_guid_array,
           skip_preprocess_object_guid_array)
};

// The localisation's settings, an asset built into the program.
class LocalizeSettings final : public Object {
public:
    explicit LocalizeSettings(RLocalizeSettings inValues) : values(std::move(inValues)) { }
    const RLocalizeSettings values;
};

}
