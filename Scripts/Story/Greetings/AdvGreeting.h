/*
 * Gives the greeting scenes a common speaker and a common way to leave. A scene calls addSpeaker
 * from SetAssetLoad, so that the three protected members are ready when PlayAdv runs. PlayAdv then
 * calls hideSpeaker, showSpeaker and a wait for the line, in that order. The base leaves both
 * overrides to its scenes.
 */
#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

// What the greetings share: a sword appears, then its window, and it speaks one line.
class AdvGreeting : public AdvBase {
    COMPONENT(AdvGreeting, AdvBase)
public:
    static constexpr float FADE_DURATION = 1;
    static constexpr float SWORD_FADE_DURATION = 1;
    static constexpr float WINDOW_FADE_DURATION = 1;

    float FadeTime() const override { return FADE_DURATION; }
    bool IsAfterFadeIn() const override { return !isAtHome(); } // home's login steps go on in the dark

protected:
    static bool isAtHome();

    void addSpeaker(AssetList& ioAssetList, int inVoiceCategory);
    void hideSpeaker();
    Task<> showSpeaker(CancellationToken inToken);
    // The window goes, and after a pause the screen.
    Task<> takeLeave(float inPause, CancellationToken inToken);

    Ref<AdvSwordMessageWindow> m_swordMessageWindow;
    Ref<Image> m_swordImage;
    SwordLine m_line;
};

class AdvWelcomeBack final : public AdvGreeting {
    COMPONENT(AdvWelcomeBack, AdvGreeting)
public:
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    Task<> offerVoiceSetting(CancellationToken inToken);
};

class AdvNewYear final : public AdvGreeting {
    COMPONENT(AdvNewYear, AdvGreeting)
public:
    // The pause in takeLeave, between the window's fade and the screen's.
    static constexpr float WAIT_INTERVAL = 1;

    bool IsBeforeFadeOut() const override { return false; }
    // False at home and elsewhere, where the base goes by the current scene.
    bool IsAfterFadeIn() const override { return false; }
    bool IsAbortable() const override { return false; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;
};

class AdvAnniversary final : public AdvGreeting {
    COMPONENT(AdvAnniversary, AdvGreeting)
public:
    // Between the end of the screen's fade in and the sword.
    static constexpr float PRE_WAIT_INTERVAL = 2;
    // Between the end of the window's fade out and the screen's.
    static constexpr float POST_WAIT_INTERVAL = 2;

    bool IsAbortable() const override { return false; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;
};

}
