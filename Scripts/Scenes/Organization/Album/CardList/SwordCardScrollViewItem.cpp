/*
 * Shows one sword's card and puts in its sprites once both have loaded. RequireRefresh assigns the
 * sword and draws at once if the sprites are there already. If not, the first update requests them
 * and later ones look again until they have come, after which the card is Idle.
 */
#include "Scripts/Scenes/Organization/Album/CardList/SwordCardScrollViewItem.h"

#include "Scripts/Scenes/Organization/Album/Data/AlbumSwordData.h"

namespace Morvek {

VIEW(SwordCardScrollViewItem, m_view)
VIEW(SwordCardScrollView)

using CardState = SwordCardView::CardState;
using LoadPriority = AsyncAssetLoadController::LoadPriority;

void SwordCardScrollViewItem::RequireLoadCardAssets(const AlbumSwordData& inSword, AsyncAssetLoadController& ioLoader,
                                                    LoadPriority inPriority)
{
    ioLoader.RequireLoad(inSword.CardNameSpritePath(), inPriority);
    ioLoader.RequireLoad(inSword.CardCharaSpritePath(), inPriority);
}

void SwordCardScrollViewItem::RequireRefresh(const AlbumSwordData* inSword)
{
    const bool isUnlocked = inSword && inSword->IsUnlocked();
    m_swordData = inSword;
    m_view->SetNumber(inSword ? inSword->SwordId() : -1);
    m_view->SetState(isUnlocked ? CardState::Loading : CardState::Locked);
    // Set before drawIfLoaded, which ends in Idle; set afterwards, it would start a needless
    // request.
    m_refreshState = isUnlocked ? RefreshState::Initialize : RefreshState::Idle;
    if (isUnlocked && hasLoader())
        drawIfLoaded();
}

void SwordCardScrollViewItem::update()
{
    if (m_refreshState == RefreshState::Idle || !hasLoader())
        return;
    // The branch goes by the former state while Refreshing is stored, so the request goes out once
    // for each refresh.
    if (std::exchange(m_refreshState, RefreshState::Refreshing) == RefreshState::Initialize)
        RequireLoadCardAssets(*m_swordData, *m_assetLoadController, LoadPriority::Low);
    else
        drawIfLoaded();
}

void SwordCardScrollViewItem::drawIfLoaded()
{
    const Ref<Sprite> name = m_assetLoadController->GetAsset<Sprite>(m_swordData->CardNameSpritePath());
    const Ref<Sprite> picture = m_assetLoadController->GetAsset<Sprite>(m_swordData->CardCharaSpritePath());
    // Both or nothing: with one sprite missing, the card stays in Loading and the next update
    // tries again.
    if (!name || !picture)
        return;
    m_view->SetUnlockedSprite(m_swordData->SwordId(), name, picture);
    m_view->SetState(CardState::Unlocked);
    m_refreshState = RefreshState::Idle;
}

}
