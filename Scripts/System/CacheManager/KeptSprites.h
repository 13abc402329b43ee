#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Loaded pictures that outlast battles: each battle's end empties the garbage, where loaded pictures lie. They go with
// their owner.
class KeptSprites {
public:
    KeptSprites() = default;
    KeptSprites(const KeptSprites&) = delete;
    ~KeptSprites();

    Ref<Sprite> Keep(Object* inAsset); // none when it is no sprite

private:
    std::vector<Ref<Sprite>> m_sprites;
};

}
