/*
 * Fills the raid's part of a quest top from the event's answer. Initialize keeps the settings and
 * the lines, then goes through the lines, and UpdateFieldInfo makes one entry for each from the
 * prefab. The button that elsewhere selects a party opens the raid's own scene here.
 */
#include "Scripts/Events/Raid/QuestTopRaidContent.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(RaidQuestTopBattlefrontInfo, m_battlefrontNameText, m_statusText, m_bossIconGO_JP, m_bossIconGO_EN)
VIEW(QuestTopRaidContent, m_battlefrontRootGO, m_battlefrontPrefab)
VIEW(QuestTopEventRaid, m_content)

void RaidQuestTopBattlefrontInfo::Initialize(const std::string& inName, const std::string& inStatus, bool inIsBoss)
{
    m_battlefrontNameText->SetText(inName);
    m_statusText->SetText(inStatus);
    // Only the icon of the present language is switched; the other one stays as the prefab has it.
    const bool isJapanese = MorvekLocalizeUtils::IsJapaneseLanguage();
    (isJapanese ? m_bossIconGO_JP : m_bossIconGO_EN)->SetActive(inIsBoss);
}

void QuestTopRaidContent::Initialize(int, QuestTopPartyScrollController*, const SallyApi::REvent& inEvent)
{
    // The settings and the lines must be stored before the loop below, since UpdateFieldInfo reads
    // both from the members.
    m_eventSettings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForRaid>();
    m_fieldData = inEvent.raid->field;
    if (const EventMaster* const event = EventMasterTable::GetData())
        m_durationText->SetText(event->Duration);
    answer(PartySelectButtonOnClickObservable(),
           [] { MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::QuestTopRaid, {}, true); });
    for (const auto& [fieldId, field] : m_fieldData)
        UpdateFieldInfo(fieldId);
}

void QuestTopRaidContent::UpdateFieldInfo(int inFieldId)
{
    // The result is used without a check, so the id has to be a key of the stored lines.
    const ControllerRaid::RField& field = *m_fieldData.Find(inFieldId);
    const std::map<DefenseLineStatus, std::string> words = m_eventSettings.ProgressStatus();
    const auto status = Find(words, field.progress);
    const EventFieldMaster* const row = EventFieldMasterTable::GetData(inFieldId);
    // A line without a master row gets an empty name, and a progress without words an empty
    // status; the entry is made all the same.
    ObjectUtil::InstantiatePrefabToObject<RaidQuestTopBattlefrontInfo>(*m_battlefrontPrefab, *m_battlefrontRootGO)
        ->Initialize(row ? std::string(row->Name) : "", status ? *status : "", field.enemy_type == EnemyType::Boss);
}

}
