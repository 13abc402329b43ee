/*
 * Lays a card above each square in NextCardDic and turns the choice of one into a square id, a
 * frame, a button and lit hands. SetNextSquareCard clears the old cards and builds new ones; on
 * the first square it selects at once, elsewhere a toggle leads to select or cancel. The frame,
 * the button and the rare frame exist once and are hung onto whichever card needs them, so
 * DestroyNextCard has to take them back before the cards go. The chosen id leaves through a
 * subject, the decision through the button's click.
 */
#include "Scripts/Events/Koikoi/Map/NextCardSelect.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Koikoi/KoikoiCards.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/Events/Koikoi/KoikoiHand.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(ShineCard, m_rareCardAnimRT)
VIEW(NextCardSquare, m_selectToggle, m_cardImage)
VIEW(NextCardSelect, m_nextCardSquareTG, m_nextCardSquarePrefab, m_selectAreaButton, m_selectFrameImage,
     m_rareEffectBackgroundImage, m_rareEffectFrameImage, m_shineCard, m_maskImage)

namespace {

constexpr float CARD_HEIGHT = 90, RARE_BACKGROUND_HEIGHT = 38; // above the square, above the card
constexpr float SELECT_MARGIN = 40, RARE_MARGIN = 8;

}

// ---- One card.

void ShineCard::PlayEffect()
{
    RectTransform& cover = GetRectTransform();
    cover.Fill();
    // The size is read only after Fill, when it is that of the parent. Each axis is scaled by
    // itself: a cover of 200 x 300 over an animation of 100 x 100 gives 2 and 3, so proportions
    // are not kept.
    const Vec2 size = cover.Size(), own = m_rareCardAnimRT->Size();
    m_rareCardAnimRT->SetLocalScale({size.x / own.x, size.y / own.y, 1});
    GetGameObject().SetActive(true);
}

void ShineCard::StopEffect() { GetGameObject().SetActive(false); }

void NextCardSquare::Initialize(Ref<Sprite> inCard) { m_cardImage->SetSprite(inCard); }

MorvekToggle& NextCardSquare::SelectToggle() const { return *m_selectToggle; }
GameObject& NextCardSquare::CardGO() const { return m_cardImage->GetGameObject(); }

// ---- The choice.

void NextCardSelect::SetNextSquareCard(const KoikoiCards& inCards, const Hands& inHands)
{
    DestroyNextCard(inHands);
    const MapManager& board = *IQuestMap::Instance()->MapCommon().MapManager;
    for (const auto& [squareId, next] : m_koikoiData->NextCardDic) {
        NextCardSquare& card =
            ObjectUtil::InstantiatePrefabToObject(*m_nextCardSquarePrefab, m_nextCardSquareTG->GetGameObject());
        // A square at (120, -40) gets its card at (120, 50).
        const Vec2 place = board.GetPathAnchoredPositionById(squareId) + Vec2(0, CARD_HEIGHT);
        card.GetGameObject().SetActive(true);
        card.GetTransform().SetLocalPosition({place.x, place.y, 0});
        card.Initialize(inCards.Get(next.card_id, SizeCategory::L));
        m_nextCardGoList.emplace_back(&card.GetGameObject());
        // The only card gets no toggle handler here: its id is sent during this very call, so
        // whoever wants it must have subscribed before.
        if (m_koikoiData->IsFirstSquare())
            select(card.CardGO(), squareId, next.hand_ids, inHands);
        else
            listen(card, squareId, next.hand_ids, inHands);
        if (next.is_rare)
            setRare(card);
    }
}

// The old card goes off before the new one reports.
void NextCardSelect::listen(NextCardSquare& inCard, int inSquareId, std::vector<int> inHandTypes, const Hands& inHands)
{
    inCard.SelectToggle().SetGroup(m_nextCardSquareTG.Get());
    // With this order cancel runs for the old card and select for the new one; the other way
    // round, cancel would hide the frame that select had just put on. The handler keeps its own
    // copies of the types and the hands, since the caller's need not outlive the call.
    inCard.SelectToggle().Changed().Subscribe(
        inCard, [this, card = Ref(&inCard), inSquareId, types = std::move(inHandTypes), inHands](bool isOn) {
            if (isOn)
                select(card->CardGO(), inSquareId, types, inHands);
            else
                cancel(inHands);
        });
}

