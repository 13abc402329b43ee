#pragma once

#include "Scripts/Events/Koikoi/Map/NextCardSelect.h"
#include "Scripts/Scenes/Events/QuestMap/AbstractEventMapUI.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

enum class KoikoiType;
class KoikoiMapUITopContentView;
class KoikoiSelect;
class MorvekOrientationButton;
class VisibleAnimator;

// What the map of flower cards shows beside the board: counters above, the hands on both sides, the cards on the next
// squares, and the choice after a hand.
class KoikoiMapUI final : public AbstractEventMapUI {
    COMPONENT(KoikoiMapUI, AbstractEventMapUI)
public:
    int SelectSquareId = 0; // that of the chosen card

    Task<> Initialize(Shared<KoikoiData> inData, CancellationToken inToken); // ends hidden
    void InitializeReturn(const KoikoiData& inData);                         // as a copy over the continue popup

    Task<> ShowTop(CancellationToken inToken); // at once, for a resumed sortie
    Task<> ShowUI(bool inIsTopShown, CancellationToken inToken);
    Task<> HideUI(CancellationToken inToken);
    void ChangeCardAreaActive(bool inIsActive);
    void SetTipsButtonEnabled(); // while there is something to choose
    KoikoiMapUITopContentView& CloneTopContent(GameObject& inParent) const;

    // ---- The cards.
    void UpdateHandCard(const KoikoiCards& inCards);
    void SetNextSquareCard(const KoikoiCards& inCards);
    void SetNextCardMask(bool inIsMasked) { m_nextCardSelect->SetMask(inIsMasked); }
    void SetHighlightActive();
    void DestroyNextCard() { m_nextCardSelect->DestroyNextCard(m_koikoiHandList); }
    const Observable<Unit>& OnPressCardObservable() const { return m_onPressCardSubject; }

    // ---- The choice. Both tell when the server knows it and the choice has closed.
    Task<> OpenKoikoiSelect(CancellationToken inToken);
    const Observable<Unit>& OnSelectContinueObservable() const { return m_onSelectContinueSubject; }
    const Observable<Unit>& OnSelectFinishObservable() const { return m_onSelectFinishSubject; }

private:
    Task<> decide(KoikoiType inType, CancellationToken inToken);
    void setHighlights();
    void switchNameOrPoint();

    Ref<KoikoiMapUITopContentView> m_topContentView;
    Ref<GameObject> m_cardAreaGO;
    std::vector<Ref<KoikoiHand>> m_koikoiHandList;
    Ref<MorvekButton> m_switchNameOrPointButton;
    Ref<Text> m_switchNameOrPointText;
    Ref<Button> m_orientationActivateButton;
    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<NextCardSelect> m_nextCardSelect;
    Ref<KoikoiSelect> m_koikoiSelect;
    Ref<VisibleAnimator> m_bottomVisibleAnimator;

    Shared<KoikoiData> m_koikoiData;
    bool m_switchNameOrPointFlag = true; // the hands show their names
    Subject<> m_onPressCardSubject, m_onSelectContinueSubject, m_onSelectFinishSubject;
};

}
