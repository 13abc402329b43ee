/*
 * Builds a panel of inputs, toggles and buttons from prefabs and plays the battle effect whose
 * button is pressed. A press runs callEffect, which reads the swords, lists their assets, checks
 * that each path exists, loads them, places the effect and lets its spawn method fill it in. The
 * run then waits until the effect's end callback clears m_isEffectPlaying, removes the effect and
 * unloads the bundles. The two swords and that flag are members shared by the runs, so the
 * controls stay hidden while one is going on.
 */
#include "Scripts/Debug/Battle/DebugEffectManager.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectOneOnOne.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectTwoSwordsAttack.h"
#include "Scripts/Battle/Effects/Ultimate/BattleEffectKiwameShortSword.h"
#include "Scripts/Battle/Effects/Wounds/BattleEffectResurrection.h"
#include "Scripts/Battle/Effects/Wounds/BattleEffectScratch.h"
#include "Scripts/Battle/Effects/Wounds/BattleEffectSerious.h"
#include "Scripts/Battle/Effects/Wounds/BreakSword.h"
#include "Scripts/Battle/Views/AttackerContentCanvas.h"
#include "Scripts/Debug/DebugTools.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW(DebugEffectInputHelper, InputClass, Placeholder)
VIEW(DebugEffectButtonHelper, ButtonClass, TextLabel)
VIEW(DebugEffectManager, SwordSetTrans, EffectButtonTrans, PanelGo, SwordSetPrefab, EffectTogglePrefab,
     EffectButtonPrefab, m_controlsGO, m_refusalText)

namespace {

constexpr Color FLASH {1, 0, 0, 1};
// Index into both the still and the rotating amulet sprites, so that the two images match.
constexpr size_t RESURRECTING_AMULET = 1;

}

// One row for each button, in the order shown. The ID also steers the loading: from ID_DOUBLE on,
// a second sword is needed, so ID_DUEL (7) reads both inputs and ID_AWAKE (5) just the first. A
// new effect for one sword therefore needs an ID below ID_DOUBLE, and the array size must grow
// with the table.
const std::array<DebugEffectManager::ButtonHelper, 8> DebugEffectManager::buttonTitleArray {{
    {"攻撃", ID_ATTACK, "Attack/NormalAttack/AttackerContentCanvas", &DebugEffectManager::spawnAttack},
    {"中傷、重傷", ID_INJURY, "Attack/Scratch/DamageScratchContentCanvas", &DebugEffectManager::spawnInjury},
    {"死亡", ID_DEATH, "Attack/Break/BreakSwordContent", &DebugEffectManager::spawnDeath},
    {"お守り", ID_RESURRECT, "Attack/Ressurection/ResurrectionContentCanvas", &DebugEffectManager::spawnResurrection},
    {"真剣必殺", ID_AWAKE, "Attack/Serious/SeriouslyDeadlyCanvas", &DebugEffectManager::spawnAwake},
    {"二刀開眼", ID_DOUBLE, "Attack/TwoSwords/TwoSwordAttackContentCanvas", &DebugEffectManager::spawnDouble},
    {"一騎打ち", ID_DUEL, "Attack/OneOnOne/OneOnOneContentCanvas", &DebugEffectManager::spawnDuel},
    {"防御（脇差）", ID_PARRY, "Ultimate/Parry/ParryContentCanvas", &DebugEffectManager::spawnParry},
}};

Task<> DebugEffectManager::MorvekSceneStart(Shared<SceneArguments>)
{
    m_swordFirst = addInput("刃守衆ID追加...");
    m_swordSecond = addInput("2番目の刃守衆ID追加...");
    addToggle("傷あり", &DebugEffectManager::m_isInjured);
    addToggle("真剣必殺あり", &DebugEffectManager::m_isSerious);
    // The buttons go into the same container as the toggles, so they follow them.
    for (const ButtonHelper& effect : buttonTitleArray)
        addButton(effect);
    // The fade is started but not awaited, so the scene's start does not wait for it.
    MorvekSceneManager::Instance()->StartFade(SceneFadeType::In, MorvekSceneManager::FADE_SPEED_FAST);
    return {};
}

