/*
 * Splits reporting to the attribution service into a base that does the work common to platforms
 * and a hook that starts the service on one of them. The base guards the hook against a second
 * start and fills in Manager before calling it; the Android class supplies only the start and its
 * name.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Common/Tracking/IDataTrackerImpl.h"

namespace Morvek {

class AttributionDataTrackerBase : public IDataTrackerImpl {
public:
    static constexpr const char* CURR_CODE_YEN = "JPY";
    static constexpr const char* CURR_CODE_DOLLAR = "USD";

    explicit AttributionDataTrackerBase(std::string inAttributionDevKey)
        : m_attributionDevKey(std::move(inAttributionDevKey))
    {
    }

    const char* InstanceName() const override { return "AttributionDataTrackerBase"; }
    std::string GetUserTrackingId() const override;
    void InitializeTracking(DataTrackingManager& inManager) override;
    void InitializeUser(const std::string& inUserId) override;
    void TrackSimpleEvent(const std::string& inName, const std::vector<EventParam>& inParams) override;
    void TrackOneTimeEvent(const std::string& inName, const std::vector<EventParam>& inParams) override;
    void ToggleTrackingEnabled(bool inIsEnabled) override;

protected:
    virtual void OnInitializeTracking() { }

    // Protected because the platform's hook hands it to the service; the base itself only stores
    // it.
    std::string m_attributionDevKey;
    Ref<DataTrackingManager> Manager; // who began the tracking

private:
    // Belongs to the object, so a newly made tracker begins again at false.
    bool m_isTrackingInitialized = false;
};

class AttributionDataTrackerAndroid final : public AttributionDataTrackerBase {
public:
    using AttributionDataTrackerBase::AttributionDataTrackerBase;
    const char* InstanceName() const override { return "AttributionDataTrackerAndroid"; }

protected:
    void OnInitializeTracking() override;
};

}
