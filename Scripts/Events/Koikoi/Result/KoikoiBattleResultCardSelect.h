#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

class MorvekToggle;

// A card that lies face down.
class KoikoiBattleResultCardSelectCard final : public Component {
    COMPONENT(KoikoiBattleResultCardSelectCard, Component)
public:
    MorvekToggle& SelectToggle() const;
    Task<> WhiteFadeCard(CancellationToken inToken); // if it was picked

private:
    void awake() override;

    Ref<MorvekToggle> m_selectToggle;
    Ref<Image> m_selectFrameImage, m_whiteCardImage;
};

// After the leader's defeat the player picks some of the cards that are dealt. It is a ceremony: what they are is
// known. View: Result/KoikoiBattleResult.
class KoikoiBattleResultCardSelect final : public Component {
    COMPONENT(KoikoiBattleResultCardSelect, Component)
public:
    // The object goes when the cards that weren't picked have faded.
    Task<> PlayCardSelect(int inCardNum, int inSelectMaxNum, Ref<AudioClip> inCompleteStartSE,
                          CancellationToken inToken);

private:
    Task<> playCardIn(int inCardNum, CancellationToken inToken);
    int selectedNum() const;

    std::vector<Ref<RectTransform>> m_cardMoveToTargetRTArray; // as many as can be dealt
    Ref<KoikoiBattleResultCardSelectCard> m_cardPrefab;        // where the pile is
    Ref<CanvasGroup> m_headerCG;
    Ref<Text> m_headerText;
    Ref<CanvasGroup> m_cardsFadeCG;
    Ref<AudioClip> m_cardDrawSE;
    float m_cardMoveSpeed = 2400;

    std::vector<Ref<KoikoiBattleResultCardSelectCard>> m_cardList;
};

}
