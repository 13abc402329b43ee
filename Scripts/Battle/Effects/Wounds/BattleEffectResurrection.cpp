/*
 * Shows a broken sword being brought back by his amulet, and restores his data while the animation
 * runs. The kind of amulet, read from his DefenderData, decides both the portrait to load and the
 * amulet pictures. StartEffect opens the canvas, waits a fixed time, updates the member and his
 * view, then waits until the canvas reports its end.
 */
#include "Scripts/Battle/Effects/Wounds/BattleEffectResurrection.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/MemberFilling.h"

namespace Morvek {

VIEW(ResurrectionContentCanvas, BackChara, Chara, CharaBlack, Amulet, RotateAmulet, AmuletSprite, RotateAmuletSprite)

namespace {

constexpr float RESTORE_SECONDS = 1; // at every speed

const OnStateEnter<EndCanvas<ResurrectionContentCanvas>> END_RESURRECTION {"EndResurrectionAnimSmb"};

}

void BattleEffectResurrection::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(prefabPath("Attack/Ressurection/ResurrectionContentCanvas"), m_resurrectionPrefab);
    m_chara.SetAssetLoad(ioAssetList, m_swordStatusData->SwordId,
                         isProtective() ? SwordData::SPRITE_TALK_INJURY : SwordData::SPRITE_TALK_BATTLE);
    setSubtitleAssetLoad(ioAssetList);
}

Task<> BattleEffectResurrection::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // Held in a local so that it lasts until the coroutine is over, even if a wait is cancelled.
    const Finally buttons = HideBattleSettingButton();
    startCanvas(inSpeed);
    playSubtitle(LocalizationKeys::BATTLE::SUBTITLE::RESSURECTION.Text(), 4, "BattleEffectResurrection", 1.2f);
    co_await Delay(RESTORE_SECONDS, inToken);

    SwordStatusData& member = *m_swordStatusData;
    // The new HP must be stored before UpdateBattleSwordStatus, which fills the view from this
    // member.
    member.TurnEndHP = member.ResurrectionHP;
    viewOf(member).HideAmuletIcon();
    MemberFilling::UpdateBattleSwordStatus(viewOf(member), member);
    co_await waitForPlaying(inToken);
}

void BattleEffectResurrection::startCanvas(SpeedStream inSpeed)
{
    auto& canvas = *battle().InstantiatePrefabToCanvas(*m_resurrectionPrefab).GetComponent<ResurrectionContentCanvas>();
    canvas.EndDelegate = endCallback();
    // The same figure is placed three times; the third copy is coloured black.
    m_chara.PlaceIn(*canvas.BackChara);
    m_chara.PlaceIn(*canvas.Chara);
    m_chara.PlaceIn(*canvas.CharaBlack).SetColor(Color::BLACK);
    // Both sprite lists are indexed alike, so each needs two entries: 0 for the protective amulet,
    // 1 for the other.
    const size_t amulet = isProtective() ? 0 : 1;
    canvas.Amulet->SetSprite(canvas.AmuletSprite.at(amulet));
    canvas.RotateAmulet->SetSprite(canvas.RotateAmuletSprite.at(amulet));
    canvas.GetComponent<Animator>()->SetBool(RESURRECTION_ANIM, true);
    updateEffectSpeed(inSpeed, canvas.GetComponent<Animator>());
}

}
