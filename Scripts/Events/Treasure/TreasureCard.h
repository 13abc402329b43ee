#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// A kind of card in the deck, with how many of it were drawn.
class TreasureCard final : public Component {
    COMPONENT(TreasureCard, Component)
public:
    void Initialize(int inCardId, int inCount, Ref<Sprite> inPicture, int inDrawnCount);
    void CountUp();

    int CardId() const { return m_cardId; }
    int Count() const { return m_count; }
    int DrawnCount() const { return m_drawnCount; }

private:
    void showCount();

    Ref<Text> m_cardCount, m_cardName;
    Ref<Image> m_cardImage;

    int m_cardId = 0, m_count = 0, m_drawnCount = 0;
};

}
