/*
 * Plays one voice line in a box: open, type the text, wait for a tap, close. PlayMessage looks up
 * the texts and keeps the box active for as long as playMessage runs through these steps. The next
 * button works only during the wait for the tap, so a tap can't cut the typing short.
 */
#include "Scripts/Scenes/Walk/Secretary/SecretaryMessage.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/Widgets/MorvekText.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

namespace Morvek {

VIEW(SecretaryMessage, m_visibleAnimator, m_charDuration, m_titleText, m_contentText, m_nextButton, m_nextArrowGO)

void SecretaryMessage::Initialize()
{
    toggleNextButton(false);
    GetGameObject().SetActive(false);
}

void SecretaryMessage::toggleNextButton(bool inIsActive)
{
    m_nextButton->SetInteractable(inIsActive);
    m_nextButton->Target()->SetCatchingTouches(inIsActive);
    m_nextArrowGO->SetActive(inIsActive);
}

Task<> SecretaryMessage::PlayMessage(RVoice inVoice, CancellationToken inToken)
{
    const SwordMaster* const speaker = SwordMasterTable::GetData(inVoice.sword_id);
    const VoiceMaster* const line = VoiceMasterTable::GetData(inVoice.sword_id, inVoice.category, inVoice.type);
    // Both rows are checked before the box is touched, so an unknown voice leaves it hidden.
    if (!speaker || !line)
        co_return; // the player has been told
    const CancellationSource linked {inToken, DestroyToken()};
    // The scope switches the box off again however the coroutine ends, also by cancellation. The
    // box may be destroyed by then, hence the check.
    const auto shown = ToggleScope::On([box = Ref(&GetGameObject())](bool isOn) {
        if (box)
            box->SetActive(isOn);
    });
    m_titleText->SetText(speaker->Name);
    m_contentText->SetText(line->Message);
    // The text is set in full but with no letter visible, or it would be readable while the box is
    // still opening.
    m_contentText->SetVisibleCharacters(0);
    co_await playMessage(linked.Token());
}

Task<> SecretaryMessage::playMessage(CancellationToken inToken)
{
    co_await m_visibleAnimator->Show(inToken);
    co_await m_contentText->PlayTypingAnimation(m_charDuration, inToken);
    {
        // The inner block ends the scope right after the tap, so button and arrow are off before
        // the box begins to hide.
        const auto waiting = ToggleScope::On([self = Ref(this)](bool isOn) {
            if (self)
                self->toggleNextButton(isOn);
        });
        co_await m_nextButton->Clicked().Next(inToken);
    }
    co_await m_visibleAnimator->Hide(inToken);
}

}
