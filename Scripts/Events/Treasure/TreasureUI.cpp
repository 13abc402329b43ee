/*
 * Runs the board of the treasure hunt: the deck's cells, the orbs and instruments held, and the
 * presentation of a drawn card. Initialize copies the held amounts out of the shared data and
 * builds the cells; from then on the running counts live here and in the cells, while the data
 * supplies the last card and its result. PlayCardEffect shows the card and applies it to orbs,
 * instruments, equipment or swords. It does not count the card as drawn: that is CountUpDrawnCard,
 * and the multiplier depends on which comes first.
 */
#include "Scripts/Events/Treasure/TreasureUI.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Treasure/MapProductionScript.h"
#include "Scripts/Events/Treasure/TreasureCard.h"
#include "Scripts/Events/Treasure/TreasureTexts.h"
#include "Scripts/MasterData/MasterTable/Events/EventGimmickCardMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(TreasureUI, m_board, m_obtainedOrbCount, m_remainingCardCount, m_cardTemplate, m_cardTable, m_productionTemplate,
     m_specialIconSprite, m_rewardBGGO, m_instrumentLabelArray)

namespace {

using CardType = TreasureData::CardType;

std::string pictureOf(int inCardId)
{
    const std::string name = inCardId == TreasureUI::UI_ORB_CARD_ID ? "gem_green" : std::to_string(inCardId);
    return AssetPathUtil::GetAssetbundleEventMajorPath(Format("Card/Hanafuda/Small/hanafuda_{0}", name),
                                                       AssetPathUtil::TypeEnum::png);
}

}

// ---- The start.

Task<> TreasureUI::Initialize(Shared<TreasureData> inData, CancellationToken inToken)
{
    m_data = std::move(inData);
    m_orbCount = m_data->Point;
    // A copy of its own: cards add to it here without touching the data's list.
    m_instruments = m_data->Instrument;
    std::vector<Asset> assets;
    for (const DeckCardData& card : readDeck()) {
        const Ref<TreasureCard> cell = &ObjectUtil::InstantiatePrefabToObject(*m_cardTemplate, *m_cardTable, false);
        m_cards.push_back(cell);
        cell->GetGameObject().SetActive(true);
        // Cell and card are captured by value, because the picture arrives after this pass of the
        // loop has ended.
        assets.emplace_back(pictureOf(card.cardId), [this, cell, card](Object* picture) {
            cell->Initialize(card.cardId, card.count, m_keptSprites.Keep(picture), card.drawnCount);
        });
    }
    m_specialIconSprite->GetGameObject().SetActive(m_data->IsSpecialSallyItem());
    if (m_data->IsSpecialSallyItem()) {
        assets.emplace_back(AssetPathUtil::GetAssetbundleEventMajorPath(
                                Format("MapUI/icon_specialSally_{0}", m_data->PointUpItem->point_up_rate),
                                AssetPathUtil::TypeEnum::png),
                            [this](Object* icon) { m_specialIconSprite->SetSprite(m_keptSprites.Keep(icon)); });
    }
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    // The numbers are read back from the cells, which get them in the picture callbacks, so this
    // must follow the load.
    showCounts();
    showInstruments();
}

float TreasureUI::Height() const { return m_board->Size().y; }

std::vector<TreasureUI::DeckCardData> TreasureUI::readDeck() const
{
    std::vector<DeckCardData> deck;
    for (const auto& [id, card] : m_data->CardData) {
        const int cardId = GetUICardId(id);
        // Several ids can share one picture on the board, and they are merged into one cell: 3 and
        // 2 cards of such ids become a cell of 5. The first id met sets the order.
        auto kind = std::ranges::find(deck, cardId, &DeckCardData::cardId);
        if (kind == deck.end())
            kind = deck.insert(kind, {.cardId = cardId, .order = card.order_num});
        kind->count += card.num;
        kind->drawnCount += card.draw_num;
    }
    // Stable, so kinds with equal order numbers stay as they were met.
    std::ranges::stable_sort(deck, {}, &DeckCardData::order);
    return deck;
}

