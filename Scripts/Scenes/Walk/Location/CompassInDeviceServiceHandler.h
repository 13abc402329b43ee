#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Location/ICompassHandler.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"

namespace Morvek {

// Steadies the phone's compass: the arrow turns only when the mean of the last readings has moved farther than they
// scatter, and then softly.
class CompassInDeviceServiceHandler final : public ICompassHandler {
public:
    ~CompassInDeviceServiceHandler() override { Dispose(); }

    void Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken) override;
    float Heading() const override;
    void Dispose() override { m_everyStep.End(); }

    // One reading, in degrees. Gives the steadied one.
    float UpdateDataMovingAverage(float inHeading, bool inIsWhole = false);
    void AverageBufferInit(float inHeading);

private:
    static constexpr int AVERAGEBUFFER_WINDOW_SIZE = 11;

    bool isRunning() const;
    float mean() const;
    float threshold(float inMean) const;

    Shared<IServiceLocator> m_serviceLocator;
    Subscription m_everyStep;
    std::array<Vec2, AVERAGEBUFFER_WINDOW_SIZE> m_averageBuffer; // cosine and sine of each reading
    int m_averageBufferIndex = 0;                                // of the next one
    float m_currentDirData = 0;                                  // where the arrow turns to
    float m_slerpTime = 0;
    float m_slerpStart = 0;
    float m_adjustCompassHeading = 0;
    float m_lastCompassHeading = 0;
};

}
