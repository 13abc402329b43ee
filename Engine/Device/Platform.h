#pragma once

namespace Engine {

// Which variant the program is. It is fixed at the start: the Android one, unless a test has set another.
enum class Platform { Android, Amazon, Ios, Browser, Editor };

Platform CurrentPlatform();
void SetPlatform(Platform inPlatform);

}
