/*
 * Holds one phone and one platform that others may change in place; the phone's system text comes
 * from the kernel, and stays empty if uname fails.
 */
#include "Engine/Device/Phone.h"

#include "Engine/Core/Static.h"
#include "Engine/Device/Platform.h"

#include <sys/utsname.h>

namespace Engine {

namespace {

Phone makePhone()
{
    Phone phone;
    utsname system;
    if (uname(&system) == 0)
        phone.operatingSystem = Format("{} {}", system.sysname, system.release);
    return phone;
}

Static<Phone> s_phone(makePhone());
Static<Platform> s_platform(Platform::Android);

}

Phone& Phone::Current() { return *s_phone; }
Platform CurrentPlatform() { return *s_platform; }
void SetPlatform(Platform inPlatform) { *s_platform = inPlatform; }

}
