#pragma once

#include "Engine/Data/DateTime.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// Hours, minutes and seconds until a time of the game clock. It counts on while it is hidden.
class TimeCount final : public Component {
    COMPONENT(TimeCount, Component)
public:
    // In place of an earlier one. A time that has passed finishes inside this call.
    void SetCountTime(DateTime inFinishTime);
    const Observable<Unit>& OnFinishTimeCountObservable() const { return m_onFinishTimeCountSubject; }

private:
    Task<> countDown(DateTime inFinishTime, CancellationToken inToken);
    void draw(std::chrono::seconds inRemainTime);

    Subject<> m_onFinishTimeCountSubject;
    Ref<Text> m_hourText;
    Ref<Text> m_minuteText;
    Ref<Text> m_secondText;
    CancellationSource m_counting;
};

}
