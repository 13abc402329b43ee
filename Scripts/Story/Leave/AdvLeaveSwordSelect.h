#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

class LeaveSelectMenuManager;

// A sword asks for leave to go on its training journey. The fox explains, the player answers, the server is told, and
// after a yes the secretary has the last word.
class AdvLeaveSwordSelect final : public AdvBase {
    COMPONENT(AdvLeaveSwordSelect, AdvBase)
public:
    static constexpr float WINDOW_FADE_DURATION = 0.5f;

    float FadeTime() const override { return 1; }
    bool IsAfterFadeIn() const override;
    bool IsAbortable() const override { return false; }
    bool IsRestoringBgm() const override { return false; } // home comes anew afterwards, with its own
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    void setup();
    Task<> showMessageWindowAndSword(CancellationToken inToken);
    Task<> showSwordSerif(CancellationToken inToken);
    Task<> showInfoFoxFirst(CancellationToken inToken);
    Task<bool> showMenuWindow(CancellationToken inToken); // true for yes
    Task<> playTutorial(CancellationToken inToken);
    Task<> sendLeaveRequest(bool inIsLeave, CancellationToken inToken);
    Task<> loadAssetClassMaster(CancellationToken inToken);
    Task<> playLeaveBackScroll(CancellationToken inToken);
    Task<> showSecretary(CancellationToken inToken);
    Task<> startMessageFox(std::vector<std::string> inMessageTextList, CancellationToken inToken);

    Ref<AdvMessageWindow> m_messageWindow; // of the narration
    Ref<AdvSwordMessageWindow> m_swordMessageWindow;
    Ref<LeaveSelectMenuManager> m_leaveSelectMenuManager;
    Ref<Image> m_swordImage;
    SwordLine m_swordLine;
    Ref<Image> m_preFoxFadeImage; // darkens all but the fox
    Ref<Image> m_secretaryImage;
    SwordLine m_secretaryLine;
};

}
