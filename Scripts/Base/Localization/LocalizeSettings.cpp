/*
 * Registers the maker for "localizesettings" assets: the JSON is read once per file, and each call
 * of the maker builds a new object from a copy of the values.
 */
#include "Scripts/Base/Localization/LocalizeSettings.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Data/Json.h"

namespace Morvek {

namespace {

const bool s_isRegistered = AssetKinds::Register("localizesettings", [](AssetFile inFile) -> AssetKinds::Make {
    return [values = Json::Read<RLocalizeSettings>(AsText(inFile.bytes))](const AssetReferences&) {
        return new LocalizeSettings(values);
    };
});

}

}
