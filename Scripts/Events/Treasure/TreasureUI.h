#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Events/Treasure/TreasureData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/CacheManager/KeptSprites.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class MapProductionScript;
class TreasureCard;

// What lies over the treasure hunt's board: the deck, the orbs and the instruments. It presents each drawn card, and
// keeps count of what the cards bring. View: MapUI/TreasureUI.
class TreasureUI final : public SingletonMonoBehaviour<TreasureUI> {
    COMPONENT(TreasureUI, Component)
public:
    static constexpr int UI_ORB_CARD_ID = 101, FOX_FIRE_CARD_ID = 301;

    Task<> Initialize(Shared<TreasureData> inData, CancellationToken inToken);
    float Height() const; // along the lower edge

    // ---- A drawn card, which the record names.
    Task<> PlayCardEffect(Ref<GameObject> inParent, CancellationToken inToken);
    void CountUpDrawnCard();

    // ---- What is held.
    void ObtainOrb(int inCount); // fewer for a number below 0
    void ObtainInstrument(int inItemId, int inCount);
    bool HasInstrument() const;
    std::string GetReturnPopUpWarningText() const; // before the way home: what would be lost

    // ---- The background of rewards, which stays behind the menu that follows them.
    void SetParentRewardBG(GameObject& inParent);
    void SetActiveRewardBG(bool inIsActive) { m_rewardBGGO->SetActive(inIsActive); }

    // The orb cards are one kind, and some cards are none of the deck's.
    static bool IsOrbCard(int inCardId) { return inCardId >= 101 && inCardId <= 120; }
    static int GetUICardId(int inCardId) { return IsOrbCard(inCardId) ? UI_ORB_CARD_ID : inCardId; }
    static bool IsNoCountCard(int inCardId) { return inCardId == 999 || (inCardId >= 401 && inCardId <= 405); }
    int GetDrawnCardCountById(int inCardId) const;
    int GetPointMultiplier() const;

private:
    struct DeckCardData {
        int cardId = 0, count = 0, drawnCount = 0, order = 0;
    };

    std::vector<DeckCardData> readDeck() const;
    void showCounts();
    void showInstruments();
    Task<> processCardEffect(CancellationToken inToken);
    Task<> obtainOrbWithAnimation(int inCount, CancellationToken inToken);
    void loseSoldiers() const;
    void takeDamage() const;

    Ref<RectTransform> m_board;
    Ref<Text> m_obtainedOrbCount, m_remainingCardCount;
    Ref<TreasureCard> m_cardTemplate;
    Ref<GameObject> m_cardTable;
    Ref<MapProductionScript> m_productionTemplate;
    Ref<Image> m_specialIconSprite;
    Ref<GameObject> m_rewardBGGO;
    std::vector<Ref<Text>> m_instrumentLabelArray; // in the order of the record's

    Shared<TreasureData> m_data;
    std::vector<Ref<TreasureCard>> m_cards;
    int m_orbCount = 0;
    OrderedMap<int, int> m_instruments;
    KeptSprites m_keptSprites;
};

}
