#pragma once

#include "Scripts/Base/IDisposable.h"

namespace Morvek {

// What the phone's owner has allowed. Only he can change it, in the phone's own settings.
class ILocationSetting : public IDisposable {
public:
    virtual void OpenSettings() = 0;
    virtual bool IsEnabledService() const = 0;
    virtual bool IsEnabledAuthorization() const = 0; // exactly or roughly
    virtual bool IsFullAccuracy() const = 0;
};

class LocationSettingAndroid final : public ILocationSetting {
public:
    void OpenSettings() override;
    bool IsEnabledService() const override;
    bool IsEnabledAuthorization() const override;
    bool IsFullAccuracy() const override;
    void Dispose() override { }
};

}
