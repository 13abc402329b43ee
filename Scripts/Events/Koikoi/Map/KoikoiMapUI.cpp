/*
 * Joins the parts of the map's interface to the sortie's data: counters, hands, cards on the next
 * squares and the choice after a hand. Initialize shares one KoikoiData with them and wires their
 * signals. Pressing a card sets SelectSquareId, and the decision button then removes the cards and
 * tells the listeners. The choice goes through decide, which asks the server, updates the data and
 * only then sends on the answer. Whenever the hands or the next cards change, setHighlights has to
 * run again, as the frames do not follow by themselves.
 */
#include "Scripts/Events/Koikoi/Map/KoikoiMapUI.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/Events/Koikoi/KoikoiHand.h"
#include "Scripts/Events/Koikoi/Map/KoikoiMapUITopContentView.h"
#include "Scripts/Events/Koikoi/Map/KoikoiSelect.h"
#include "Scripts/Events/Koikoi/Map/QuestMapKoikoiNew.h"
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(KoikoiMapUI, m_topContentView, m_cardAreaGO, m_koikoiHandList, m_switchNameOrPointButton, m_switchNameOrPointText,
     m_orientationActivateButton, m_orientationButton, m_nextCardSelect, m_koikoiSelect, m_bottomVisibleAnimator)

Task<> KoikoiMapUI::Initialize(Shared<KoikoiData> inData, CancellationToken inToken)
{
    // The hiding at the end stops if either the caller cancels or this component is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    m_koikoiData = std::move(inData);
    m_topContentView->Show(*m_koikoiData);

    m_nextCardSelect->Initialize(*m_koikoiData);
    answer(m_nextCardSelect->OnPressCardSquareIdObservable(), [this](int squareId) { SelectSquareId = squareId; });
    answer(m_nextCardSelect->DecisionButtonObservable(), [this] {
        if (m_koikoiData->IsFirstSquare()) // the map goes on by itself
            return;
        // The cards go first, so the listeners start the move without them on the board.
        DestroyNextCard();
        m_onPressCardSubject.Send();
    });
    // The cast is by reference, so a map manager of another type throws std::bad_cast here.
    dynamic_cast<MapScrollPathManager&>(*IQuestMap::Instance()->MapCommon().MapManager)
        .SetChildToGameObject(m_nextCardSelect->GetGameObject());

    m_koikoiSelect->Initialize(*m_koikoiData);
    answer(m_koikoiSelect->OnSelectKoikoiObservable(), &KoikoiMapUI::decide);
    for (const Ref<KoikoiHand>& hand : m_koikoiHandList)
        hand->Initialize(*m_koikoiData);
    // The hands must be initialized by now, since the place of a frame depends on their master
    // data. No cards are counted yet, so the frames stand on the first place until UpdateHandCard
    // moves them.
    setHighlights();
    answer(m_switchNameOrPointButton, &KoikoiMapUI::switchNameOrPoint);
    m_orientationButton->SetLink(m_koikoiData->OrientationLink());
    SetTipsButtonEnabled();
    co_await WhenAll({m_topContentView->VisibleAnimator().HideWithSkip(linked.Token()),
                      m_bottomVisibleAnimator->HideWithSkip(linked.Token())});
}

// Fills the counters alone. m_koikoiData stays unset and no button is wired, so methods that read
// the data, such as ShowUI or UpdateHandCard, are not for a copy set up this way.
void KoikoiMapUI::InitializeReturn(const KoikoiData& inData)
{
    m_topContentView->Show(inData);
    m_topContentView->VisibleAnimator().Show({}).Forget();
    m_cardAreaGO->SetActive(false);
    m_koikoiSelect->GetGameObject().SetActive(false);
}

// ---- Coming and going.

Task<> KoikoiMapUI::ShowTop(CancellationToken inToken)
{
    const InputLock lock;
    m_topContentView->ShowPoints(*m_koikoiData);
    // The animation is started without being awaited, skipped once it is seen to play, and then
    // awaited to its end. Awaiting it at once would play it in full.
    const Task<> show = m_topContentView->VisibleAnimator().Show(inToken);
    co_await WaitUntil([this] { return m_topContentView->VisibleAnimator().IsPlayng(); }, inToken);
    m_topContentView->VisibleAnimator().Skip();
    co_await show;
}

Task<> KoikoiMapUI::ShowUI(bool inIsTopShown, CancellationToken inToken)
{
    const InputLock lock;
    m_topContentView->ShowPoints(*m_koikoiData);
    std::vector<Task<>> animations;
    animations.push_back(m_bottomVisibleAnimator->Show(inToken));
    // After ShowTop the counters are already there, and only the lower part has to come in.
    if (!inIsTopShown)
        animations.push_back(m_topContentView->VisibleAnimator().Show(inToken));
    co_await WhenAll(std::move(animations));
}

