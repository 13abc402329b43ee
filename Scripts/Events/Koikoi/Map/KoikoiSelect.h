#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
class Sequence;
class Sprite;
class Text;
}

namespace Morvek {

class KoikoiData;
class MorvekButton;
class MorvekToggle;

enum class KoikoiType { None, Continue, Finish }; // as the server takes them

// One of the two answers. Its shadow covers it while the choice opens.
class KoikoiToggle final : public Component {
    COMPONENT(KoikoiToggle, Component)
public:
    KoikoiType Type() const { return m_koikoiType; }
    MorvekToggle& Toggle() const;
    Image& ShadowImage() const;

private:
    KoikoiType m_koikoiType = KoikoiType::None;
    Ref<MorvekToggle> m_toggle;
    Ref<Image> m_shadowImage;
};

// After a hand: on against stronger enemies, or to the leader at once? The chosen answer takes a second press.
class KoikoiSelect final : public Component {
    COMPONENT(KoikoiSelect, Component)
public:
    void Initialize(const KoikoiData& inData);
    Task<> StartOpenAnimation(CancellationToken inToken);
    Task<> StartCloseAnimation(CancellationToken inToken);
    void ResetKoikoi(); // for the next time

    const Observable<KoikoiType>& OnSelectKoikoiObservable() const { return m_onSelectKoikoiSubject; }

private:
    void choose(KoikoiToggle& inOption);
    void decide();
    void resetView();
    void setText(KoikoiType inType);
    void setKoikoiSprite();
    bool isLastAtHighestLevel() const;

    Ref<RectTransform> m_backgroundRT;
    std::vector<Ref<KoikoiToggle>> m_koikoiToggleList; // to finish stands first
    Ref<MorvekButton> m_selectFrame;
    Ref<Image> m_koikoiCardImage;
    Ref<Sprite> m_koikoiLimitSprite, m_koikoiBossSprite;
    Ref<CanvasGroup> m_messageCG;
    Ref<Text> m_messageText;

    Ref<Sprite> m_usualSprite;
    KoikoiType m_currentSelectedType = KoikoiType::None;
    bool m_isDecision = false;
    Shared<const KoikoiData> m_koikoiData;
    Subject<KoikoiType> m_onSelectKoikoiSubject;
};

}
