#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Graphics/Picture.h"

namespace Engine {

enum class Reachability { None, CarrierNetwork, LocalNetwork };
enum class BatteryState { Unknown, Charging, Discharging, NotCharging, Full };
// How the device is held.
enum class DeviceOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, FaceUp, FaceDown };
// How well a program may know where the device is.
enum class LocationAccess { None, Approximate, Precise };

// A place on earth, in degrees. A step of one frame is far less than a float of them can tell.
struct GeoPoint {
    double latitude = 0;
    double longitude = 0;
    bool operator==(const GeoPoint&) const = default;
};

// One of the phone's cameras, and what stands before it.
struct Lens {
    std::string name;
    bool isFacingOwner = false;
    int rotation = 0; // degrees clockwise by which its pictures must be turned to stand upright
    std::function<Picture()> look;
    bool isBeforePainting = false; // which doesn't turn with the phone, as the world does
};

// The phone that the program runs on. On a desktop all of it is simulated: who plays the phone, a test for example,
// changes the values here.
struct Phone {
    static Phone& Current();
    bool IsOnline() const { return network != Reachability::None; }

    std::string model = "Desktop";
    std::string operatingSystem; // with its version
    std::string processorType = "x86_64";
    std::string versionName = "1.0.0";
    std::string installerPackage = "com.android.vending";
    bool isFireOS = false;

    // Lent to advertisers, and whether the owner lets them follow it.
    std::string advertisingIdentifier;
    bool isTrackingAllowed = true;
    // Whether notices are welcome; none while the phone still asks its owner.
    std::optional<bool> areNoticesAllowed = true;

    bool isInBackground = false; // another program is seen
    Reachability network = Reachability::LocalNetwork;
    float batteryLevel = 1; // 0 to 1
    BatteryState battery = BatteryState::Full;
    DeviceOrientation orientation = DeviceOrientation::LandscapeLeft;
    // What the case cuts off from the screen when it is held upright, in pixels: left, bottom, right, top.
    Vec4 cutOff;

    bool isLocationOn = true; // the switch in its settings
    LocationAccess locationAccess = LocationAccess::Precise;
    std::optional<GeoPoint> place;            // none without a signal
    std::function<void()> onLocationSettings; // what its owner does in the settings that a program has opened
    float heading = 0;                        // of its upper edge, in degrees clockwise from true north

    std::vector<Lens> cameras;
    std::optional<bool> areCamerasAllowed = true; // none while the phone still asks its owner
    std::optional<bool> mayAddPictures = true;    // to the owner's gallery; none as above

    // What the program sets.
    std::string clipboard;
    bool mayMultiTouch = true; // other fingers than the first count
    bool maySleep = true;
};

}