Task<> KoikoiMapUI::HideUI(CancellationToken inToken)
{
    const InputLock lock;
    co_await WhenAll({m_topContentView->VisibleAnimator().Hide(inToken), m_bottomVisibleAnimator->Hide(inToken)});
    SetNextCardMask(false); // it would lie over the battle
}

void KoikoiMapUI::ChangeCardAreaActive(bool inIsActive) { m_cardAreaGO->SetActive(inIsActive); }

void KoikoiMapUI::SetTipsButtonEnabled()
{
    // One next square leaves nothing to choose: Next with {4} turns the button off, {4, 7} turns
    // it on, and so does an open choice after a hand.
    m_orientationActivateButton->SetInteractable(m_koikoiData->IsSelectNextSquare() || m_koikoiData->IsKoikoi);
}

KoikoiMapUITopContentView& KoikoiMapUI::CloneTopContent(GameObject& inParent) const
{
    return ObjectUtil::InstantiatePrefabToObject(*m_topContentView, inParent);
}

void KoikoiMapUI::switchNameOrPoint()
{
    // The flag starts true, with the names shown and HIDE as the label for that state. The first
    // press makes it false: the label turns to SHOW and the hands show their points.
    m_switchNameOrPointFlag = !m_switchNameOrPointFlag;
    m_switchNameOrPointText->SetText(m_switchNameOrPointFlag ? LocalizationKeys::COMMON::TEXT::HIDE.Text()
                                                             : LocalizationKeys::COMMON::TEXT::SHOW.Text());
    for (const Ref<KoikoiHand>& hand : m_koikoiHandList)
        hand->SwitchNameOrPoint(m_switchNameOrPointFlag);
}

// ---- The cards.

void KoikoiMapUI::UpdateHandCard(const KoikoiCards& inCards)
{
    // A row whose type is missing from Hands keeps what it showed before.
    for (const Ref<KoikoiHand>& row : m_koikoiHandList) {
        if (const ControllerKoikoi::RHands* const hand = m_koikoiData->Hands.Find(row->HandType()))
            row->UpdateData(*hand, inCards);
    }
    // This must follow the loop, because UpdateData changes the count of cards from which a frame
    // finds its place.
    setHighlights();
}

// A hand named by several next cards is set more than once, which gives the same place each time.
// The frames end switched off, so a highlight that was on has to be activated again.
void KoikoiMapUI::setHighlights()
{
    for (const auto& [squareId, next] : m_koikoiData->NextCardDic) {
        for (const Ref<KoikoiHand>& row : m_koikoiHandList) {
            if (Contains(next.hand_ids, row->HandType()))
                row->SetHighlight();
        }
    }
}

void KoikoiMapUI::SetNextSquareCard(const KoikoiCards& inCards)
{
    m_nextCardSelect->SetNextSquareCard(inCards, m_koikoiHandList);
}

void KoikoiMapUI::SetHighlightActive()
{
    // Until a card is pressed SelectSquareId is 0, and a square without a next card lights
    // nothing.
    if (const ControllerKoikoi::RNextCards* const next = m_koikoiData->NextCardDic.Find(SelectSquareId))
        m_nextCardSelect->SetHighlightActive(next->hand_ids, m_koikoiHandList);
}

// ---- The choice.

Task<> KoikoiMapUI::OpenKoikoiSelect(CancellationToken inToken)
{
    return m_koikoiSelect->StartOpenAnimation(std::move(inToken));
}

Task<> KoikoiMapUI::decide(KoikoiType inType, CancellationToken inToken)
{
    const InputLock lock;
    const SallyKoikoiApi reply = co_await SallyApiRepository::Koikoi(int(inType), inToken);
    // The data takes the reply before the highlights, the level and the listeners, which all
    // depend on the state after the choice.
    m_koikoiData->SetKoikoiParameter(reply);
    setHighlights();
    if (const auto setter = QuestMapScene::Setter<QuestMapKoikoiNew>())
        setter->SetInfoFoxList(reply.info);
    m_topContentView->SetEnemyLevel(*m_koikoiData);
    co_await m_koikoiSelect->StartCloseAnimation(inToken);
    (inType == KoikoiType::Continue ? m_onSelectContinueSubject : m_onSelectFinishSubject).Send();
    // Until this point the select ignores its toggles, so the answer cannot change while the
    // request and the closing run.
    m_koikoiSelect->ResetKoikoi();
}

}
