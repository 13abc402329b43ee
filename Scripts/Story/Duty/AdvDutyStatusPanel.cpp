/*
 * Builds the result panel of finished duties and plays the gains on it. AddAssetLoad requests the
 * pictures and templates, and the panel's own request makes the panel and calls Initialize. That
 * fills a slot for each serial id and hangs the rewards under their duties. On the way fillSlot
 * gathers the animators of the swords that gained something, and StatusUpAnimator plays them
 * later, once the owner has made the panel visible.
 */
#include "Scripts/Story/Duty/AdvDutyStatusPanel.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Adv/AdvBase.h"
#include "Scripts/Common/Duty/DutySelectSword.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Castle/DutyApi.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

VIEW(AdvDutyItem, m_iconImage, m_nameText, m_numText)
VIEW(AdvDutyStatusPanel, m_dutySelectSwordArray, m_dutyItemGOArray)

void AdvDutyItem::Initialize(const RItemAmount& inApi)
{
    m_iconImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inApi.item_id, inApi.item_type, SizeCategory::M));
    m_nameText->SetText(CommonItemManager::GetItemName(inApi.item_id, inApi.item_type));
    m_numText->SetText(Format(LocalizationKeys::COMMON::TEXT::AMOUNT, inApi.item_num));
}

void AdvDutyStatusPanel::AddAssetLoad(std::vector<Asset>& ioAssetList, const DutyCompleteApi& inApi,
                                      std::function<GameObject&()> inParent, Ref<AdvDutyStatusPanel>& outPanel)
{
    SwordInfoSprite::Current().SetSwordThumbnailAssetLoad(ioAssetList);
    SwordInfoSprite::Current().SetStatusSword(ioAssetList);
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(
        ioAssetList, SwordIconDownloadManager::GetSwordIconList(inApi.sword), false);
    // Initialize asks for these icons in the same size, M, so the two places must agree.
    for (const auto& [dutyType, rewards] : inApi.reward)
        CommonItemManager::Instance()->AddRewardBundles(ioAssetList, rewards, SizeCategory::M);

    struct Templates {
        Ref<ThumContentController> thumbnail;
        Ref<AdvDutyItem> item;
    };
    // Both templates are filled by their own requests. The panel's callback holds a share in them,
    // so they outlive this function, and it dereferences both, so they must be loaded before it
    // runs; they stand ahead of it in the list.
    const auto templates = std::make_shared<Templates>();
    ioAssetList.push_back(CommonAssets::Template(CommonAssets::THUMBNAIL, templates->thumbnail));
    ioAssetList.push_back(CommonAssets::Template("Adv/AdvEffects/Duty/AdvDutyItem", templates->item));
    // outPanel is kept by reference like the reply, so the caller's variable must stay where it is
    // until the panel has been made.
    ioAssetList.emplace_back(AdvBase::GetAdvPrefabPath("AdvEffects/Duty/AdvDutyStatusPanel"),
                             [templates, inParent, &inApi, &outPanel](GameObject& prefab) {
                                 outPanel =
                                     ObjectUtil::InstantiatePrefabToObject<AdvDutyStatusPanel>(prefab, inParent());
                                 outPanel->Initialize(inApi, *templates->thumbnail, *templates->item);
                             });
}

void AdvDutyStatusPanel::Initialize(const DutyCompleteApi& inApi, ThumContentController& inThumbnailPrefab,
                                    AdvDutyItem& inItemPrefab)
{
    // Hidden until the owner switches it on; AdvDuty does so in showResult. Initialize is meant
    // for a fresh panel: a second call would add the rewards and animators again.
    GetGameObject().SetActive(false);
    const std::array serialIds = inApi.SerialIds();
    for (size_t slot = 0; slot < serialIds.size(); ++slot)
        fillSlot(slot, serialIds[slot], inApi, inThumbnailPrefab);
    for (const auto& [dutyType, rewards] : inApi.reward) {
        // Duty types count from 1 and the containers from 0. With three containers, type 3 goes
        // into index 2, and the rewards of type 0 or 4 are passed over.
        if (dutyType < 1 || dutyType > int(m_dutyItemGOArray.size()))
            continue;
        for (const RItemAmount& reward : rewards)
            ObjectUtil::InstantiatePrefabToObject(inItemPrefab, *m_dutyItemGOArray[size_t(dutyType - 1)])
                .Initialize(reward);
    }
}

void AdvDutyStatusPanel::fillSlot(size_t inSlot, int inSerialId, const DutyCompleteApi& inApi,
                                  ThumContentController& inThumbnailPrefab)
{
    DutySelectSword& slot = *m_dutySelectSwordArray.at(inSlot);
    slot.Initialize(SwordInfoSprite::Current().SwordStatus);
    // An id without a sword in the reply shows the slot as empty. The slot is initialized before
    // that, so both cases start from the same state.
    const RSwordAndEquip* const record = inApi.sword.Find(inSerialId);
    if (!record)
        return slot.Nothing();

    const auto sword = Make<SwordBaseData>(*record);
    slot.Cell().BuildThumbnail(inThumbnailPrefab);
    slot.OnComplete(sword);
    SwordInfoSprite::Current().SetNewSwordInfo(sword->PartyStatus, slot.Cell(), *sword, nullptr, nullptr);
    // The slot's index is used as its SlotType, so the order of m_dutySelectSwordArray must follow
    // the values of that type.
    slot.SetStatusText(*sword, DutyConstants::SlotType(inSlot));

    const DutyCompleteApi::RParam* const gain = inApi.param.Find(inSerialId);
    // A sword without an entry, or with a gain of 0 or less, keeps its text but gets no animation.
    if (!gain || gain->up_value <= 0)
        return;
    // A status type for which the slot has no animator is left out, so the list holds no null.
    // Each slot adds one animator at most.
    if (OneShotAnimator* const animator = slot.GetStatusUpAnimator(DutyConstants::StatusType(gain->up_type)))
        m_statusUpAnimatorList.push_back(animator);
}

Task<> AdvDutyStatusPanel::StatusUpAnimator(CancellationToken inToken)
{
    std::vector<Task<>> plays;
    // No play is awaited inside the loop, so they run side by side. If three take 1, 1 and 2
    // seconds, the task is done after 2 and not after 4.
    for (const Ref<OneShotAnimator>& animator : m_statusUpAnimatorList) {
        animator->SetActive(true);
        plays.push_back(animator->Play(inToken));
    }
    return WhenAll(std::move(plays));
}

}
