/*
 * Plays a duel on a canvas of its own and afterwards rearranges both sides. StartEffect ties the
 * animators to the battle's speed, fills the canvas with the loaded figures, sprites and voice,
 * and waits for the canvas to end before showResult moves the members. The canvas reports back in
 * two ways: an observable for the settings button and EndDelegate for the end.
 */
#include "Scripts/Battle/Effects/Attacks/BattleEffectOneOnOne.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW_WITH_METHODS(OneOnOneContentCanvas,
                  (OneOnOneVoiceObject, CutinPlayerCharaIcon, CutinEnemyCharaIcon, AttackerPlayerChara,
                   AttackerEnemyChara),
                  showBattleSettingButton)

namespace {

namespace Subtitles = LocalizationKeys::BATTLE::SUBTITLE;

constexpr int WINNERS_POSITION = 10;
constexpr float RESULT_MOVE_SECONDS = 0.3f;

// Nothing below uses this constant by name; it is there for its construction, which ties the end
// of the canvas to the state behaviour of that name.
const OnStateEnter<EndCanvas<OneOnOneContentCanvas>> END_DUEL {"EndOneOnOneAnimSmb"};

}

void BattleEffectOneOnOne::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const SwordStatusData& player = *m_oneOnOneData.PlayerSwordStatusData;
    const SwordStatusData& enemy = *m_oneOnOneData.EnemySwordStatusData;
    ioAssetList.emplace_back(prefabPath("Attack/OneOnOne/OneOnOneContentCanvas"), m_oneOnOnePrefab);
    m_playerChara.SetAssetLoad(ioAssetList, player);
    // The enemy is drawn in his condition at the start of the turn. His prefab goes by ImageId but
    // his sprites by BattleFigure::IdOf, so the two ids must not be swapped.
    const char* const pose = enemy.TurnStartInjuryStatusName();
    ioAssetList.emplace_back(SwordData::GetPrefabPath(enemy.ImageId, pose), m_enemyChara.prefab);
    ioAssetList.emplace_back(SwordData::GetSpritePath(BattleFigure::IdOf(enemy), pose), m_enemyChara.sprite);
    ioAssetList.emplace_back(SwordData::GetOneOnOneSpritePath(player.SwordId), m_playerCutinSprite);
    ioAssetList.emplace_back(SwordData::GetOneOnOneSpritePath(BattleFigure::IdOf(enemy)), m_enemyCutinSprite);
    SetBattleVoiceAssetLoad(ioAssetList, player, VoiceCategory::BATTLE_ONE_ON_ONE, m_charaVoice);
    setSubtitleAssetLoad(ioAssetList);
}

Task<> BattleEffectOneOnOne::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    const Finally buttons = HideBattleSettingButton();
    const Ref<OneOnOneContentCanvas> canvas =
        battle().InstantiatePrefabToCanvas(*m_oneOnOnePrefab).GetComponent<OneOnOneContentCanvas>();
    // The observable starts as false, hence the test. The function called inside is not the
    // canvas's method of the same name, which only sets the observable.
    canvas->IsShowBattleSettingButtonAsObservable.Subscribe(*canvas, [](bool isShown) {
        if (isShown)
            showBattleSettingButton();
    });
    const Ref<Animator> animator = canvas->GetComponent<Animator>();
    // Set before the coroutine first waits, along with the speeds and the contents, so the whole
    // set-up is done in one go.
    animator->SetBool("IsWon", m_oneOnOneData.IsPlayerWin);
    updateEffectSpeed(inSpeed, animator);
    for (const Ref<GameObject>& figure : {canvas->AttackerPlayerChara, canvas->AttackerEnemyChara})
        updateEffectSpeed(inSpeed, figure->Parent()->Parent()->GetComponent<Animator>());
    fill(*canvas);
    playSubtitle(Subtitles::ONE_ON_ONE_1.Text(), 1.05f, "BattleEffectOneOnOne1");
    playSubtitle(Subtitles::ONE_ON_ONE_2.Text(), 2.3f, "BattleEffectOneOnOne2", 1.45f);
    co_await waitForPlaying(inToken);
    showResult();
}

void BattleEffectOneOnOne::fill(OneOnOneContentCanvas& ioCanvas)
{
    ioCanvas.OneOnOneVoiceObject->clip = m_charaVoice;
    m_playerChara.PlaceIn(*ioCanvas.AttackerPlayerChara);
    m_enemyChara.PlaceIn(*ioCanvas.AttackerEnemyChara);
    ioCanvas.CutinPlayerCharaIcon->SetSprite(m_playerCutinSprite);
    ioCanvas.CutinEnemyCharaIcon->SetSprite(m_enemyCutinSprite);
    // Has to be in place before StartEffect waits, since this is how the canvas announces its end.
    ioCanvas.EndDelegate = endCallback();
}

void BattleEffectOneOnOne::showResult() const
{
    for (const auto& [serialId, member] : battle().BattleTurnDataClass->SwordStatusDataDic) {
        // Each side has its own table, looked up by party order. A member without an entry gives
        // null and counts as still standing.
        const int* const position =
            (member->IsEnemy ? m_positions.EnemyPosDic : m_positions.PlayerPosDic).Find(member->PartyOrder);
        const bool hasFallen = position && *position == BattleData::THUMBNAIL_POS_DEATH;
        // If the player wins, IsEnemy != true holds for his own members; if he loses, IsEnemy !=
        // false holds for the enemies. A member of the winning side who had fallen before the duel
        // is sent to the death position again, not forward.
        const bool advances = member->IsEnemy != m_oneOnOneData.IsPlayerWin && !hasFallen;
        viewOf(*member).PlayCharaMove(member->IsEnemy, advances ? WINNERS_POSITION : BattleData::THUMBNAIL_POS_DEATH,
                                      RESULT_MOVE_SECONDS);
    }
}

}
