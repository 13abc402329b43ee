#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

// A guide over a map of episode 6, told by the fox and a window. At its end the server learns that it was read.
class AbstractAdvQuestMapTutorial : public AdvBase {
    COMPONENT(AbstractAdvQuestMapTutorial, AdvBase)
public:
    static constexpr float FADE_SPEED = 0.5f;

    bool IsBeforeFadeOut() const override { return false; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

protected:
    virtual Task<> playGuide(CancellationToken inToken) = 0;
    // Each with a text of the fox's event table.
    static Task<> playMessageFox(std::string_view inFileName, CancellationToken inToken);
    Task<> playMessageWindow(std::string inFileName, CancellationToken inToken);

    Ref<AdvMessageWindow> m_messageWindow;
};

class AdvQuestMapTutorial6_1 final : public AbstractAdvQuestMapTutorial {
    COMPONENT(AdvQuestMapTutorial6_1, AbstractAdvQuestMapTutorial)
public:
    static constexpr int WINDOW_HEIGHT = 155;

private:
    Task<> playGuide(CancellationToken inToken) override;
};

class AdvQuestMapTutorial6_3 final : public AbstractAdvQuestMapTutorial {
    COMPONENT(AdvQuestMapTutorial6_3, AbstractAdvQuestMapTutorial)
private:
    Task<> playGuide(CancellationToken inToken) override;
};

}
