#include "Scripts/Events/Treasure/TreasureCard.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/EventGimmickCardMasterTable.h"

namespace Morvek {

VIEW(TreasureCard, m_cardCount, m_cardName, m_cardImage)

void TreasureCard::Initialize(int inCardId, int inCount, Ref<Sprite> inPicture, int inDrawnCount)
{
    m_cardId = inCardId;
    m_count = inCount;
    m_drawnCount = inDrawnCount;
    m_cardImage->SetSprite(inPicture);
    if (const auto* const card = EventGimmickCardMasterTable::GetData(inCardId))
        m_cardName->SetText(std::string(card->ShortName));
    showCount();
}

void TreasureCard::CountUp()
{
    ++m_drawnCount;
    showCount();
}

void TreasureCard::showCount() { m_cardCount->SetText(Format("{}/{}", m_drawnCount, m_count)); }

}