// ---- What is held.

void TreasureUI::showCounts()
{
    int deckSize = 0, drawn = 0;
    for (const Ref<TreasureCard>& card : m_cards) {
        deckSize += card->Count();
        drawn += card->DrawnCount();
    }
    // Shows what is left, unlike a cell, which shows what was drawn: with 4 of 30 cards drawn it
    // reads 26/30.
    m_remainingCardCount->SetText(Format("{}/{}", deckSize - drawn, deckSize));
    m_obtainedOrbCount->SetText(std::to_string(m_orbCount));
}

void TreasureUI::showInstruments()
{
    for (size_t i = 0; const auto& [itemId, count] : m_instruments) {
        if (i < m_instrumentLabelArray.size())
            m_instrumentLabelArray[i++]->SetText(std::to_string(count));
    }
}

void TreasureUI::ObtainOrb(int inCount)
{
    m_orbCount += inCount;
    m_obtainedOrbCount->SetText(std::to_string(m_orbCount));
}

void TreasureUI::ObtainInstrument(int inItemId, int inCount)
{
    // Adds just to a kind that is already listed. An unknown id changes nothing, which keeps each
    // label with its kind, as labels are filled by position.
    if (int* const held = m_instruments.Find(inItemId))
        *held += inCount;
    showInstruments();
}

bool TreasureUI::HasInstrument() const
{
    return std::ranges::any_of(m_instruments, [](const auto& held) { return held.second > 0; });
}

std::string TreasureUI::GetReturnPopUpWarningText() const
{
    // The notice is for a player who holds instruments without the special item; otherwise the
    // text is empty.
    if (!HasInstrument() || m_data->IsSpecialSallyItem())
        return {};
    return Format(LocalizationKeys::EVENT::TREASURE::UNUSED_SPECIAL_ITEM_NOTICE, m_data->GetSpecialItemName());
}

void TreasureUI::SetParentRewardBG(GameObject& inParent)
{
    m_rewardBGGO->SetParent(&inParent);
    // Must follow the change of parent, as the index counts among the new parent's children.
    m_rewardBGGO->SetSiblingIndex(0);
}

// ---- The cards.

int TreasureUI::GetDrawnCardCountById(int inCardId) const
{
    const auto card = Find(m_cards, inCardId, [](const auto& kind) { return kind->CardId(); });
    // The id is compared with those of the cells as given, so one that has no cell of its own
    // yields 0, like a card that is not counted.
    return !card || IsNoCountCard(inCardId) ? 0 : (*card)->DrawnCount();
}

// Two for each fox fire drawn, and at least 1 so that orbs still count before the first: 0, 1, 2
// and 3 draws give 1, 2, 4 and 6.
int TreasureUI::GetPointMultiplier() const { return std::max(2 * GetDrawnCardCountById(FOX_FIRE_CARD_ID), 1); }

void TreasureUI::CountUpDrawnCard()
{
    if (IsNoCountCard(m_data->Draw))
        return;
    for (const Ref<TreasureCard>& card : m_cards) {
        // Cells carry the ids of their pictures, so the drawn id is translated before it is
        // compared.
        if (card->CardId() == GetUICardId(m_data->Draw))
            card->CountUp();
    }
    showCounts();
}

