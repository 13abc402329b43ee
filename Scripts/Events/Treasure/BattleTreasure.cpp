/*
 * Passes what a battle has brought to the treasure panel, if there is one. It waits for the
 * "gimmick" part of the reply, so that the other keys add nothing.
 */
#include "Scripts/Events/Treasure/BattleTreasure.h"

#include "Scripts/Events/Treasure/TreasureUI.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

VIEW(BattleTreasure)

void BattleTreasure::chooseJsonCategory(const std::string& inKey, const JsonValue& inValue)
{
    // The base class handles the key first, since the lines below read m_battleBattleApi.
    BattleEvent::chooseJsonCategory(inKey, inValue);
    const Ref<TreasureUI> panel = TreasureUI::Instance();
    if (inKey != "gimmick" || !panel || !m_battleBattleApi->gimmick || m_battleBattleApi->gimmick->bonus <= 0)
        return;
    panel->ObtainOrb(m_battleBattleApi->gimmick->bonus);
    for (const ControllerSally::RReward& drop : m_battleBattleApi->result->Drops())
        panel->ObtainInstrument(drop.item_id, drop.item_num);
}

}
