/*
 * Turns a battle's outcome into reward lines and decides whether the hunt goes on. PlayReward
 * gathers the lines in m_reward, the orbs before the reason for the end, and hands them with the
 * ending to QuestMapRewardTreasure. If the hunt is over, TreasureResultPanel follows; if not,
 * IsShowRewardBG tells the map that the background stays for the menu.
 */
#include "Scripts/Events/Treasure/ResultTreasure.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Treasure/QuestMapTreasure.h"
#include "Scripts/Events/Treasure/TreasureResultPanel.h"
#include "Scripts/Events/Treasure/TreasureTexts.h"
#include "Scripts/Events/Treasure/TreasureUI.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"

namespace Morvek {

namespace COMMON = LocalizationKeys::EVENT::COMMON;
using Ending = QuestMapRewardTreasureData::ReturnTypeEnum;

// The map may be absent, and PlayReward checks for that. The event data has to be TreasureData, or
// the cast throws.
ResultTreasure::ResultTreasure(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder)
    : ResultEvent(std::move(inArguments), inResultHolder),
      m_questMapClass(QuestMapBase::GetInstance<QuestMapTreasure>()),
      m_data(&dynamic_cast<const TreasureData&>(*m_arguments->EventData))
{
}

ResultTreasure::~ResultTreasure() = default;

std::string ResultTreasure::GetDropRewardText() const { return COMMON::ITEM_GET; }

std::string ResultTreasure::DestroyRewardReturningToMap() const { return QuestMapRewardTreasure::StaticType().name; }

void ResultTreasure::addOrbMessage()
{
    if (m_data->Bonus <= 0)
        return;
    std::string message = Format(COMMON::ITEM_GET, m_data->GetPointName(), m_data->Bonus);
    // A rate of 1 changes nothing, so it isn't mentioned; a rate of 2 adds its text to the same
    // line.
    if (m_data->BonusRate > 1)
        message += TreasureTexts::OfMultiplier(m_data->BonusRate);
    m_reward->AddRewardItemData(1, ItemType::ICON_ORB, std::move(message));
}

void ResultTreasure::addEndMessage()
{
    const Ref<TreasureUI> panel = TreasureUI::Instance();
    const bool isSecretary = m_resultHolder->Experience->IsSecretarySeriouslyInjured;
    // The order matters: a lost battle is named before any injury, and the secretary's before the
    // leader's, which is what remains.
    const TermKey why = !isWin() ? COMMON::BATTLE_LOST : isSecretary ? COMMON::SECRETARY_INJURY : COMMON::LEADER_INJURY;
    m_reward->AddRewardItemData(0, 0, TreasureTexts::OfEnd(why, *m_data, panel && panel->HasInstrument()));
}

Task<> ResultTreasure::PlayReward(CancellationToken inToken)
{
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    // Winning the finishing battle comes first, even if a return is forced as well. A battle won
    // midway with a forced return gives isAtEnd false and isGivenUp true, so the ending is Lose.
    const bool isAtEnd = isWin() && IsFinish(), isGivenUp = !isAtEnd && (!isWin() || IsNeedToForceReturnToHome());
    addOrbMessage();
    if (isGivenUp)
        addEndMessage();
    const Ending ending = isAtEnd ? Ending::Survey : isGivenUp ? Ending::Lose : Ending::None;
    // The hunt goes on and there is nothing to tell, so no effect is played and the map's flag
    // stays as it is.
    if (ending == Ending::None && m_reward->QuestMapRewardItemDataList.empty())
        co_return;
    // Set before the effect, so that the menu after it finds the right value; an ending sets it to
    // false.
    if (m_questMapClass)
        m_questMapClass->IsShowRewardBG = ending == Ending::None;
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardTreasure>(
        Make<QuestMapRewardTreasureData>(m_reward->QuestMapRewardItemDataList, ending), !m_questMapClass,
        linked.Token());
    if (ending != Ending::None)
        co_await TreasureResultPanel::Play(m_data, linked.Token());
}

}
