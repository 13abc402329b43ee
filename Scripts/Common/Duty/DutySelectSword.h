#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Player/Slots/DutyConstants.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

class MorvekText;
class OneShotAnimator;
class StatusSwordSettings;
class SwordBaseData;
class SwordHelper;

// One slot of a duty, on the duty screen and in its report: a sword's face and name, and the two values that count
// there. Its view is UI/Duty/DutySelectSword; its owner builds and fills the Cell.
class DutySelectSword final : public Component {
    COMPONENT(DutySelectSword, Component)
public:
    DutySelectSword();
    ~DutySelectSword() override;

    void Initialize(Ref<StatusSwordSettings> inSwordStatus);
    SwordHelper& Cell() const;
    const Shared<SwordBaseData>& Sword() const { return m_selectSwordData; } // none while it is empty
    GameObject& ThumPosGO() const { return *m_thumPosGO; }

    // ---- Its five looks.
    void Selectable();                              // empty, and to be filled
    void Nothing();                                 // empty, in a report
    void Select(Shared<SwordBaseData> inSword);     // can be cleared again
    void OnDuty(Shared<SwordBaseData> inSword);     // at work
    void OnComplete(Shared<SwordBaseData> inSword); // in a report

    void SetStatusText(const SwordBaseData& inSword, DutyConstants::SlotType inSlotType);
    // Colours the value that has risen. None for a type that no duty raises.
    OneShotAnimator* GetStatusUpAnimator(DutyConstants::StatusType inType);

    Observable<Unit> SelectButtonObservable() const;
    Observable<Unit> CloseButtonObservable() const; // of the cross and of the face

protected:
    void update() override;

private:
    void show(Shared<SwordBaseData> inSword, bool inHasButtons, bool inIsOnDuty);
    void clearStatus();
    void setStatus(Text& outText, Image& outImage, const std::string& inValue, bool inCanRise) const;

    Ref<GameObject> m_thumPosGO;
    Ref<SwordHelper> m_swordHelper;
    Ref<GameObject> m_onDutyIconGO;
    Ref<Button> m_selectButton, m_closeButton, m_closeThumbnailButton;
    Ref<GameObject> m_secretaryIconGO;
    Ref<Text> m_nameText;
    Ref<MorvekText> m_leftStatusText, m_rightStatusText;
    Ref<Image> m_leftStatusImage, m_rightStatusImage;
    Ref<OneShotAnimator> m_leftStatusUpAnimator, m_rightStatusUpAnimator;

    Ref<StatusSwordSettings> m_swordStatus;
    Shared<SwordBaseData> m_selectSwordData;
};

}
