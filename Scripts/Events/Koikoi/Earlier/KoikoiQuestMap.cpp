#include "Scripts/Events/Koikoi/Earlier/KoikoiQuestMap.h"

#include "Scripts/Battle/Members/MemberStatus.h"
#include "Scripts/Events/Koikoi/Map/QuestMapKoikoiNew.h"
#include "Scripts/Scenes/QuestMap/ForwardMenu.h"

namespace Morvek {

VIEW(KoikoiQuestMap)

Shared<QuestMapKoikoiNew> KoikoiQuestMap::sortie() const { return &dynamic_cast<QuestMapKoikoiNew&>(*QuestMapCommon); }

// On the first square there is no battle to come back from.
void KoikoiQuestMap::returnForwardMenuSetup()
{
    if (hasSetOut())
        QuestMapMenuEvent::returnForwardMenuSetup();
}

void KoikoiQuestMap::setTapToNextActivity(bool) { QuestMapMenuEvent::setTapToNextActivity(false); }

std::optional<float> KoikoiQuestMap::prepareMenu(ForwardMenu& ioMenu)
{
    showBoard(ioMenu, SCREENSHOT_TRIM_ORIGIN_RECT);
    return ForwardMenu::UNDER_POSITION;
}

// The menu comes with the party as the battle has left it. What the hands have healed is seen there.
Task<> KoikoiQuestMap::showForwardMenu(CancellationToken inToken)
{
    co_await QuestMapMenuEvent::showForwardMenu(inToken);
    const auto recovered = co_await sortie()->ApplyRecoveryHandEffect(inToken);
    const bool areSwordsHealed = !recovered.SwordRecoveredSerialIdList.empty();
    const bool areSoldiersBack = !recovered.EquipRecoveredSerialIdList.empty();
    if (!m_forwardMenu || (!areSwordsHealed && !areSoldiersBack))
        co_return;
    const Recovered one = areSwordsHealed ? Recovered::Sword : Recovered::Soldiers;
    co_await m_forwardMenu->PlayRecoverEffect(areSwordsHealed && areSoldiersBack ? Recovered::Both : one, inToken);
}

}
