#pragma once

#include "Scripts/Earlier/Formation/PartyPageType.h"
#include "Scripts/Widgets/Buttons/MorvekCommonButton.h"

namespace Engine {
class Animator;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class SwordHelper;

// A member's row on the earlier formation and result screens: its number, a button that recovers it or selects it, and
// its experience.
class FormationPartyStatus final : public ReplaceablePartyStatus {
    COMPONENT(FormationPartyStatus, ReplaceablePartyStatus)

public:
    void InitializeSlotIndex(int inIndex); // and notes how its button usually looks
    void InitializePartyNumber(Ref<Sprite> inBackground, const std::string& inText);
    void DisablePartyNumber();

    void SetRecoveryBtnSelect() { showButton(m_selectBtnColorType, selectText(), m_useBtnXpos + m_useBtnXposOffset); }
    void SetRecoveryBtnDefault() { showButton(m_useBtnColorType, m_useBtnText, m_useBtnXpos); }

    // Of a cell with the earlier icon area. A gauge that has run full begins empty again.
    static void SetExpGauge(SwordHelper& ioCell, int inSwordId, int inLevel, int64_t inExp);
    static Task<> ExpGaugeAnimation(SwordHelper& ioCell, int inSwordId, int inLevel, int64_t inExp, float inSeconds,
                                    float inDelay, CancellationToken inToken);

    int SlotIndex = 0;
    OptionalRef<Image> PartyNumberBackgroundImage;
    OptionalRef<Text> PartyNumber;
    OptionalRef<MorvekCommonButton> RecoveryButton;
    OptionalRef<GameObject> RecoveryGo;
    OptionalRef<Animator> RecoveryAnimator;
    OptionalRef<Button> SpeechBubbleButton;

private:
    using ColorType = MorvekCommonButton::ColorTypeEnum;

    static std::string selectText();
    void showButton(ColorType inColor, const std::string& inText, float inTextX);

    OptionalRef<Text> m_recoveryButtonText;
    ColorType m_selectBtnColorType {};
    float m_useBtnXposOffset = 0;

    ColorType m_useBtnColorType {};
    std::string m_useBtnText;
    float m_useBtnXpos = 0;
};

}
