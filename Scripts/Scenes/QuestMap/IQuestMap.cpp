/*
 * Keeps the one current map for whoever asks, and answers part of the battle's requests on its
 * behalf. Changes to the party go to the sortie's data, tutorials to the map's Tutorial part; both
 * are reached through virtual getters, so the derived maps share this code.
 */
#include "Scripts/Scenes/QuestMap/IQuestMap.h"

#include "Engine/Core/Static.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapTutorial.h"

namespace Morvek {

namespace {

Static<Ref<IQuestMap>> s_instance;

}

Ref<IQuestMap> IQuestMap::Instance() { return *s_instance; }

void IQuestMap::becomeInstance()
{
    *s_instance = this;
    // SallyData() returns a reference, so the sortie must exist by now. The cast to a reference
    // throws std::bad_cast if the derived map isn't an Object.
    CurrentSortie::Begin(dynamic_cast<const Object&>(*this), SallyData());
}

void IQuestMap::RemovePartyMember(int inSerialId) { SallyData().RemovePartyMember(inSerialId); }

void IQuestMap::UpdateHpDuringBattle(int inSerialId, int inHp)
{
    SallyData().SallyParty->UpdateHpAfterBattle(inSerialId, inHp);
}

Task<> IQuestMap::ShowPrebattleTutorial(CancellationToken inToken)
{
    return MapCommon().Tutorial->ShowPrebattleTutorial(inToken);
}

Task<> IQuestMap::ShowBattleStartTutorial(CancellationToken inToken)
{
    return MapCommon().Tutorial->ShowBattleStartTutorial(inToken);
}

Task<> IQuestMap::ShowBattleSeriousTutorial(CancellationToken inToken)
{
    return MapCommon().Tutorial->ShowBattleSeriousTutorial(inToken);
}

}
