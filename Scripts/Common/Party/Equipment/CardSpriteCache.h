#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class AssetLoadController;
class SwordBaseData;

// The pictures of the cards that were loaded last, so that going to and fro in a party loads nothing.
class CardSpriteCache final : public Counted {
public:
    static constexpr size_t CARD_SPRITE_CACHE_MAX = 12;

    struct Card {
        Ref<Sprite> Picture, Name;
    };

    CardSpriteCache();
    ~CardSpriteCache() override;

    Task<Card> Load(Shared<SwordBaseData> inSword, CancellationToken inToken);
    void UnloadAll();

private:
    Ref<Sprite> find(const std::string& inPath) const;
    void makeRoom(std::span<const std::string> inWanted);

    Shared<AssetLoadController> m_loader; // of the scene's assets: other lists may show the same cards
    std::vector<std::string> m_paths;     // the oldest first
};

}
