#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class KoikoiCards;
struct EventKoikoiHandMaster;

// A hand in a result. Its cards are turned over before it is named. View: Result/KoikoiCompleteHandInfo.
class KoikoiCompleteHandInfo final : public Component {
    COMPONENT(KoikoiCompleteHandInfo, Component)
public:
    // After a battle: what it has gained. Adds the objects of its cards among the new ones.
    void SetCompleteHand(int inHandType, const ControllerKoikoi::RCompleteHand& inHand, const KoikoiCards& inCards,
                         const std::vector<int>& inNewCardIds, std::vector<Ref<GameObject>>& ioNewCards);
    // At the end: what it is worth.
    void SetCompleteHand(int inHandType, const ControllerKoikoi::RHands& inHand, const KoikoiCards& inCards);
    void SetCompleteNoHand();
    // Makes a list's rows small enough for all of them to have room. Once, when they are there.
    static void FitRows(GameObject& ioList, const std::vector<Ref<KoikoiCompleteHandInfo>>& inRows);
    Task<> OpenCards(CancellationToken inToken);

private:
    const EventKoikoiHandMaster& name(int inHandType);
    void setPoints(std::string inPoints, int inAdditions);
    // In their order, each with its id.
    std::vector<std::pair<int, Ref<Image>>> layOut(const EventKoikoiHandMaster& inRow, std::vector<int> inCardIds,
                                                   const KoikoiCards& inCards);

    float m_openCardDuration = 0.25f;
    Ref<Text> m_nameText, m_pointValueText;
    Ref<GameObject> m_pointUnitGO;
    Ref<GameObject> m_cardImageParent1stGO, m_cardImageParent2ndGO; // in front of the first, for more than five
    Ref<Image> m_cardImagePrefab;
    Color m_backCardColor = Color::WHITE;
    Ref<GameObject> m_extraGO; // "+2": further cards
    Ref<Text> m_extraText;
    Ref<RectTransform> m_extra2ndPosRT; // where it goes then

    std::vector<Ref<Image>> m_cardImageList;
    bool m_isOpenAdditionalCard = false;
};

}
