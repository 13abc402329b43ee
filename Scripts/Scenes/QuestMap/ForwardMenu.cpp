/*
 * Runs a menu of two columns from which the player goes on, turns back or has the party healed.
 * Its buttons ask what has to be asked and then only send a signal; the listeners do the rest.
 * Initialize comes first, as it notes the resting height and ties the buttons, and Show then
 * brings the columns in. Panels can be borrowed from elsewhere, and each keeps a record of its old
 * place for ReturnUI.
 */
#include "Scripts/Scenes/QuestMap/ForwardMenu.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Members/MemberStatusList.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/ConfPartyStatusDataManager.h"
#include "Scripts/Player/Sortie/SwordInfo.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/Result/SortieQuestions.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(ForwardMenu, m_columnsRT, m_menuContentRT, m_forwardContentRT, m_partyContentRT, m_continueButton,
     m_partyRecoverButton, m_returnButton, m_continueButtonText, m_members, m_overwrapUIHolder, m_fadeUIHolderCG,
     m_blackLayerCG, m_screenShotParentGO, m_screenShotImg, m_menuBgImage, m_fadeEffectTime, m_menuContentsHidePos,
     m_menuContentsShowPos, m_partyContentsHidePos, m_partyContentsShowPos)

namespace {

namespace Terms = LocalizationKeys::BATTLE::RESULT;

constexpr float PARTY_MARGIN = 4; // above and below the party, at least

std::vector<Shared<SwordInfo>> party()
{
    return ConfPartyStatusDataManager::GetPartySwordData(PlayerData::Current().QuestTopParty().Number());
}

// Only x moves: the height is read when the tween is made and held to its end.
Shared<Tween> slide(const Ref<RectTransform>& inColumn, float inTo, float inSeconds)
{
    return Tweens::MoveAnchored(*inColumn, {inTo, inColumn->AnchoredPosition().y}, inSeconds);
}

void place(const Ref<RectTransform>& inColumn, float inX)
{
    inColumn->SetAnchoredPosition({inX, inColumn->AnchoredPosition().y});
}

}

void ForwardMenu::Initialize()
{
    // Taken before Show can change the height, because Show falls back on it when it is given
    // none.
    m_initMenuButtonYPosition = m_forwardContentRT->AnchoredPosition().y;
    m_continueButtonText->SetText(Terms::BUTTON_CONTINUE);
    answer(m_continueButton, &ForwardMenu::onForward);
    answer(m_returnButton, &ForwardMenu::onReturn);
    answer(m_partyRecoverButton, &ForwardMenu::onPartyRecover);
    UpdatePartyStatus();
    hideContents();
}

// ---- Coming and going.

Task<> ForwardMenu::Show(std::optional<float> inPositionY, CancellationToken inToken)
{
    // The story about injuries may play once more for each showing.
    m_isFirstInjuryAdv = true;
    SetInteractable(false);
    // Everything is put outside and made transparent before the object is switched on, so nothing
    // flashes up.
    hideContents();
    UpdatePartyStatus();
    GetGameObject().SetActive(true);
    // A given 0 counts as a height; only a missing value falls back.
    const float height = inPositionY.value_or(m_initMenuButtonYPosition);
    m_forwardContentRT->SetAnchoredPosition({m_forwardContentRT->AnchoredPosition().x, height});
    co_await slideColumns(true, inToken);
    SetInteractable(true);
}

void ForwardMenu::hideContents()
{
    place(m_menuContentRT, m_menuContentsHidePos);
    place(m_partyContentRT, m_partyContentsHidePos);
    m_blackLayerCG->SetAlpha(0);
    m_fadeUIHolderCG->SetAlpha(0);
}

Task<> ForwardMenu::slideColumns(bool inIsShown, CancellationToken inToken)
{
    // Held until the coroutine ends, also when it is cancelled.
    const InputLock lock;
    const Shared<Sequence> sequence = Tweens::MakeSequence();
    // These three run together. The bool serves as the layer's target alpha, 1 when shown and 0
    // when not.
    sequence
        ->Append(slide(m_menuContentRT, inIsShown ? m_menuContentsShowPos : m_menuContentsHidePos, m_fadeEffectTime))
        ->Join(slide(m_partyContentRT, inIsShown ? m_partyContentsShowPos : m_partyContentsHidePos, m_fadeEffectTime))
        ->Join(Tweens::Fade(*m_blackLayerCG, inIsShown, m_fadeEffectTime));
    // The holder of borrowed panels appears once the columns stand, so with 0.3 seconds a step,
    // coming takes 0.6 and going 0.3.
    if (inIsShown)
        sequence->Append(Tweens::Fade(*m_fadeUIHolderCG, 1, m_fadeEffectTime));
    co_await sequence->Wait(inToken);
}

// ---- The buttons.

void ForwardMenu::SetInteractable(bool inIsInteractable)
{
    for (const Ref<Button>& button : {m_continueButton, m_partyRecoverButton, m_returnButton})
        button->SetInteractable(inIsInteractable);
}