void NextCardSelect::select(GameObject& inCardGO, int inSquareId, const std::vector<int>& inHandTypes,
                            const Hands& inHands)
{
    m_onPressCardSquareIdSubject.Send(inSquareId);
    putOn(m_selectFrameImage->GetGameObject(), inCardGO, SELECT_MARGIN);
    putOn(m_selectAreaButton->GetGameObject(), inCardGO, 0);
    SetHighlightActive(inHandTypes, inHands);
}

void NextCardSelect::cancel(const Hands& inHands)
{
    // Needs no knowledge of which card was chosen: all hands go dark, lit or not. The frame and
    // the button are only hidden and still hang on their card.
    m_selectFrameImage->GetGameObject().SetActive(false);
    m_selectAreaButton->GetGameObject().SetActive(false);
    for (const Ref<KoikoiHand>& hand : inHands)
        hand->HideHighlight();
}

void NextCardSelect::setRare(NextCardSquare& inCard)
{
    const Vec3 place = inCard.GetTransform().LocalPosition();
    m_rareEffectBackgroundImage->GetGameObject().SetActive(true);
    // The background is moved, not hung onto the card: for a card at (120, 50) it goes to (120,
    // 88). The copied position fits only while both lie in the same parent space.
    m_rareEffectBackgroundImage->GetTransform().SetLocalPosition(place + Vec3(0, RARE_BACKGROUND_HEIGHT, 0));
    ObjectUtil::InstantiatePrefabToObject(*m_shineCard, inCard.CardGO()).PlayEffect();
    putOn(m_rareEffectFrameImage->GetGameObject(), inCard.CardGO(), RARE_MARGIN);
}

// Covers it, and so much more on both sides together.
void NextCardSelect::putOn(GameObject& ioPart, GameObject& inPlace, float inMargin)
{
    RectTransform& place = ioPart.GetRectTransform();
    // The parent comes first, because Fill measures against it. A margin of 40 on a card of 200 x
    // 300 gives 240 x 340, 20 more on each side.
    ioPart.SetParent(&inPlace);
    place.Fill();
    place.SetSizeDelta({inMargin, inMargin});
    place.SetLocalScale(Vec3::ONE);
    ioPart.SetActive(true);
}

void NextCardSelect::SetHighlightActive(const std::vector<int>& inHandTypes, const Hands& inHands)
{
    // Only adds light; what an earlier choice lit is put out by cancel. An empty list lights
    // nothing.
    for (const int type : inHandTypes) {
        const auto hand = Find(inHands, type, [](const auto& row) { return row->HandType(); });
        // A hand without a row is an error.
        (hand ? *hand : Ref<KoikoiHand>())->SetHighlightActive();
    }
}

void NextCardSelect::DestroyNextCard(const Hands& inHands)
{
    for (GameObject* const part : {&m_selectFrameImage->GetGameObject(), &m_selectAreaButton->GetGameObject(),
                                   &m_rareEffectFrameImage->GetGameObject()}) {
        // Brought home before the cards are destroyed, or they would go with the card they hang on
        // and the next select would have nothing to move. putOn switches them on, so they are
        // switched off after it.
        putOn(*part, GetGameObject(), 0);
        part->SetActive(false);
    }
    m_rareEffectBackgroundImage->GetGameObject().SetActive(false);
    cancel(inHands);
    // The list is emptied before the first Destroy, so a second call finds no card to destroy
    // again.
    for (const Ref<GameObject>& card : std::exchange(m_nextCardGoList, {}))
        Destroy(card);
}

void NextCardSelect::SetMask(bool inIsMasked) { m_maskImage->GetGameObject().SetActive(inIsMasked); }

// One button serves all cards and outlives them, so a single subscription lasts through every new
// layout.
const Observable<Unit>& NextCardSelect::DecisionButtonObservable() const { return m_selectAreaButton->Clicked(); }

}
