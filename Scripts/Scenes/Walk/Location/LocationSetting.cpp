/*
 * Answers from the phone's state at the moment of the call and stores nothing, so a permission
 * that its owner changes shows the next time somebody asks.
 */
#include "Scripts/Scenes/Walk/Location/LocationSetting.h"

#include "Engine/Device/Location.h"

namespace Morvek {

void LocationSettingAndroid::OpenSettings() { Location::OpenSettings(); }
bool LocationSettingAndroid::IsEnabledService() const { return Phone::Current().isLocationOn; }

bool LocationSettingAndroid::IsEnabledAuthorization() const
{
    return Phone::Current().locationAccess != LocationAccess::None;
}

bool LocationSettingAndroid::IsFullAccuracy() const
{
    return Phone::Current().locationAccess == LocationAccess::Precise;
}

}
