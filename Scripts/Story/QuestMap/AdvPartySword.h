#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

// A sword of the party slides in from the left over the map, and out again.
class AdvPartySword : public AdvBase {
    COMPONENT(AdvPartySword, AdvBase)
public:
    static constexpr float SWORD_MOVE_DURATION = 0.4f;

    float FadeTime() const override { return 1; }
    bool IsBeforeFadeOut() const override { return false; }
    bool IsAfterFadeIn() const override { return false; }

protected:
    void addSlidingSword(AssetList& ioAssetList, int inSwordId, bool inIsInjured);
    // Each is done at once when the scene has no sword.
    Task<> slideIn(CancellationToken inToken);
    Task<> slideOut(CancellationToken inToken);

private:
    Ref<Image> m_swordImage;
};

// Tells for a moment what the party has found.
class AdvGetResource final : public AdvPartySword {
    COMPONENT(AdvGetResource, AdvPartySword)
public:
    static constexpr float MESSAGE_SHOW_DURATION = 1.5f;
    static constexpr float WINDOW_FADE_DURATION = 0.3f;

    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    Ref<AdvCommonWindow> m_commonWindow;
};

// An injured sword speaks its warning; one tap ends it.
class AdvInjuryWarning final : public AdvPartySword {
    COMPONENT(AdvInjuryWarning, AdvPartySword)
public:
    static constexpr float WINDOW_FADE_DURATION = 0.5f;

    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    Ref<AdvSwordMessageWindow> m_swordMessageWindow;
    SwordLine m_line;
};

}
