/*
 * Puts the earlier result screen in place of the battle's own by assigning Show to the running
 * battle's ShowResult. A component that outlives scene changes repeats this in each update, so a
 * battle begun later is caught too.
 */
#include "Scripts/Debug/Battle/EarlierResultOpener.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(EarlierResultOpener)

Task<> EarlierResultOpener::Show(Shared<ResultPopupArguments> inArguments, JsonValue inRecord,
                                 CancellationToken inToken)
{
    const Ref<QuestResultBase> result =
        co_await QuestResultHolder::Place(&IQuestMap::Instance()->MapCommon().GetGameObject(), inToken);
    // The result is given its data before InitializeResultClass runs.
    result->BattleApi = inArguments->BattleApi;
    result->JsonFirstAtk = inRecord["first_atk"];
    result->AreDropsCounted = inArguments->AreDropsCounted;
    result->isTutorial = inArguments->IsMainTutorialAvailable;
    result->InitializeResultClass();
    // Held rather than awaited at once, so that the wait for closing need not come after it. Show
    // finishes when both are done.
    const Task<> destroying = BattleBase::Instance()->BattleEffectDestroy(BattleBase::EFFECT_DESTROY_SECONDS, inToken);
    co_await result->OnCloseObservable().Next(inToken);
    co_await destroying;
}

void EarlierResultOpener::Start()
{
    GameObject& object = GameObject::Create("EarlierResultOpener");
    object.AddComponent<EarlierResultOpener>();
    object.KeepAcrossScenes();
}

void EarlierResultOpener::update()
{
    const Ref<BattleBase> battle = BattleBase::Instance();
    // Needs the map as well as the battle, since Show places the result under the map's object.
    if (battle && IQuestMap::Instance())
        battle->ShowResult = Show;
}

}
