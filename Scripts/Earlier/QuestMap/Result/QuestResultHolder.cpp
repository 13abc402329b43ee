/*
 * Swaps a placed result for the kind that suits the running sortie. Place loads the prefab and
 * puts a copy into the canvas; the holder on that copy compares its own type in awake with the one
 * fittingResult picks and has itself replaced if they differ. Place then hands out the
 * QuestResultBase it finds in the copy, so whatever type fittingResult names has to be one of that
 * kind.
 */
#include "Scripts/Earlier/QuestMap/Result/QuestResultHolder.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultBattle.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultExperience.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/UserAndPartyInfo.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultEvent.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(QuestResultHolder, m_battleResultClass, m_experienceClass, m_userAndPartyInfoClass, m_questRestartGo,
     m_continueButton, m_returnButton, m_partyRecoverButton, m_continueButtonText, AdvMask, m_screenShot, m_canvasGO,
     m_mainButton, m_enemyResultContentGO, m_defensiveBattleParentRect, m_readerTitleImageText)

namespace {

// An event's result needs the quest map. The developers' tool shows a recorded battle without one.
const ComponentType& fittingResult()
{
    if (!IQuestMap::Instance())
        return QuestResultBase::StaticType();
    const int type = BattleData::GetEventTypeByEventId();
    // The event kind is asked first and its answer wins. Without one, a sortie outside events gets
    // the plain result and one within an event gets QuestResultEvent.
    if (const ComponentType* const itsOwn = EventKind::Of(type).EarlierResult())
        return *itsOwn;
    return type == EventConst::NONE_TYPE ? QuestResultBase::StaticType() : QuestResultEvent::StaticType();
}

}

Task<Ref<QuestResultBase>> QuestResultHolder::Place(Ref<GameObject> inCanvas, CancellationToken inToken)
{
    const Ref<GameObject> view = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
        AssetPathUtil::GetAssetbundleBattleEffectsQuestResultPath("Earlier/QuestResult",
                                                                  AssetPathUtil::TypeEnum::prefab),
        inToken);
    co_return ObjectUtil::InstantiatePrefabToObject(*view, *inCanvas).GetComponentInChildren<QuestResultBase>();
}

void QuestResultHolder::awake()
{
    // Types are compared by address. A result that already fits stays as it is, so one that runs
    // this awake again after the swap does not replace itself once more.
    if (&GetType() != &fittingResult())
        GetGameObject().Replace(*this, fittingResult());
}

}
