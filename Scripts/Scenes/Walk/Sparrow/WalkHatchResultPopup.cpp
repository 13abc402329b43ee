/*
 * Fills the popup for one hatched sparrow and then shows it: the icon has to be registered, loaded
 * and only then fetched as a sprite, and the texts are set before the base class opens the popup.
 */
#include "Scripts/Scenes/Walk/Sparrow/WalkHatchResultPopup.h"

#include "Engine/UI/Image.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(WalkHatchResultPopup, m_sparrowImage, m_obtainDetailText, m_sparrowNameText)

// Every sparrow has the same name, and in every language.
Task<> WalkHatchResultPopup::Open(int inSparrowId, CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    // Stays locked until the coroutine ends, however it ends.
    const InputLock lock;
    RegisterSparrowIconSprite(assets(), std::array {inSparrowId});
    co_await assets().Load(linked.Token());
    m_obtainDetailText->SetText("スズメと出会いました");
    m_sparrowImage->SetSprite(GetSparrowIconSprite(assets(), inSparrowId));
    m_sparrowNameText->SetText("スズメ");
    co_await open(linked.Token());
}

}
