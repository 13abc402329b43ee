/*
 * Shows what came out of the opened boxes, with a picture, a text, an animation and a sound. The
 * picture's bundles are loaded first, then the widgets are filled, and the effects start last.
 */
#include "Scripts/Scenes/Possession/PossessionUseItemResultPopup.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

VIEW(PossessionUseItemResultPopup, m_titleText, m_iconImage, m_descriptionText, m_obtainAnimator, m_obtainSound)

Task<> PossessionUseItemResultPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    const Ref<CommonItemManager> items = CommonItemManager::Instance();
    std::vector<Asset> assets;
    items->AddCommonItemBundles(assets, inArguments->ItemId, inArguments->ItemType, SizeCategory::L);
    // With nothing to load, the set-up goes on without waiting.
    if (!assets.empty())
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    m_titleText->SetText(LocalizationKeys::POPUP::POSSESSION::RESULT_TITLE_RECEIVE_KOBAN);
    // Asks for the same id, type and size as the load above, which has to be finished by now.
    m_iconImage->SetSprite(items->GetItemSprite(inArguments->ItemId, inArguments->ItemType, SizeCategory::L));
    m_descriptionText->SetText(inArguments->Description);
    // Not awaited, so the opening doesn't wait for the animation. It runs on the popup's own
    // token, not on that of the opening.
    m_obtainAnimator->Play(DestroyToken()).Forget();
    MorvekSoundManager::PlaySe(m_obtainSound);
}

}
