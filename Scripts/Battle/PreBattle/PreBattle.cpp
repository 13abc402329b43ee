/*
 * Lets the leader scout, then has a formation chosen, by the player or automatically, and sends
 * its number to the observers. InitializePreBattle sorts the formations, loads the pictures,
 * builds the list and starts scoutAndChoose without waiting for its end. From there control goes
 * straight to confirm or to the opened list, where the rollover button or a switch to automatic
 * choice leads to confirm as well. m_enemyFormation, null if the enemy's formation is unknown,
 * decides about the frames and whether an automatic choice is possible.
 */
#include "Scripts/Battle/PreBattle/PreBattle.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/PreBattle/FormationSelect.h"
#include "Scripts/Battle/PreBattle/ScoutingSequence.h"
#include "Scripts/MasterData/MasterTable/Maps/FormationMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(PreBattle, m_scouting, m_formationDataList, m_formationSelectCG, m_formationListTG, m_formationContentPrefab,
     m_enemyFormationName, m_descriptionFormationNameText, m_descriptionText, m_descriptionFormationEffect,
     m_rolloverButton, m_fixButtonGO)

namespace {

namespace Texts = LocalizationKeys::BATTLE::PREBATTLE;
namespace Stats = LocalizationKeys::SWORD::COMMON;

constexpr float FADE_SECONDS = 0.5f;
constexpr float AUTOMATIC_CHOICE_SECONDS = 1; // whatever the battle's speed

std::vector<std::string> namesOf(const std::vector<PreBattle::ParamType>& inParams)
{
    // In the order of ParamType, whose value is the index: Mobility is 2 and gives STATS_MOBILITY.
    // A new value there needs its name at the same place here.
    static constexpr TermKey NAMES[] {Stats::STATS_IMPACT, Stats::STATS_LEADERSHIP, Stats::STATS_MOBILITY,
                                      Stats::STATS_IMPULSE, Stats::STATS_KILLING_BLOW};
    std::vector<std::string> names;
    for (const PreBattle::ParamType param : inParams)
        names.push_back(NAMES[size_t(param)].Text());
    return names;
}

void readTexts(PreBattle::FormationData& ioFormation)
{
    const FormationMaster* const row = FormationMasterTable::GetData(int(ioFormation.Id));
    // Without a row the texts stay as they are; the formation still gets its entry in the list.
    if (!row)
        return;
    ioFormation.ShortName = row->ShortName;
    ioFormation.FormationName = row->Name;
    ioFormation.Description = row->Description;
    ioFormation.Effect = StringUtil::ConvertSpecialCode(StringUtil::ConvertNewlineFromMaster(row->Effect));
}

SpeedStream speed() { return BattleBase::Instance()->Speed(); }

}

Task<> PreBattle::InitializePreBattle(int inLeaderSerialId, int inEnemyFormationId, bool inIsTutorial,
                                      CancellationToken inToken)
{
    m_isTutorial = inIsTutorial;
    // Has to come before GetFormationData, whose pointers lead into this list: sorting later would
    // leave m_enemyFormation pointing at another formation. Entries with equal Order keep their
    // places.
    std::ranges::stable_sort(m_formationDataList, {}, &FormationData::Order);
    m_enemyFormation = GetFormationData(FormationId(inEnemyFormationId));

    std::vector<Asset> assets;
    m_scouting->SetAssetLoad(assets, inLeaderSerialId, FormationId(inEnemyFormationId));
    addFrameLoads(assets);
    // Loading stops for the caller's token as well as for the end of this component. Scouting
    // below gets just the component's own token, so the caller can't cancel it any more.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), linked.Token());

    // Must wait for the load, since the entries take the frame sprites from it.
    createFormationList();
    scoutAndChoose(DestroyToken()).Forget();
}

const PreBattle::FormationData* PreBattle::GetFormationData(FormationId inId) const
{
    return Find(m_formationDataList, inId, &FormationData::Id);
}

GameObject& PreBattle::SearchLightGO() const { return m_scouting->SearchLightGO(); }

