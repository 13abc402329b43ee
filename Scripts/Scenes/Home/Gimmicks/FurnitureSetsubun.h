#pragma once

#include "Scripts/Records/Castle/ControllerHome.h"
#include "Scripts/Scenes/Home/Gimmicks/AbstractHomeFurnitureWithState.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

// The beans that fly through the room, with the timing of the whole performance. Times are in seconds.
class FurnitureSetsubunContent final : public Component {
    COMPONENT(FurnitureSetsubunContent, Component)
public:
    Ref<GameObject> ThrowBeansSeObject;
    float CharaFadeTime = 0;
    float CharaFadeMove = 0; // where the secretary slides to
    float BeforeAnimAndAfterVoiceWaitTime = 0;
    float CharaFadeoutAfterWaitTime = 0;
    float CharaFadeinBeforeWaitTime = 0;
    float CharaFadeinAfterWaitTime = 0;
    float FinalVoiceAfterWaitTime = 0; // only while the music is off
};

// For some beans, the secretary steps out and drives the demons from the room. The server says what it costs and
// when it can't be done; without its word there is no button.
class FurnitureSetsubun : public AbstractHomeFurnitureWithState {
    COMPONENT(FurnitureSetsubun, AbstractHomeFurnitureWithState)
public:
    void Initialize(HomeSecretary& inHomeSecretary, RectTransform& inBackground, RectTransform& inForeground) override;
    std::vector<Asset> GetAssetList() override;

protected:
    virtual const char* contentPath() const { return "Furniture/Setsubun/Content"; }

private:
    Task<> confirmStartAnimation(CancellationToken inToken);
    Task<> onStateChanged(CancellationToken inToken) override;
    Task<> setsubunVoiceBundleLoad(int inVoiceType, CancellationToken inToken);
    Task<> showBeans(Ref<AudioClip> inVoice, CancellationToken inToken);
    Task<> moveSecretary(float inX, float inAlpha, CancellationToken inToken);
    void restoreRoom();

    Ref<Button> m_playAnimationButton;
    Ref<FurnitureSetsubunContent> m_effectContent;
    std::map<int, Ref<AudioClip>> m_voiceDic; // the throwing lines by their type
    Ref<AudioClip> m_closingVoice;
    ControllerHome::RThrowBean m_throwBeanData; // of the summary, then of the last throw
};

class FurnitureNewSetsubun final : public FurnitureSetsubun {
    COMPONENT(FurnitureNewSetsubun, FurnitureSetsubun)
private:
    const char* contentPath() const override { return "Furniture/Setsubun/Content_New"; }
};

}
