/*
 * Paints the secretary's face, rarity, mark and name, and carries out the appointment of a new
 * one. The shared portrait atlas from SetAssetLoad must have arrived before SetSecretary, which
 * takes the rarity ground from it. A press goes through appoint, which tells the server, repaints
 * and changes the music, and only then does the player get the message. m_swordPortraitAtlasPath
 * remembers which face bundle is in use, so that it can be released when another takes over.
 */
#include "Scripts/Common/Party/PartySecretaryView.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Swords/SwordApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(PartySecretaryView, m_iconImage, m_rarityImage, m_ultimateImage, m_nameText)

void PartySecretaryView::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The callback holds this view and writes to it when the atlas arrives, so the view has to
    // outlive the load.
    ioAssetList.emplace_back(CommonAssets::AtlasPath(AssetData::Common::Portrait::ICON_ATLAS_PATH),
                             [this](SpriteAtlas& asset) {
                                 m_portraitIconBgAtlas = &asset;
                                 m_ultimateImage->SetSprite(m_portraitIconBgAtlas->Find("Chara_Kiwame"));
                             });
}

Task<> PartySecretaryView::SetSecretary(Shared<SwordBaseData> inSword, CancellationToken inToken)
{
    const std::string path = SwordData::GetPortraitPath(inSword->SwordId);
    // The new path is stored before the load is awaited, so a call that comes in meanwhile sees it
    // as the former one. The first call has nothing to unload, and the same path again keeps its
    // bundle.
    if (const std::string former = std::exchange(m_swordPortraitAtlasPath, path); !former.empty() && former != path) {
        // The image lets go of the face before its bundle is unloaded.
        CellParts::Paint(m_iconImage, nullptr);
        AssetBundleManager::Instance()->BundleListUnload(std::array {former});
    }
    // Until the atlas is there, rarity, mark and name are still those of the former secretary.
    const Ref<SpriteAtlas> faces = co_await AssetBundleManager::Instance()->LoadAsset<SpriteAtlas>(path, inToken);
    CellParts::Paint(m_iconImage, faces->Find(AssetPathUtil::toPadLeft(inSword->SwordId)));
    CellParts::Paint(m_rarityImage,
                     m_portraitIconBgAtlas->Find("rarity_bg" + AssetPathUtil::toPadLeft(inSword->Rarity, 2)));
    CellParts::Show(m_ultimateImage, inSword->MasterIsKiwame);
    m_nameText->SetText(inSword->Name);
}

Task<> PartySecretaryView::OnPressSecretaryButton(Shared<SwordBaseData> inSword, CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::COMMON::PARTY;
    co_await appoint(inSword, inToken);

    // Read after the appointment, so the message names whoever the player data now holds. Without
    // a row in the table it falls back on the pressed sword's name.
    const SwordMaster* const row = SwordMasterTable::GetData(PlayerData::Current().secretary);
    co_await CommonPopupManager::Instance()->Tell(
        Terms::TITLE_SECRETARY, Format(Terms::POPUP_SECRETARY, row ? row->Name : inSword->Name), inToken);
    LocalNotificationManager::ChangeAll();
}

Task<> PartySecretaryView::appoint(Shared<SwordBaseData> inSword, CancellationToken inToken)
{
    // Lives as long as this coroutine, so input is free again when it ends, even by an exception.
    // That is why the popup, which the player must be able to close, is awaited in the caller.
    const InputLock lock;
    // The server comes first: if this throws, the view still shows the former secretary.
    co_await PartyApiRepository::ChangeSecretary(inSword->SerialId, inToken);
    co_await SetSecretary(inSword, inToken);
    co_await MorvekSoundManager::LoadAndPlayBgmByCurrentScene(inToken); // it may be the secretary's own
}

}