Ref<InputField> DebugEffectManager::addInput(const std::string& inPlaceholder)
{
    const auto input = ObjectUtil::InstantiatePrefabToObject<DebugEffectInputHelper>(*SwordSetPrefab, *SwordSetTrans);
    // The count is taken after the new input has been added, so a container that starts empty
    // gives Sword1 and then Sword2.
    input->GetGameObject().SetName(Format("Sword{}", SwordSetTrans->Children().size()));
    input->Placeholder->SetText(inPlaceholder);
    return input->InputClass;
}

// The flag is passed as a pointer to member, which lets one handler serve both m_isInjured and
// m_isSerious. It follows changes of the toggle and does not read its initial state; both flags
// start as false.
void DebugEffectManager::addToggle(const std::string& inLabel, bool DebugEffectManager::* inFlag)
{
    GameObject& toggle = ObjectUtil::InstantiatePrefabToObject(*EffectTogglePrefab, *EffectButtonTrans);
    toggle.SetName(inLabel);
    toggle.Find("Label")->GetComponent<Text>()->SetText(inLabel);
    answer(toggle.GetComponent<Toggle>()->Changed(), [this, inFlag](bool isOn) { this->*inFlag = isOn; });
}

void DebugEffectManager::addButton(const ButtonHelper& inEffect)
{
    const auto button =
        ObjectUtil::InstantiatePrefabToObject<DebugEffectButtonHelper>(*EffectButtonPrefab, *EffectButtonTrans);
    button->GetGameObject().SetName(inEffect.Title);
    button->TextLabel->SetText(inEffect.Title);
    // The row is captured by value, so the handler does not depend on the reference passed in
    // here.
    answer(button->ButtonClass, [this, inEffect](CancellationToken token) { return callEffect(inEffect, token); });
}

void DebugEffectManager::showControls(bool inAreShown) const
{
    // The guard in callEffect also comes through here while a run is being unwound, so an empty
    // reference is passed over.
    if (m_controlsGO)
        m_controlsGO->SetActive(inAreShown);
}

// Takes the row by value, because a coroutine keeps its own copy of such a parameter across each
// co_await, while a reference might dangle.
Task<> DebugEffectManager::callEffect(ButtonHelper inEffect, CancellationToken inToken)
{
    // The second input is read only for effects that need it, so an empty or wrong second id does
    // not stop an attack.
    if (!readSword(*m_swordFirst, m_first) || (inEffect.NeedsSecondSword() && !readSword(*m_swordSecond, m_second)))
        co_return;

    Ref<GameObject> prefab;
    // Must follow readSword: the paths depend on the id and status, and readSword replaces the
    // whole sword that the loaded assets are written into.
    std::vector<Asset> assets = listSwordAssets(inEffect);
    assets.emplace_back(
        AssetPathUtil::GetAssetbundleBattleEffectsBattlePath(inEffect.AssetPath, AssetPathUtil::TypeEnum::prefab),
        prefab);
    std::vector<std::string> paths;
    // All paths are checked before anything is loaded or hidden, so a refused run leaves the
    // controls as they were and names the first path that is absent.
    for (const Asset& asset : assets) {
        // A load that fails ends at the error popup, and the tool with it.
        if (!AssetBundleManager::Instance()->AssetPathExists(asset.AssetPath)) {
            m_refusalText->SetText(Format("素材がありません：{}", asset.AssetPath));
            co_return;
        }
        // Kept apart for the unloading at the end, because the asset list itself is moved into the
        // loader.
        paths.push_back(asset.AssetPath);
    }

    m_refusalText->SetText({});
    showControls(false);
    // Brings the controls back however the run ends, be it normally, by cancellation or by an
    // exception. In a normal run that happens after the unloading below, so no new run can be
    // started from them before it.
    const Finally showAgain([this] { showControls(true); });
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    {
        // The inner scope makes the guard below destroy the effect before the bundles that its
        // assets came from are unloaded.
        const Ref<GameObject> effect = &ObjectUtil::InstantiatePrefabToObject(*prefab, *PanelGo);
        const Finally remove([effect] { DestroyNow(effect); });
        // Set before the spawn method runs. Set afterwards, it would overwrite an end callback
        // that came during the spawn, and the wait below would not finish.
        m_isEffectPlaying = true;
        (this->*inEffect.Spawn)(*effect);
        co_await WaitUntil([this] { return !m_isEffectPlaying; }, inToken);
    }
    AssetBundleManager::Instance()->BundleListUnload(paths);
}