Task<> ForwardMenu::onForward(CancellationToken inToken)
{
    skipRecoverAnimation();
    // Locked before the first wait, so a second press can't start another round. A refusal unlocks
    // the buttons; after consent they stay locked until the next Show or a call from outside.
    SetInteractable(false);
    if (!co_await confirmInjury(inToken)) {
        SetInteractable(true);
        co_return;
    }
    if (isScrollOut) {
        co_await slideColumns(false, inToken);
        // Borrowed panels go back after they have slid away and before the signal, so that
        // listeners find them in their old places. When isScrollOut is off, the menu stays and
        // keeps them.
        ReturnUI();
        GetGameObject().SetActive(false);
    }
    m_forwardSubject.Send();
}

// True means go on. Nothing is asked when the event gives no such warning or when nobody is
// seriously hurt.
Task<bool> ForwardMenu::confirmInjury(CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    const auto members = player.SwordPartyData->GetSwordsInPartyByPartyId(player.QuestTopParty(), true);
    const bool isAnyoneHurt = std::ranges::any_of(members, [](const auto& sword) { return sword->IsSeriousInjury(); });
    if (!EventKind::OfSortie().WarnsOfInjury() || !isAnyoneHurt)
        co_return true;
    // The flag falls before the story plays, so a second try after a refusal gets the question
    // alone. The front member exists here, because somebody in the list is hurt.
    if (std::exchange(m_isFirstInjuryAdv, false))
        co_await AdvManager::PlayAdv(Make<AdvInjuryWarningData>(*members.front()), inToken);
    co_return co_await CommonPopupManager::Instance()->Ask(SortieQuestions::AboutWounds(), inToken);
}

Task<> ForwardMenu::onReturn(CancellationToken inToken)
{
    skipRecoverAnimation();
    SetInteractable(false);
    // Made anew at each press, so the added warning applies to this question only.
    CommonPopupData question = SortieQuestions::BeforeGoingHome();
    if (!ReturnWarning.empty())
        question.AppendWarningText(ReturnWarning);
    if (!co_await CommonPopupManager::Instance()->Ask(question, inToken)) {
        SetInteractable(true);
        co_return;
    }
    // Reached only after consent; until then the music plays on.
    MorvekSoundManager::StopBgm();
    m_returnSubject.Send();
}

// Only passes the wish on: the healing is left to whoever listens, and the buttons stay as they
// are.
void ForwardMenu::onPartyRecover()
{
    skipRecoverAnimation();
    m_recoverSubject.Send();
}

// ---- What it shows.

void ForwardMenu::UpdatePartyStatus() { m_members->SetPartyMemberInfo(party()); }

Task<> ForwardMenu::PlayRecoverEffect(Recovered inWhat, CancellationToken inToken)
{
    // Kept in a member so that the effect can also be stopped from outside this call, besides by
    // the caller's token or the end of this object.
    m_recovering = CancellationSource {inToken, DestroyToken()};
    return Untyped(EndsCancelled(m_members->PlayRecovery(party(), inWhat, m_recovering.Token())));
}

// Null clears the picture and hides its parent object as well.
void ForwardMenu::SetScreenshot(Ref<Sprite> inScreenshot)
{
    m_screenShotImg->SetSprite(inScreenshot);
    m_screenShotParentGO->SetActive(bool(inScreenshot));
}

void ForwardMenu::SetMenuBG(Ref<Sprite> inBackground)
{
    m_menuBgImage->SetSprite(inBackground);
    m_menuBgImage->GetGameObject().SetActive(bool(inBackground));
}

void ForwardMenu::SetOsakaContinueButtonText() { m_continueButtonText->SetText(Terms::BUTTON_CONTINUE_OSAKA); }

// ---- Panels of an event.

GameObject& ForwardMenu::InstantiateMenuContentGo(GameObject& inPrefab)
{
    return ObjectUtil::InstantiatePrefabToObject(inPrefab, m_menuContentRT->GetGameObject());
}

void ForwardMenu::BorrowUI(GameObject& inPanel, float inRoomBelow)
{
    // The old parent and index have to be noted before the move, which changes both.
    m_borrowed.push_back({&inPanel, inPanel.Parent(), inPanel.SiblingIndex()});
    // The holder depends on isScrollOut, so that has to be set before a panel is borrowed.
    inPanel.SetParent(isScrollOut ? m_overwrapUIHolder.Get() : &m_fadeUIHolderCG->GetGameObject());
    m_columnsRT->SetOffsets({0, inRoomBelow}, {});
    // Read after the offsets have changed the columns' height. With columns 600 high and a party
    // of 740, (600 - 8) / 740 gives a scale of 0.8; a party of 500 would give 1.184 and is held at
    // 1, so it never grows.
    const float fit = (m_columnsRT->Size().y - 2 * PARTY_MARGIN) / m_partyContentRT->Size().y;
    m_partyContentRT->SetLocalScale(Vec3::ONE * std::min(fit, 1.f));
}

void ForwardMenu::ReturnUI()
{
    // The list is emptied first, so a second call finds nothing to return.
    for (const BorrowedPanel& borrowed : std::exchange(m_borrowed, {})) {
        // A panel or parent that has since been destroyed is passed over.
        if (!borrowed.panel || !borrowed.parent)
            continue;
        borrowed.panel->SetParent(borrowed.parent.Get());
        // Set after the parent, since the index counts among that parent's children.
        borrowed.panel->SetSiblingIndex(borrowed.siblingIndex);
    }
}

}
