/*
 * Puts the forward menu between the steps of an event. ReturnToIdle raises CanLoadForwardMenu when
 * the menu is due, and the base then has showForwardMenu make a new menu, connect its answers and
 * show it. Going on or going home first destroys the menu, while recovery leaves it there and
 * refreshes its party after each item.
 */
#include "Scripts/Earlier/QuestMap/QuestMapMenuEvent.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/Scenes/QuestMap/ForwardMenu.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapMenuEvent)

void QuestMapMenuEvent::setAssetLoadList(std::vector<Asset>& ioAssetList)
{
    QuestMapEvent::setAssetLoadList(ioAssetList);
    m_mapcommon->Return->SetAssetLoad(ioAssetList);
}

Task<> QuestMapMenuEvent::ReturnToIdle(CancellationToken inToken)
{
    // Only ever raises the flag: one that a resumed sortie has set stays, so its menu opens even
    // on square 1, where hasSetOut() is false.
    if (hasSetOut() && isMenuDue())
        m_mapcommon->Return->CanLoadForwardMenu = true;
    return QuestMapEvent::ReturnToIdle(std::move(inToken));
}

Task<> QuestMapMenuEvent::showForwardMenu(CancellationToken inToken)
{
    m_forwardMenu = &m_mapcommon->Return->GetNewForwardMenu();
    answer(m_forwardMenu->ForwardSubject(), &QuestMapMenuEvent::forwardFromForwardMenu);
    answer(m_forwardMenu->ReturnSubject(), [this](CancellationToken token) {
        m_mapcommon->Return->DestroyReturnSystem(m_forwardMenu); // what is settled now lies over the board
        return returnFromForwardMenu(token);
    });
    answer(m_forwardMenu->RecoverSubject(), &QuestMapMenuEvent::SetSwordRecoverPopup);
    const std::optional<float> height = prepareMenu(*m_forwardMenu);
    return m_forwardMenu->Show(height, std::move(inToken));
}

void QuestMapMenuEvent::forwardFromForwardMenu()
{
    m_mapcommon->Return->DestroyReturnSystem(m_forwardMenu);
    QuestMapEvent::forwardFromForwardMenu();
}

void QuestMapMenuEvent::setSwordRecoverCallback()
{
    if (m_forwardMenu)
        m_forwardMenu->UpdatePartyStatus();
}

void QuestMapMenuEvent::showBoard(ForwardMenu& ioMenu, Rect inPart)
{
    Ref<Sprite> picture = QuestMapScreenshot::GetTakenScreenShot();
    if (picture) {
        const Canvas& canvas = MorvekSceneManager::Instance()->Canvas();
        const Vec2 margin = (canvas.Size() - canvas.ReferenceSize()) / 2; // of a longer or higher screen
        const Vec2 scale = picture->GetTexture()->Size() / canvas.Size();
        // With a canvas of 1400 by 640, a reference size of 1136 by 640 and a texture of 700 by
        // 320, the margin is 132 by 0 and the scale 0.5, so the default part gets the corner 66, 0
        // and the size 568 by 283.
        const Vec2 corner = (margin + inPart.Min()) * scale, size = inPart.Size() * scale;
        picture = new Sprite(*picture->GetTexture(), {corner.x, corner.y, size.x, size.y}, {0, 0});
        GarbageManager::Instance()->AddSpriteToList(*picture);
    }
    ioMenu.SetScreenshot(picture);
}

}
