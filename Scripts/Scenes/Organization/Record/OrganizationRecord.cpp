/*
 * Fills the record book's page of totals and lets the secretary speak when it is shown.
 * onInitialize turns the reply into an OrganizationRecordData and writes it into the rows once;
 * later visits do not refresh them. The voice has a path of its own: onActive loads it if there is
 * no clip or the secretary is another one, plays it, and keeps it for the next visit. onInactive
 * and onTerminate silence it.
 */
#include "Scripts/Scenes/Organization/Record/OrganizationRecord.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Organization/Record/OrganizationRecordData.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(OrganizationRecordInfoView, m_totalNumText, m_totalUnitText, m_winNumText, m_winUnitText, m_loseNumText,
     m_loseUnitText, m_percentageNumText)
VIEW(OrganizationRecord, m_sortieView, m_practiceView, m_conquestView, m_furnitureRows, m_costumeRows, m_bgmRows,
     m_memoryRows, m_bgmContentGO)

constexpr int RECORD_VOICE = 40;

void OrganizationRecordInfoView::SetInfoText(const RecordData& inRecord) const
{
    m_totalNumText->SetText(StringExtensions::ToComma(inRecord.Total));
    m_totalUnitText->SetText(inRecord.TotalUnit);
    m_winNumText->SetText(StringExtensions::ToComma(inRecord.Win));
    m_winUnitText->SetText(inRecord.WinUnit);
    // Losses and rate are derived from Total and Win: 7 of 9 gives 2 lost and 77 percent, as the
    // fraction is cut off. With no tries the rate is 0.
    m_loseNumText->SetText(StringExtensions::ToComma(inRecord.Lose()));
    m_loseUnitText->SetText(inRecord.LoseUnit);
    m_percentageNumText->SetText(std::to_string(inRecord.Percentage()));
}

// Both are defined here, where AssetLoadController is a complete type; the header only declares
// it.
OrganizationRecord::OrganizationRecord() : m_assets(Make<AssetLoadController>()) { }
OrganizationRecord::~OrganizationRecord() = default;

Task<> OrganizationRecord::onInitialize(CancellationToken)
{
    m_assets->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    const OrganizationRecordData data(*indexApiResponse().record);
    m_sortieView->SetInfoText(data.Sortie);
    m_practiceView->SetInfoText(data.Practice);
    m_conquestView->SetInfoText(data.Conquest);

    constexpr auto fill = OrganizationPossessionInfoView::Fill;
    // The lists must have the order of the rows in the view, with the sums first. Fill checks just
    // the number, which is 5, 2, 2 and 4.
    fill(m_furnitureRows, std::array {data.AllFurniture, data.Garden, data.Seasons, data.Scenic, data.Others});
    fill(m_costumeRows, std::array {data.AllCostume, data.Yukata});
    fill(m_bgmRows, std::array {data.AllBgm, data.Secretary});
    fill(m_memoryRows, std::array {data.AllRecollection, data.AllScene, data.Event, data.Story});
    // The music rows are filled in any case, and only their frame is hidden where this music is
    // not available.
    m_bgmContentGO->SetActive(MorvekSpecifics::IsSecretaryMusicAvailable());
    return {};
}

Task<> OrganizationRecord::onActive(std::any, CancellationToken inToken)
{
    sceneView().Header().SetSimpleText(LocalizationKeys::SCENE::ORGANIZATION::TITLE_RECORD);
    // The test for a clip covers the first visit, and also an earlier one that found no path or
    // failed to load: each new visit tries again.
    if (m_currentSecretarySwordId != PlayerData::Current().secretary || !m_secretaryVoiceClip)
        co_await loadSecretarySwordVoice(inToken);
    if (m_secretaryVoiceClip)
        MorvekSoundManager::PlayVoice(m_secretaryVoiceClip, {}, true);
}

Task<> OrganizationRecord::loadSecretarySwordVoice(CancellationToken inToken)
{
    // Dropped first, so that a load that fails does not leave the former secretary's voice behind.
    m_secretaryVoiceClip = nullptr;
    const std::string path = VoicePathUtil::GetSecretaryVoicePath(VoicePathUtil::RECORD, RECORD_VOICE, 1);
    if (path.empty())
        co_return;
    m_secretaryVoiceClip = co_await m_assets->LoadAsset<AudioClip>(path, inToken);
    // Noted only after the load. If that throws, the empty clip is enough to make the next
    // onActive load again.
    m_currentSecretarySwordId = PlayerData::Current().secretary;
}

Task<> OrganizationRecord::onInactive(CancellationToken)
{
    MorvekSoundManager::StopAllVoices();
    return {};
}

Task<> OrganizationRecord::onTerminate(CancellationToken)
{
    // The scene can end while this page is open, so the voice is stopped here too, before the
    // assets that its clip came from are disposed of.
    MorvekSoundManager::StopAllVoices();
    m_assets->Dispose();
    return {};
}

}