// The card takes effect in the middle of its presentation.
Task<> TreasureUI::PlayCardEffect(Ref<GameObject> inParent, CancellationToken inToken)
{
    const EventGimmickCardMaster* const card = m_data->DrawnCard();
    if (!card)
        co_return;
    // Expects the card not to be counted yet. Counting it first would move an enemy on to its next
    // message and announce too high a multiplier for a fox fire.
    const int drawnBefore = GetDrawnCardCountById(card->Id);
    const bool isFoxFire = card->Category == TreasureData::eChangedSituation;
    // A fox fire announces the multiplier that holds once it is counted: with one drawn before, 2
    // * (1 + 1) = 4. Other cards use the present one, which processCardEffect also applies.
    const std::vector<std::string> pages =
        TreasureTexts::OfCard(*card, *m_data, drawnBefore, isFoxFire ? 2 * (drawnBefore + 1) : GetPointMultiplier());

    const Ref<MapProductionScript> production =
        &ObjectUtil::InstantiatePrefabToObject(*m_productionTemplate, *inParent);
    // Removes the presentation if this ends early, such as by a cancellation. The object may be
    // gone by then, hence the test; after a full run the guard is dismissed.
    Finally remove([production] {
        if (production)
            Destroy(&production->GetGameObject());
    });
    production->GetGameObject().SetActive(true);
    // Kept without awaiting it, so that the effect below can run while the presentation goes on;
    // both must end before this returns.
    const Task<> presentation = production->Play(*card, pages, inToken);
    co_await production->CountUpStart();
    co_await processCardEffect(inToken);
    co_await presentation;
    remove.Dismiss();
}

// Not a coroutine itself: lost units, damage and instruments are applied during the call and give
// back an empty task, and only a change of orbs takes several frames. Needs a drawn card, which
// PlayCardEffect has checked.
Task<> TreasureUI::processCardEffect(CancellationToken inToken)
{
    const EventGimmickCardMaster& card = *m_data->DrawnCard();
    const TreasureData::TreasureResult& result = m_data->Result;
    switch (CardType(card.EffectType)) {
    case CardType::ePointAcquire:
        return obtainOrbWithAnimation(result.num * GetPointMultiplier(), std::move(inToken));
    case CardType::eLostPoints:
        return obtainOrbWithAnimation(-result.num, std::move(inToken));
    case CardType::eEquipmentOrBall:
        loseSoldiers();
        return {};
    case CardType::eTakeDamage:
        takeDamage();
        return {};
    case CardType::eInstrumentAcquire:
        ObtainInstrument(card.Value1, 1);
        return {};
    default:
        return {};
    }
}

Task<> TreasureUI::obtainOrbWithAnimation(int inCount, CancellationToken inToken)
{
    // 250 orbs go in steps of 250 / 100 + 1 = 3, so 83 steps of 3 and a last one of 1. The +1
    // keeps a step above 0 for amounts below 100.
    const int most = std::abs(inCount) / 100 + 1; // a huge number takes no more than a hundred steps
    for (int left = std::abs(inCount); left > 0; left -= most) {
        const int step = std::min(left, most);
        // The held amount itself moves with the steps, so a cancellation on the way leaves it
        // partly changed.
        ObtainOrb(inCount > 0 ? step : -step);
        co_await NextFrame(inToken);
    }
}

void TreasureUI::loseSoldiers() const
{
    const SwordPartyData& store = CurrentSortie::Store();
    for (const auto& sword : store.GetSwordsInPartyByPartyId(PlayerData::Current().QuestTopParty(), true)) {
        for (const auto& unit : store.GetEquipmentBySword(*sword)) {
            // Picks the same units of the party as the trap's text names, so the two conditions
            // belong together.
            if (Contains(m_data->Result.serial_ids, unit->SerialId))
                unit->UpdateBattleData(0);
        }
    }
}

// Whoever falls is kept at one point, and sits out the rest.
void TreasureUI::takeDamage() const
{
    for (const auto& effect : m_data->Result.effect) {
        // The second value is what the sword has left; the first is the number that the trap's
        // text tells.
        const int left = effect.value.at(1);
        if (const auto sword = CurrentSortie::Store().GetSwordBySerialId(effect.serial_id)) {
            sword->UpdateHpAfterBattle(std::max(left, 1));
            PlayerData::Current().UpdateSecretarysHealth(sword->SerialId, sword->Hp, sword->HpMax);
        }
        // Tests the value from the reply, since the sword itself was raised to at least 1 above
        // and no longer shows that it fell.
        if (left == 0)
            CurrentSortie::AddDefeated(effect.serial_id);
    }
}

}
