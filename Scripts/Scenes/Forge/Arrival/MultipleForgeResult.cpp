/*
 * Turns a batch of forged swords into a page of cards. SetAssetLoad makes an entry for each sword
 * and queues its pictures, Initialize clones the card template into the place of the same index,
 * and the two tasks wait for the close button and fade the page out. Loading belongs between the
 * first two, as Initialize passes on the sprites that it fills.
 */
#include "Scripts/Scenes/Forge/Arrival/MultipleForgeResult.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/Common/SwordSprites/CardSetupHelper.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Scenes/Forge/Recipe/ForgeMileage.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MultipleForgeResult, m_canvasGroup, m_swordGOArray, m_swordNewGOArray, m_cardTemplate, m_mileagePoint, m_fadeTime,
     m_closeButton)

void MultipleForgeResult::SetAssetLoad(std::vector<Asset>& ioAssetList, std::span<const RForgeSword> inSwords)
{
    CardInfoSprite::Current().SetAssetLoad(ioAssetList);
    for (const RForgeSword& sword : inSwords) {
        // Entries are only added, so a second call on the same component would put its swords
        // behind the first ones.
        ForgeResultSwordData& card = m_forgeResultSwordDataList.emplace_back(sword.sword_id, sword.is_new_sword);
        ioAssetList.emplace_back(SwordData::GetCardPath(sword.sword_id, "Normal"), card.CardSprite);
        // The name picture goes by BaseId, so swords that share a base share it, while the card
        // goes by sword_id.
        ioAssetList.emplace_back(SwordData::GetCardNamePath(Needed(SwordMasterTable::GetData(sword.sword_id)).BaseId),
                                 card.NameSprite);
    }
}

void MultipleForgeResult::Initialize(const ForgeData& inForgeData, const Maybe<RMileage>& inMileage)
{
    for (size_t place = 0; const ForgeResultSwordData& card : m_forgeResultSwordDataList) {
        Clone(*m_cardTemplate, m_swordGOArray.at(place).Get())
            .InitializeCard(card.SwordId, CardInfoSprite::Current(), card.CardSprite, card.NameSprite);
        // The index moves on only here, so a card and its badge get the same one. With more swords
        // than places, at() throws.
        m_swordNewGOArray.at(place++)->SetActive(card.IsNewSword);
    }

    m_mileagePoint->GetGameObject().SetActive(inForgeData.IsMileageEvent());
    if (!inForgeData.IsMileageEvent())
        return;
    // As they were before any were given for the event's sword.
    const int point = !inMileage ? inForgeData.MileagePoint.Value()
                                 : inMileage->point + (inMileage->exchange ? inMileage->exchange->remove_point : 0);
    // With 30 points in the reply and 100 removed by an exchange this shows 130, without an
    // exchange 30.
    m_mileagePoint->Set(inForgeData, point);
    m_mileagePoint->SetPointColor(ColorManager::Instance()->GetOtherColor(MorvekColorOtherEnum::Positive));
}

Task<> MultipleForgeResult::AskToClose(CancellationToken inToken) const
{
    m_closeButton->SetInteractable(true);
    co_await m_closeButton->Clicked().Next(std::move(inToken));
}

Task<> MultipleForgeResult::ResultFadeOutEffect(CancellationToken inToken) const
{
    return Tweens::Fade(*m_canvasGroup, 0, m_fadeTime)->Wait(std::move(inToken));
}

}
