/*
 * Fills one cell of the deck table with its picture, name and count label. Initialize needs the
 * loaded picture, and CountUp raises the drawn count afterwards; both end in showCount, so the
 * label follows the stored numbers.
 */
#include "Scripts/Events/Treasure/TreasureCard.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Events/EventGimmickCardMasterTable.h"

namespace Morvek {

VIEW(TreasureCard, m_cardCount, m_cardName, m_cardImage)

namespace {

// Categories count from 1, so category 2 takes the second colour, a dark red; 0, 5 and 6 lie
// outside the four entries and give black.
Color colorOf(int inCategory)
{
    constexpr Color BY_CATEGORY[] {Color::BLACK,
                                   {150 / 255.f, 44 / 255.f, 39 / 255.f},
                                   {119 / 255.f, 117 / 255.f, 79 / 255.f},
                                   {68 / 255.f, 77 / 255.f, 128 / 255.f}};
    return inCategory >= 1 && inCategory <= int(std::size(BY_CATEGORY)) ? BY_CATEGORY[inCategory - 1] : Color::BLACK;
}

}

void TreasureCard::Initialize(int inCardId, int inCount, Ref<Sprite> inPicture, int inDrawnCount)
{
    m_cardId = inCardId;
    m_count = inCount;
    m_drawnCount = inDrawnCount;
    m_cardImage->SetSprite(inPicture);
    // Without a master record the name keeps the text and colour it already had.
    if (const auto* const card = EventGimmickCardMasterTable::GetData(inCardId)) {
        m_cardName->SetText(card->ShortName);
        m_cardName->SetColor(colorOf(card->Category));
    }
    showCount();
}

void TreasureCard::CountUp()
{
    ++m_drawnCount;
    showCount();
}

void TreasureCard::showCount() { m_cardCount->SetText(Format("{}/{}", m_drawnCount, m_count)); }

}
