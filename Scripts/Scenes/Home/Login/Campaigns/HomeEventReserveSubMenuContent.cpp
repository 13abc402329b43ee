/*
 * Passes taps on the button to the caller's function; awake has to find the button first.
 */
#include "Scripts/Scenes/Home/Login/Campaigns/HomeEventReserveSubMenuContent.h"

namespace Morvek {

VIEW(HomeEventReserveSubMenuContent, m_bannerContentGO, m_scrollViewRT)

void HomeEventReserveSubMenuContent::SetSubMenuBtnClickEvent(std::function<void()> inAction)
{
    answer(m_subMenuButton, [action = std::move(inAction)] { action(); });
}

}
