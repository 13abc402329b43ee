#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The tutorial of the earlier quest top: the fox, the choice of a party, and the start.
class TutorialQuestTop final : public Component {
    COMPONENT(TutorialQuestTop, Component)
public:
    Task<> PlayTutorial(Observable<Unit> inPartySelectButtonOnClickObservable,
                        Observable<Unit> inQuestStartButtonOnClickObservable,
                        Observable<Unit> inPartyViewScrollOnCompleteObservable, CancellationToken inToken);

private:
    Ref<GameObject> m_partySelectBackLayerGO;
    Ref<GameObject> m_startSelectBackLayerGO;
};

}
