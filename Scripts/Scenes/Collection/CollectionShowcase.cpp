/*
 * Shows a sword in front of the player's room, tinted to match it. Pictures are kept by sword id:
 * LoadSword fills the store, and ShowSword only reads from it, so a sword has to be loaded before
 * it is shown.
 */
#include "Scripts/Scenes/Collection/CollectionShowcase.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(CollectionShowcase, m_funitureImage, m_swordImage, m_noSwordImageGO, m_swordNameText)

namespace {

Color lightOfRoom()
{
    using enum MorvekColorOtherEnum;
    constexpr std::array SWORD_FILTER_DIC {FurnitureNoon, FurnitureEvening, FurnitureNight}; // by type, from 1
    const FurnitureMaster* const room = FurnitureMasterTable::GetData(PlayerData::Current().furniture_id);
    // Type 1 gives index 0, noon; type 3 gives index 2, night. Type 0 becomes -1, which wraps to a
    // huge size_t, so one comparison catches both ends and leaves the picture untinted.
    if (!room || size_t(room->Type - 1) >= SWORD_FILTER_DIC.size())
        return Color::WHITE;
    return ColorManager::Instance()->GetOtherColor(SWORD_FILTER_DIC[size_t(room->Type - 1)]);
}

}

void CollectionShowcase::SetFunitureSprite(Ref<Sprite> inRoom) const { m_funitureImage->SetSprite(inRoom); }

Task<> CollectionShowcase::LoadSword(int inSwordId, std::string inPicture, CancellationToken inToken)
{
    // The lookup adds an empty entry, which counts as not loaded, so a failed load is tried again.
    // The key is the sword alone: once a picture is there, inPicture has no effect.
    if (m_swordSpriteDic[inSwordId])
        co_return;
    m_swordSpriteDic[inSwordId] = co_await MorvekSceneManager::Instance()->CurrentSceneAssetLoader()->LoadAsset<Sprite>(
        SwordData::GetFurnitureSpritePath(inSwordId, inPicture), inToken);
}

// With no picture loaded for the id, the name is still shown and the image is hidden, so that the
// previous sword doesn't remain.
void CollectionShowcase::ShowSword(const std::string& inName, int inSwordId)
{
    const Ref<Sprite> picture = m_swordSpriteDic[inSwordId];
    m_swordNameText->SetText(inName);
    m_swordImage->SetSprite(picture);
    m_swordImage->SetColor(lightOfRoom());
    m_swordImage->GetGameObject().SetActive(bool(picture));
    m_noSwordImageGO->SetActive(false);
}

void CollectionShowcase::ShowMissingSword(const std::string& inName) const
{
    // First, because it also resets the name and hides the mark that are set next.
    Clear();
    m_swordNameText->SetText(inName);
    m_noSwordImageGO->SetActive(true);
}

void CollectionShowcase::Clear() const
{
    m_swordNameText->SetText("");
    m_swordImage->GetGameObject().SetActive(false);
    m_noSwordImageGO->SetActive(false);
}

}
