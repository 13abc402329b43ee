/*
 * Does the work around the takeover that isn't about its pages: fills PlayerData with a guest or a
 * stored login, loads the icons and leaves for the home or boot scene. LinkagePublishPage asks
 * with the id and password from PlayerData, so one of the two account methods has to run first
 * when they are empty.
 */
#include "Scripts/Scenes/Linkage/LinkageSceneModel.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Api/Repository/Account/LinkageApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Account/LinkageApi.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

Task<> LinkageSceneModel::CreateGuestAccount(CancellationToken inToken)
{
    const LinkageGuestApi guest = co_await LinkageApiRepository::Guest(DeviceData::GetCurrentDevice(), inToken);
    // Written only after the answer has come, so a failed request leaves PlayerData as it was.
    PlayerData::Current().userId = guest.sp_id;
    PlayerData::Current().passwd = guest.passwd;
}

void LinkageSceneModel::LoadStoredAccount()
{
    PlayerData::Current().userId = GameDataManager::LoadUserData(GameDataManager::USER_DATA_NAME_SPID);
    PlayerData::Current().passwd = GameDataManager::LoadUserData(GameDataManager::USER_DATA_NAME_PASS);
}

LinkageIcons LinkageSceneModel::LoadLinkageIconsFromResources()
{
    // Layout is left out, so the map holds three entries and none for it.
    static constexpr std::pair<LinkageIconType, std::string_view> FILES[] {
        {LinkageIconType::PcDevice, AssetData::Scenes::Linkage::PC_DEVICE_ICON},
        {LinkageIconType::DevicePc, AssetData::Scenes::Linkage::DEVICE_PC_ICON},
        {LinkageIconType::PcDeviceDisabled, AssetData::Scenes::Linkage::PC_DEVICE_DISABLED_ICON}};
    LinkageIcons icons;
    for (const auto& [type, file] : FILES)
        icons[type] = Resources::Load<Sprite>(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(file));
    return icons;
}

void LinkageSceneModel::GotoHomeScene()
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
}

Task<> LinkageSceneModel::GotoBootScene(bool inIsFirstPlay, CancellationToken inToken)
{
    // The screen is covered before the reboot; a cancelled fade means no reboot.
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    MorvekSceneManager::Instance()->Reboot(inIsFirstPlay);
}

}