// Overwrites the sword completely, which also drops the assets of its last run, and tells whether
// the id may be used. Text that is no number becomes id 0 and is refused, as is ENEMY_START_ID
// itself.
bool DebugEffectManager::readSword(const InputField& inField, DebugEffectSword& outSword) const
{
    using enum DebugEffectSword::Status;
    // Serious outranks injured: with both toggles on the status is Serious, with just the first
    // Injury, with neither Battle.
    const auto unlessSerious = m_isInjured ? Injury : Battle;
    outSword = {.id = DebugTools::NumberIn(inField).value_or(0), .status = m_isSerious ? Serious : unlessSerious};
    return outSword.id >= 1 && outSword.id < SwordData::ENEMY_START_ID;
}

// The entries write into m_first and m_second, so neither may be replaced until the loading is
// done.
std::vector<Asset> DebugEffectManager::listSwordAssets(const ButtonHelper& inEffect)
{
    std::vector<Asset> assets;
    m_first.SetAssetLoad(assets);
    if (inEffect.NeedsSecondSword())
        m_second.SetAssetLoad(assets);
    // Voices and two-sword figures are requested just for the effects that use them, so another
    // effect is not refused for want of a two-sword prefab.
    if (inEffect.ID == ID_DEATH)
        m_first.SetDeathAssetLoad(assets);
    if (inEffect.ID == ID_DOUBLE) {
        m_first.SetTwoSwordAssetLoad(assets);
        m_second.SetTwoSwordAssetLoad(assets);
    }
    return assets;
}

// The effect calls this when it is over; callEffect is polling the flag that it clears.
std::function<void()> DebugEffectManager::endCallback()
{
    return [tool = Ref(this)] { tool->m_isEffectPlaying = false; };
}

void DebugEffectManager::spawnAttack(GameObject& ioEffect)
{
    auto& canvas = *ioEffect.GetComponent<AttackerContentCanvas>();
    m_first.InStatus().PlaceIn(*canvas.PlayerChar);
    // This canvas takes the end callback through Setup, while the other spawn methods assign
    // EndDelegate. A BattleBase must exist here, as its speed is read.
    canvas.Setup(false, {}, endCallback(), BattleBase::Instance()->OtherBattleSpeed);
}

void DebugEffectManager::spawnInjury(GameObject& ioEffect)
{
    auto& canvas = *ioEffect.GetComponent<DamageScratchContentCanvas>();
    // The first flag is off only when serious is chosen alone. Neither toggle or just injured
    // gives true and false, serious alone false and true, both toggles true and true.
    ioEffect.GetComponent<Animator>()->SetBool("SlanderFlg", m_isInjured || !m_isSerious);
    ioEffect.GetComponent<Animator>()->SetBool("SeriousFlg", m_isSerious);
    // The poses are fixed here: battle for the figure before the hit, injury for the damaged one
    // and its red copy. The toggles act on the animator instead.
    m_first.battle.PlaceIn(*canvas.Chara);
    m_first.injury.PlaceIn(*canvas.CharaDamage);
    m_first.injury.PlaceIn(*canvas.CharaDamageRed).SetColor(FLASH);
    canvas.EndDelegate = endCallback();
}

void DebugEffectManager::spawnDeath(GameObject& ioEffect)
{
    auto& scene = *ioEffect.GetComponent<BreakSword>();
    // Empty when the sword has no such voice; the length handed on below is then 0.
    const Ref<AudioClip> voice = m_first.voiceDeath;
    ioEffect.GetComponent<BreakSwordCanvas>()->BreakVoiceObject->clip = voice;
    scene.EndDelegate = endCallback();
    // Nothing awaits this task; callEffect learns of its end through EndDelegate, which is
    // therefore assigned first. The token is the effect's own, so destroying the effect cancels
    // it.
    scene.InitializeBreak(m_first.broken, voice ? float(voice->Length()) : 0, scene.DestroyToken()).Forget();
}

