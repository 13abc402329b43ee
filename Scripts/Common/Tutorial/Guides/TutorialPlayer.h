#pragma once

#include "Scripts/Common/Tutorial/Guides/TutorialInfo.h"

namespace Engine {
class Image;
}

namespace Morvek {

class Asset;

// What scripts and step guides have in common: they lie over a screen and play the entries below them.
class TutorialPlayer : public Component {
    COMPONENT(TutorialPlayer, Component)
public:
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList) { }

protected:
    // Hides all masks, loads what is needed, and waits until the screen has settled.
    Task<> prepare(CancellationToken inToken);
    // The fox's messages, or the mask until its hole is pressed; then the wait that lets the screen answer.
    Task<> play(Ref<TutorialInfo> inInfo, CancellationToken inToken);

    virtual MessageFoxData messageOf(const TutorialInfo& inInfo) const = 0;
    virtual void onPassed(const TutorialInfo& inInfo) { }

private:
    Task<> show(Ref<TutorialInfo> inInfo, CancellationToken inToken);
    static Task<> playFoxMessage(MessageFoxData inMessage, CancellationToken inToken);
    void showBackground(bool inIsShown) const;

    OptionalRef<Image> m_backgroundImage; // seen while an entry plays
};

// Scripts and guides differ in their names only, by which each screen finds its own.
#define TUTORIAL_CLASS(name, base)                                                                                     \
    class name final : public base {                                                                                   \
        COMPONENT(name, base)                                                                                          \
    }

}
