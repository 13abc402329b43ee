/*
 * Declares the view behind the pin confirm popup. The two ways of placing a pin share one record
 * type, so a single method can open or close either of them.
 */
#pragma once

#include "Engine/Graphics/Material.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

class PinSparrowBonusView;

class PinConfirmPopupView final : public Component {
    COMPONENT(PinConfirmPopupView, Component)
public:
    // One of the two ways. While it isn't open it is grey, and a balloon says why.
    struct ButtonContent {
        Ref<Button> m_button;
        Ref<Image> m_iconImage;
        // The view sets this text for the sparrow alone, as its reason varies. It has no setter
        // for the one of the current location.
        Ref<MorvekText> m_balloonText;
        Ref<GameObject> m_balloonGO;

        RECORD(ButtonContent, m_button, m_iconImage, m_balloonText, m_balloonGO)
    };

    const Observable<Unit>& CurLocationButtonObservable() const;
    const Observable<Unit>& SparrowButtonObservable() const;
    const Observable<Unit>& CloseButtonObservable() const;

    void SetTitleText(const std::string& inText);
    void SetCurLocationOpen(bool inIsOpen) { setOpen(m_curLocationContent, inIsOpen); }
    void SetSparrowOpen(bool inIsOpen) { setOpen(m_sparrowContent, inIsOpen); }
    void SetSparrowBalloonText(const std::string& inText);
    void SetSparrowBonus(bool inIsOnButton, bool inIsInBalloon, const std::string& inText);

private:
    // The balloon is active exactly while the way is closed, so its text should be set whenever
    // the way is.
    void setOpen(const ButtonContent& inContent, bool inIsOpen);

    Ref<Button> m_closeButton;
    Ref<MorvekText> m_titleText;
    // Lies on the icon of a closed way.
    Ref<Material> m_grayscaleMaterial;
    ButtonContent m_curLocationContent;
    ButtonContent m_sparrowContent;
    // The same bonus has two places: this one belongs to the open button, the next to the balloon
    // of a closed one.
    Ref<PinSparrowBonusView> m_sparrowBonus;
    Ref<PinSparrowBonusView> m_sparrowBalloonBonus;
};

}
