/*
 * Shows a list of notices of which three at most are on the image nodes at a time. The list scroll
 * keeps the page number, and on each turn updatePageNumber deals the sprites out anew around that
 * page and sets the arrows.
 */
#include "Scripts/Scenes/Home/Login/News/HomeFalroScroll.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Lists/ListScroll.h"

namespace Morvek {

VIEW(HomeFalroScroll, m_scrollClass, m_scrollNodeImageArray, m_arrowLeft, m_arrowRight, m_closeButton)

void HomeFalroScroll::InitializeScroll(std::vector<Ref<Sprite>> inNotices, std::function<void()> inOnClose,
                                       Ref<AudioClip> inSwipeSe)
{
    m_noticeSpriteList = std::move(inNotices);
    m_swipeSe = inSwipeSe;
    if (inOnClose)
        answer(m_closeButton, [onClose = std::move(inOnClose)] { onClose(); });
    m_scrollClass->NodeCount = 0;
    // The index of the last page, not a count: 3 notices give 2. An empty list would give -1,
    // hence the 0.
    m_scrollClass->NodeMaxCount = std::max(int(m_noticeSpriteList.size()) - 1, 0);
    answer(m_scrollClass->PageTurned(), &HomeFalroScroll::updatePageNumber);
    m_scrollClass->InitScroll();
    updatePageNumber();
}

void HomeFalroScroll::updatePageNumber()
{
    if (IsActiveAndEnabled() && m_swipeSe)
        MorvekSoundManager::PlaySe(m_swipeSe);
    const int shownPage = m_scrollClass->NodeCount;
    // Starts one before the shown page. On page 0 of 3 the nodes get pages -1, 0 and 1, and the
    // first is switched off.
    for (int page = shownPage - 1; const Ref<Image>& node : m_scrollNodeImageArray) {
        const bool exists = page >= 0 && page < int(m_noticeSpriteList.size());
        node->SetSprite(exists ? m_noticeSpriteList[page] : nullptr);
        node->SetEnabled(exists);
        ++page;
    }
    m_arrowLeft->SetActive(shownPage > 0);
    m_arrowRight->SetActive(shownPage < m_scrollClass->NodeMaxCount);
}

}
