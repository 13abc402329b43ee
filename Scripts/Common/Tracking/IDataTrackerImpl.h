#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Core/Format.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class DataTrackingManager;

struct EventParam {
    template<class T>
    EventParam(std::string inName, const T& inValue) : Name(std::move(inName)), Value(Format("{}", inValue))
    {
    }

    std::string Name;
    std::string Value; // whatever it was, it is sent as text
};

// Who tells the attribution service what players do.
class IDataTrackerImpl : public Counted {
public:
    virtual const char* InstanceName() const = 0;
    virtual std::string GetUserTrackingId() const { return {}; }
    virtual void InitializeTracking(DataTrackingManager& inManager) { }
    virtual void InitializeUser(const std::string& inUserId) { }
    virtual void TrackSimpleEvent(const std::string& inName, const std::vector<EventParam>& inParams) { }
    virtual void TrackOneTimeEvent(const std::string& inName, const std::vector<EventParam>& inParams) { }
    virtual void ToggleTrackingEnabled(bool inIsEnabled) { }
};

// Tells nobody: before the player has agreed, and on development servers.
class EmptyDataTracker final : public IDataTrackerImpl {
public:
    static const Shared<IDataTrackerImpl>& Instance()
    {
        static const Shared<IDataTrackerImpl> INSTANCE = Make<EmptyDataTracker>();
        return INSTANCE;
    }

    const char* InstanceName() const override { return "EmptyDataTracker"; }
};

}
