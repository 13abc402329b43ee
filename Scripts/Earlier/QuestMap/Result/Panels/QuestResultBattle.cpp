/*
 * Fills the battle panel of the result with names, gauges, totals and members.
 * InitializeBattleResult comes first, because it keeps the result that the other methods read.
 * With an enemy it shows both parties at once; without one it hides the extra rows and leaves the
 * members to SetupPlayerPartyInfo, after which ShowPlayerTextFadeEffect brings in their names and
 * wounds.
 */
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultBattle.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Layout/Layout.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/ResultPartyStatus.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

VIEW(QuestResultMember, Thumbnail, MemberNameText, StatusParent, PartyDefeatedGO)
VIEW(ExtraResultRow, AmountLabel, AmountMaxLabel)
VIEW(QuestResultSide, PartyNameLabel, MeterGaugeImage, Members, Survival, DefeatedSoldiers, Death, ExtraResults)
VIEW(QuestResultBattle, Player, Enemy, m_playerNameLabel, m_playerLevelLabel, m_playerNameParent)

namespace {

constexpr double TEXT_DELAY = 0.2;
constexpr float TEXT_SECONDS = 0.2f, STATUS_START_X = 144, STATUS_X = 154;

// Twelve more for each further digit: 8 gives 20, 45 gives 32, 300 gives 44, and from 1000 on it
// stays at 56.
float widthOfMax(int inMax) { return inMax < 10 ? 20 : inMax < 100 ? 32 : inMax < 1000 ? 44 : 56; }

template<class Side>
void showSide(const QuestResultSide& inPanel, const Side& inSide)
{
    inPanel.PartyNameLabel->SetText(inSide.party->party_name);
    // The gauge arrives in percent: 75 fills 0.75 of the image.
    inPanel.MeterGaugeImage->SetFill(float(inSide.gauge) / 100);
    inPanel.Survival->Initialize(inSide.life_max);
    inPanel.DefeatedSoldiers->Initialize(inSide.soldier_max);
}

}

void ExtraResultRow::Initialize(int inMax)
{
    AmountLabel->SetText("0");
    AmountMaxLabel->SetText(Format("/{}", inMax));
    RectTransform& amount = AmountLabel->GetRectTransform();
    // Moves the label from where it stands, so this is meant to run once per row; a second call
    // would move it further left.
    amount.SetAnchoredPosition(amount.AnchoredPosition() - Vec2 {widthOfMax(inMax), 0});
}

void QuestResultBattle::InitializeBattleResult(QuestResultBase& inResult)
{
    m_resultClass = &inResult;
    const QuestResultData& data = inResult.ResultData();
    m_playerNameLabel->SetText(PlayerData::Current().UserName);
    const auto& battle = inResult.BattleApi; // the player went into it with his old level
    m_playerLevelLabel->SetText(std::to_string(battle && battle->player ? battle->player->level : data.Player.level));
    showSide(*Player, data.Player);
    if (data.HasEnemy()) {
        showSide(*Enemy, *data.Enemy);
        inResult.PartyStatus()->SetPartyInfo(*Player, data.Slots(), false);
        inResult.PartyStatus()->SetPartyInfo(*Enemy, data.Enemy->party->slot);
        return;
    }
    Player->ExtraResults->SetActive(false);
}

void QuestResultBattle::SetupPlayerPartyInfo()
{
    m_resultClass->PartyStatus()->SetPartyInfo(*Player, m_resultClass->ResultData().Slots(), true);
    // The layout must be settled before the wounds change parent, because they keep the place they
    // have at that moment.
    Layout::RebuildNow(*Player->Members.front()->GetGameObject().Parent()); // each stays beside his row
    for (const Ref<QuestResultMember>& member : Player->Members) {
        member->StatusParent->GetGameObject().SetParent(m_playerNameParent.Get(), true);
        member->MemberNameText->SetAlpha(0);
    }
}

Task<> QuestResultBattle::ShowPlayerTextFadeEffect(CancellationToken inToken)
{
    co_await Delay(TEXT_DELAY, inToken);
    for (const Ref<QuestResultMember>& member : Player->Members) {
        RectTransform& status = *member->StatusParent;
        // Each status starts at 144 and slides to 154 while the name fades in, keeping its height.
        // The tweens are not awaited, so the task ends as they begin.
        status.SetAnchoredPosition({STATUS_START_X, status.AnchoredPosition().y});
        Tweens::MoveAnchoredX(status, STATUS_X, TEXT_SECONDS);
        Tweens::Fade(*member->MemberNameText, 1, TEXT_SECONDS);
    }
}

}
