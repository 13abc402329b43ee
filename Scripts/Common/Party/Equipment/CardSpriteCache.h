#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class SwordBaseData;

// The pictures of the cards that were loaded last, so that going to and fro in a party loads nothing.
class CardSpriteCache final : public Counted {
public:
    static constexpr size_t CARD_SPRITE_CACHE_MAX = 12;

    struct Card {
        Ref<Sprite> Picture, Name;
    };

    Task<Card> Load(Shared<SwordBaseData> inSword, CancellationToken inToken);
    void UnloadAll();

private:
    struct Entry {
        std::string Path;
        Ref<Sprite> Loaded;
    };

    Ref<Sprite> find(const std::string& inPath) const;
    void add(const std::string& inPath, Sprite* inSprite);
    void makeRoom(std::span<const std::string> inWanted);

    std::vector<Entry> m_entries; // the oldest first
};

}