void PreBattle::addFrameLoads(std::vector<Asset>& ioAssetList)
{
    // Frames compare with the enemy's formation, so without one there is nothing to load.
    // m_enemyFormation must be set by then.
    if (!m_enemyFormation)
        return;
    ioAssetList.emplace_back(ScoutingSequence::LetteringPath("AdvantageousFrame"), m_advantageFrameSprite);
    ioAssetList.emplace_back(ScoutingSequence::LetteringPath("DisadvantageFrame"), m_disadvantageFrameSprite);
}

void PreBattle::createFormationList()
{
    for (FormationData& formation : m_formationDataList)
        addEntry(formation);
    m_fixButtonGO->SetActive(true);
    answer(m_rolloverButton, &PreBattle::onPressConfirm);
    // Must follow the loop: the enemy's ShortName is empty until addEntry has read the texts of
    // its formation.
    m_enemyFormationName->SetText(m_enemyFormation ? m_enemyFormation->ShortName : Texts::FORMATION_UNKNOWN.Text());
    // Nothing is selected yet, so this empties the description.
    showSelection();
}

void PreBattle::addEntry(FormationData& ioFormation)
{
    readTexts(ioFormation);
    GameObject& view = Clone(*m_formationContentPrefab, &m_formationListTG->GetGameObject());
    view.SetName(Format("Formation{}", int(ioFormation.Id)));
    view.SetActive(true);
    // Added in the order of m_formationDataList; entryOf relies on both lists having the same
    // indexes.
    FormationSelect& entry = *m_formationSelectClassList.emplace_back(view.GetComponent<FormationSelect>());
    entry.Initialize(ioFormation.Id, ioFormation.Sprite, ioFormation.ShortName, namesOf(ioFormation.IncreaseParamList),
                     namesOf(ioFormation.DecreaseParamList));
    // DisadvantageId names the formation that beats its owner. If A has B there, B's entry gets
    // the advantage frame against an enemy in A, and A's entry the disadvantage frame against an
    // enemy in B. Other entries stay without a frame.
    if (m_enemyFormation && m_enemyFormation->DisadvantageId == ioFormation.Id)
        entry.ShowFrame(m_advantageFrameSprite, Texts::ADVANTAGE);
    else if (m_enemyFormation && m_enemyFormation->Id == ioFormation.DisadvantageId)
        entry.ShowFrame(m_disadvantageFrameSprite, Texts::DISADVANTAGE);
    answer(entry.SelectToggle->Changed(), [this, id = ioFormation.Id](bool isOn) {
        // Switching off is ignored, as selectFormation itself switches the previous entry off.
        if (isOn)
            selectFormation(id);
    });
}

Task<> PreBattle::scoutAndChoose(CancellationToken inToken)
{
    // The list isn't open during scouting and mustn't catch touches, such as the tap that skips
    // the search light.
    m_formationSelectCG->SetBlockingTouches(false);
    co_await m_scouting->Play(speed(), inToken);
    if (canChooseAutomatically())
        co_await confirm(m_enemyFormation->DisadvantageId, inToken);
    else
        co_await showFormationList(inToken);
}

bool PreBattle::canChooseAutomatically() const
{
    // The automatic choice is what beats the enemy's formation, so it needs a known one. The
    // tutorial leaves the choice to the player.
    return PlayerData::Current().BattleSetting->IsFormationAuto.Value() && m_enemyFormation && !m_isTutorial;
}

Task<> PreBattle::showFormationList(CancellationToken inToken)
{
    {
        // Held for the fade alone; the block ends before the entries can be tapped.
        const InputLock lock;
        m_formationSelectCG->SetBlockingTouches(true);
        co_await speed().Drive(Tweens::Fade(*m_formationSelectCG, 1, FADE_SECONDS))->Wait(inToken);
    }
    for (const Ref<FormationSelect>& entry : m_formationSelectClassList)
        entry->SelectToggle->SetInteractable(true);
    const BattleBase& battle = *BattleBase::Instance();
    // Listened to from here on, when the list is open; a setting changed during scouting is seen
    // by scoutAndChoose.
    if (!m_isTutorial)
        answer(battle.ChangeFormationAutoAsObservable(), &PreBattle::onAutomaticSwitch);
    else if (battle.QuestMapClass)
        battle.QuestMapClass->ShowPrebattleTutorial(inToken).Forget();
}

