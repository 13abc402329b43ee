#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekGlobalMenuButton;
class MorvekOrientationButton;
class NoticeIconView;

// The player's way between screens: an entry for each of them and for the popups that open over any screen, with badges
// for what waits there. Which entries are locked is read once, when it opens.
class GlobalMenuPopup final : public AbstractPopup {
    COMPONENT(GlobalMenuPopup, AbstractPopup)
private:
    void onAwake() override;
    Task<> onInitialize(CancellationToken inToken) override;
    void update() override;

    void updateCountIcon();

    std::vector<Ref<MorvekGlobalMenuButton>> m_menuButtonArray;
    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<Button> m_settingButton;
    Ref<Button> m_portraitButton;
    Ref<Button> m_walkButton;
    Ref<Button> m_shopButton;
    Ref<NoticeIconView> m_forgeNoticeIcon;
    Ref<NoticeIconView> m_receiveBoxCountIcon;
    Ref<NoticeIconView> m_missionCountIcon;
    Ref<NoticeIconView> m_repairNoticeIcon;
    Ref<NoticeIconView> m_noticeNoticeIcon;
    Ref<Text> m_castleText;
};

}
