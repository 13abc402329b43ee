/*
 * Keeps one thumbnail asset for each sword id and picks the picture that fits the sword's
 * condition. Ids from ENEMY_START_ID on stand for a single sprite, lower ones for an atlas of
 * several faces.
 */
#include "Scripts/Widgets/Icons/SwordPoolingManager.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Morvek {

static const auto s_unloadSwords = ResetHook::UnloadAssetsOf<SwordPoolingManager>();
static const auto s_unloadSwordsAtRestart = ResetHook::UnloadAssetsOf<SwordPoolingManager>(ResetHook::Moment::Restart);

VIEW(SwordPoolingManager)

void SwordPoolingManager::AddSwordThumbnailAtlas(int inSwordId, Ref<Object> inSpriteOrAtlas)
{
    // The first asset of an id stays; later ones are ignored.
    if (!DoesSwordThumbnailExist(inSwordId))
        m_swordThumbnailAssetDic[inSwordId] = inSpriteOrAtlas;
}

Sprite* SwordPoolingManager::GetSwordThumbnail(int inSwordId, bool inIsDamaged, bool inIsSerious, bool inIsBattle) const
{
    // The condition makes no difference for these.
    if (inSwordId >= SwordData::ENEMY_START_ID)
        return dynamic_cast<Sprite*>(find(inSwordId));
    const auto* const faces = dynamic_cast<SpriteAtlas*>(find(inSwordId));
    // Null if the asset is absent or no atlas.
    if (!faces)
        return nullptr;
    // The worst condition wins: damaged in battle gives "Injury".
    return faces->Find(inIsSerious ? "Serious" : inIsDamaged ? "Injury" : inIsBattle ? "Battle" : "Normal");
}

Object* SwordPoolingManager::find(int inSwordId) const
{
    const auto found = Find(m_swordThumbnailAssetDic, inSwordId);
    return found ? found->Get() : nullptr;
}

}
