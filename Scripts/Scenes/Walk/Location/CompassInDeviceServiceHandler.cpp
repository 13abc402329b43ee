/*
 * Turns trembling compass readings into a heading that can be shown. At each fixed step, while the
 * location service runs, a reading goes into a ring of unit vectors; their mean becomes the new
 * target when it is farther from the old one than the readings scatter, and the heading then turns
 * there over several steps. While the service isn't running, Heading gives the last kept value.
 * Initialize comes first, as Heading asks the locator for the service's state.
 */
#include "Scripts/Scenes/Walk/Location/CompassInDeviceServiceHandler.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Device/Location.h"

namespace Morvek {

namespace {

constexpr float TURNS_PER_SECOND = 4;
constexpr float SAME_HEADING = 0.01f;

// From -180 to 180: near south two readings may stand on both sides of that.
float difference(float inTo, float inFrom) { return std::remainder(inTo - inFrom, 360.f); }

}

Shared<ICompassHandler> CompassFactory::Create() { return Make<CompassInDeviceServiceHandler>(); }

void CompassInDeviceServiceHandler::Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken)
{
    m_serviceLocator = inServiceLocator;
    m_adjustCompassHeading = 0;
    m_lastCompassHeading = 0;
    AverageBufferInit(Compass::TrueHeading());
    m_everyStep.End();
    m_everyStep = FrameLoop::EveryFixedStep().SubscribeUnowned([this, inToken](const Unit&) {
        if (inToken.IsCancelled() || !isRunning())
            return;
        m_lastCompassHeading = m_adjustCompassHeading;
        m_adjustCompassHeading = UpdateDataMovingAverage(Compass::TrueHeading());
    });
}

bool CompassInDeviceServiceHandler::isRunning() const
{
    return m_serviceLocator->Get<ILocationHandler>().Status() == LocationStatus::Running;
}

float CompassInDeviceServiceHandler::Heading() const
{
    return isRunning() ? m_adjustCompassHeading : m_lastCompassHeading;
}

void CompassInDeviceServiceHandler::AverageBufferInit(float inHeading)
{
    m_averageBuffer.fill(Vec2::Towards(inHeading));
    m_currentDirData = inHeading;
    m_slerpStart = inHeading;
    m_slerpTime = 0;
}

float CompassInDeviceServiceHandler::mean() const
{
    // Vectors are summed because plain degrees can't be averaged across north: 350 and 10 give 0
    // here, not 180.
    Vec2 sum;
    for (const Vec2 direction : m_averageBuffer)
        sum += direction;
    return sum.Degrees();
}

// How far the mean must be from where the arrow turns to.
float CompassInDeviceServiceHandler::threshold(float inMean) const
{
    constexpr float POSITIVE_WEIGHT = 1.5f;
    float limitMin = 0, limitMax = 0;
    for (const Vec2 direction : m_averageBuffer) {
        const float deviation = difference(direction.Degrees(), inMean);
        limitMin = std::min(limitMin, deviation);
        limitMax = std::max(limitMax, deviation);
    }
    // Deviations from -2 to 4 degrees give 2 + 1.5 * 4 = 8; equal readings give about 0.
    return -limitMin + POSITIVE_WEIGHT * limitMax;
}

float CompassInDeviceServiceHandler::UpdateDataMovingAverage(float inHeading, bool inIsWhole)
{
    m_averageBuffer[m_averageBufferIndex] = Vec2::Towards(inHeading);
    m_averageBufferIndex = (m_averageBufferIndex + 1) % AVERAGEBUFFER_WINDOW_SIZE;
    // After a jump from 0 to 90 degrees, ten new readings of eleven give a mean of 84.3 against a
    // threshold of about 92.9, so nothing turns; with the eleventh the threshold falls to about 0
    // and the turn begins.
    const float target = mean();
    const float apart = std::abs(difference(target, m_currentDirData));
    // A needle that doesn't tremble must not begin the turn anew with each reading.
    if (apart > SAME_HEADING && apart >= threshold(target)) {
        m_slerpTime = 0;
        m_slerpStart = m_currentDirData;
        m_currentDirData = target;
    }
    // Takes the shorter way round: from 170 to -170 is +20, so the turn ends at 190, which is
    // wrapped to -170 below.
    const float turned = m_slerpStart + difference(m_currentDirData, m_slerpStart) * m_slerpTime;
    m_slerpTime = std::min(m_slerpTime + TURNS_PER_SECOND * float(FrameLoop::FIXED_STEP), 1.f);
    const float heading = difference(turned, 0);
    return inIsWhole ? std::nearbyint(heading) : heading;
}

}
