#pragma once

#include "Engine/Device/Phone.h"

namespace Engine {

// Tells where the phone is, for as long as it runs. Whether it may is for the phone's owner to say: see Phone.
namespace Location {
enum class State {
    Stopped,
    Initializing, // no fix yet; without a signal it stays so
    Running,
    Failed, // it is switched off or not allowed; with that mended it goes on
};

// A new fix is taken when the phone has moved that far from the last one. Starting what runs changes only this.
void Start(float inUpdateMetres);
void Stop();
State CurrentState();
// Stays when the service stops or the signal is lost. Both degrees are 0 before the first one, and no finer than a
// float.
GeoPoint LastFix();
// The phone's own settings for all of this.
void OpenSettings();

// On a desktop nobody carries the phone. From now on it stands there, and the arrow keys walk it through the world.
void UseDesktop(GeoPoint inStart);
}

// Tells where the phone points, while it is switched on.
namespace Compass {
void SetEnabled(bool inIsEnabled);
bool IsEnabled();
// The last reading, from 0 up to 360 degrees clockwise from true north.
float TrueHeading();
}

}
