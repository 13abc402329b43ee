#include "Scripts/Scenes/Linkage/LinkageSceneModel.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Api/Repository/LinkageApiRepository.h"
#include "Scripts/Api/Repository/Records/LinkageApi.h"
#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/Localization/LocalizePathUtil.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

Task<> LinkageSceneModel::CreateGuestAccount(CancellationToken inToken)
{
    const LinkageGuestApi guest = co_await LinkageApiRepository::Guest(DeviceData::GetCurrentDevice(), inToken);
    PlayerData::Current().userId = guest.sp_id;
    PlayerData::Current().passwd = guest.passwd;
}

LinkageIcons LinkageSceneModel::LoadLinkageIconsFromResources()
{
    static constexpr std::pair<LinkageIconType, const char*> FILES[] {
        {LinkageIconType::PcDevice, "Scenes/Linkage/Textures/##/Linkage_Icon_PC_Device"},
        {LinkageIconType::DevicePc, "Scenes/Linkage/Textures/##/Linkage_Icon_Device_PC"},
        {LinkageIconType::PcDeviceDisabled, "Scenes/Linkage/Textures/##/Linkage_Icon_PC_Device_Disabled"}};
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
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    MorvekSceneManager::Instance()->Reboot(inIsFirstPlay);
}

}