void DebugEffectManager::spawnResurrection(GameObject& ioEffect)
{
    auto& canvas = *ioEffect.GetComponent<ResurrectionContentCanvas>();
    m_first.battle.PlaceIn(*canvas.BackChara);
    m_first.battle.PlaceIn(*canvas.Chara);
    // The same battle figure tinted black, as a silhouette.
    m_first.battle.PlaceIn(*canvas.CharaBlack).SetColor(Color::BLACK);
    canvas.Amulet->SetSprite(canvas.AmuletSprite.at(RESURRECTING_AMULET));
    canvas.RotateAmulet->SetSprite(canvas.RotateAmuletSprite.at(RESURRECTING_AMULET));
    ioEffect.GetComponent<Animator>()->SetBool(BattleEffectResurrection::RESURRECTION_ANIM, true);
    canvas.EndDelegate = endCallback();
}

void DebugEffectManager::spawnAwake(GameObject& ioEffect)
{
    auto& canvas = *ioEffect.GetComponent<SeriouslyDeadlyCanvas>();
    ioEffect.SetActive(true);
    m_first.serious.PlaceIn(*canvas.Serious);
    m_first.serious.PlaceIn(*canvas.SeriousBig);
    // The glow reuses the serious figure and swaps just its sprite, which keeps it in the same
    // shape and place as the others.
    m_first.serious.PlaceIn(*canvas.SeriousGlow).SetSprite(m_first.seriousGlowSprite);
    m_first.serious.PlaceIn(*canvas.SeriousBlack).SetColor(Color::BLACK);
    canvas.EndDelegate = endCallback();
}

void DebugEffectManager::spawnDouble(GameObject& ioEffect)
{
    auto& canvas = *ioEffect.GetComponent<TwoSwordAttackCanvas>();
    // The first sword takes the left side and the second the right, in voices and figures alike. A
    // voice that was not found leaves its clip empty.
    canvas.LeftCharVoiceObject->clip = m_first.voiceDoubleAttack;
    canvas.RightCharVoiceObject->clip = m_second.voiceDoubleAttack;
    canvas.LeftCharStartVoiceObject->clip = m_first.voiceDoubleStart;
    canvas.RightCharStartVoiceObject->clip = m_second.voiceDoubleStart;
    m_first.twoSword.PlaceIn(*canvas.LeftCutinSecondChar);
    m_first.twoSwordBig.PlaceIn(*canvas.LeftCharBig);
    m_second.twoSword.PlaceIn(*canvas.RightCutinSecondChar);
    m_second.twoSwordBig.PlaceIn(*canvas.RightCharBig);
    canvas.EndDelegate = endCallback();
}

void DebugEffectManager::spawnDuel(GameObject& ioEffect)
{
    auto& canvas = *ioEffect.GetComponent<OneOnOneContentCanvas>();
    // Both swords show the same status, since the toggles apply to each sword that is read.
    m_first.InStatus().PlaceIn(*canvas.AttackerPlayerChara);
    m_second.InStatus().PlaceIn(*canvas.AttackerEnemyChara);
    canvas.CutinPlayerCharaIcon->SetSprite(m_first.cutinSprite);
    canvas.CutinEnemyCharaIcon->SetSprite(m_second.cutinSprite);
    canvas.EndDelegate = endCallback();
}

void DebugEffectManager::spawnParry(GameObject& ioEffect)
{
    auto& canvas = *ioEffect.GetComponent<ParryContentCanvas>();
    m_first.InStatus().PlaceIn(*canvas.PlayerGo);
    // The second sword stays in its battle pose whatever the toggles say; just the first follows
    // them.
    m_second.battle.PlaceIn(*canvas.EnemyGo);
    canvas.EndDelegate = endCallback();
}

}
