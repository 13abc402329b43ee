/*
 * Connects the end states of the opening, the cut-ins and the finish with the delegates that wait
 * for them. Each constant pairs a name used by the animation graph with the function to run on
 * entering that state.
 */
#include "Scripts/Battle/Views/BattleStartCanvas.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Views/StateCallbacks.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"
#include "Scripts/Widgets/Animation/EndEffectCallback.h"

namespace Morvek {

VIEW(BattleStartCanvas, StartVoiceObject, SelectFormationText, PlayerFormationImage, EnemyFormationImage,
     PlayerFormationText, EnemyFormationText, BattleStartGo, SituationGoGo)
VIEW(HakujinsenCanvas, m_hakujinsenImage)

namespace {

void endOpening(Animator& inAnimator) { CallEndDelegate<BattleStartCanvas>(inAnimator.GetGameObject()); }

// The battle takes over the effect before the delegate runs.
void endCutIn(Animator& ioAnimator)
{
    BattleBase::Instance()->SetBattleEffects(ioAnimator, ioAnimator.GetGameObject());
    CallEndDelegate<EndEffectCallback>(ioAnimator.GetGameObject());
}

// Here the callback is looked for from the animator's parent, not from its own object.
void endFinish(Animator& inAnimator) { CallEndDelegate<EndEffectCallback>(*inAnimator.GetGameObject().Parent()); }

const OnStateEnter<endOpening> END_OPENING {"EndBattleStartAnimSmb"};
const OnStateEnter<endCutIn> END_CUT_IN {"EndBattleStartCutinAnimSmb"};
const OnStateEnter<endFinish> END_FINISH {"EndBattleFinishAnimSmb"};

}

}