FormationSelect& PreBattle::entryOf(FormationId inId) const
{
    // The pointer's distance from the start of the data is the index of the entry. The formation
    // must be in the list.
    return *m_formationSelectClassList.at(size_t(GetFormationData(inId) - m_formationDataList.data()));
}

void PreBattle::selectFormation(FormationId inId)
{
    // Stored before the old toggle goes off, so that whatever this sets off already finds the new
    // selection.
    const FormationId previous = std::exchange(m_selectFormationId, inId);
    if (previous == inId)
        return;
    if (previous != FormationId::UNKNOWN)
        entryOf(previous).SelectToggle->SetOn(false);
    showSelection();
}

void PreBattle::showSelection()
{
    const FormationData* const formation = GetFormationData(m_selectFormationId);
    m_descriptionFormationNameText->SetText(formation ? formation->FormationName : "");
    m_descriptionText->SetText(formation ? formation->Description : "");
    m_descriptionFormationEffect->SetText(formation ? formation->Effect : "");
    if (!formation)
        return;
    GameObject& marker = m_rolloverButton->GetGameObject();
    // One button serves the whole list: it moves under the selected entry, and the offset counts
    // from there.
    marker.SetParent(&entryOf(formation->Id).GetGameObject());
    marker.GetTransform().SetLocalPosition({0, 2, 0});
    marker.SetActive(true);
}

Task<> PreBattle::onAutomaticSwitch(CancellationToken inToken)
{
    // Does nothing once a formation is decided, which keeps a late switch from confirming a second
    // time, or when the setting was switched off.
    if (m_isDecided || !canChooseAutomatically())
        co_return;
    const InputLock lock;
    // Set before the wait, not just in confirm, so that another switch during this second finds it
    // decided. The lock keeps the player from selecting something else meanwhile.
    m_isDecided = true;
    m_selectFormationId = m_enemyFormation->DisadvantageId;
    showSelection();
    // The button still marks the chosen entry, but can't confirm it a second time.
    m_rolloverButton->SetEnabled(false);
    m_fixButtonGO->SetActive(true);
    co_await Delay(AUTOMATIC_CHOICE_SECONDS, inToken);
    co_await confirm(m_selectFormationId, inToken);
}

Task<> PreBattle::onPressConfirm(CancellationToken inToken)
{
    m_fixButtonGO->SetActive(false);
    m_rolloverButton->SetEnabled(false);
    MorvekSoundManager::PlaySelectionSe();
    for (const Ref<FormationSelect>& entry : m_formationSelectClassList)
        entry->SelectToggle->SetInteractable(false);
    // This isn't a coroutine: button and entries are already off when confirm begins, and its task
    // is passed on as the result.
    return confirm(m_selectFormationId, std::move(inToken));
}

Task<> PreBattle::confirm(FormationId inId, CancellationToken inToken)
{
    m_isDecided = true;
    const InputLock lock;
    // Not waited for: growing to three times the size takes twice as long as the fade, so the list
    // vanishes while it still grows.
    speed().Drive(Tweens::Scale(m_formationSelectCG->GetTransform(), Vec3::ONE * 3, 2 * FADE_SECONDS));
    co_await speed().Drive(Tweens::Fade(*m_formationSelectCG, 0, FADE_SECONDS))->Wait(inToken);
    m_formationSelectCG->SetBlockingTouches(false);
    m_formationSelectCG->GetGameObject().SetActive(false); // it needn't be drawn for a whole battle
    // Comes last, so observers start the battle with the list already hidden.
    m_onStartBattleSubject.Send(int(inId));
}

}
