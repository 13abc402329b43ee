#include "Scripts/Events/Koikoi/KoikoiCards.h"

#include "Engine/Graphics/Sprite.h"

namespace Morvek {

std::string KoikoiCards::GetCardSpriteAssetPath(int inCardId, SizeCategory inSize)
{
    const char* const size = inSize == SizeCategory::XL ? "xl" : inSize == SizeCategory::L ? "l" : "m";
    return AssetPathUtil::EventMapPath(Format("Card/Hanafuda/{:03}/{}", inCardId, size), AssetPathUtil::TypeEnum::png);
}

void KoikoiCards::SetAssetLoad(std::vector<Asset>& ioAssetList, const std::vector<int>& inCardIds, SizeCategory inSize)
{
    for (const int cardId : inCardIds) {
        const std::pair key {cardId, inSize};
        if (!m_sprites[key]) // a result may have unloaded it
            ioAssetList.emplace_back(GetCardSpriteAssetPath(cardId, inSize),
                                     [self = Shared(this), key](Sprite* sprite) { self->m_sprites[key] = sprite; });
    }
}

const Ref<Sprite>& KoikoiCards::Get(int inCardId, SizeCategory inSize) const
{
    return m_sprites.at({inCardId, inSize});
}

}
