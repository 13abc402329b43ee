/*
 * Carries an item and a finished text into the popup that shows them. The caller does the counting
 * and formatting, so the popup needs no knowledge of the boxes.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class AudioClip;
class Image;
class Text;
}

namespace Morvek {

class OneShotAnimator;

struct PossessionUseItemResultPopupArguments final : AbstractPopupArguments {
    PossessionUseItemResultPopupArguments(int inItemId, int inItemType, std::string inDescription)
        : ItemId(inItemId), ItemType(inItemType), Description(std::move(inDescription))
    {
    }

    // Id and type together choose the picture, so both must belong to the same item.
    int ItemId;
    int ItemType;
    std::string Description;
};

// Tells how many koban were in the boxes that the player has opened.
class PossessionUseItemResultPopup final : public AbstractPopupWith<PossessionUseItemResultPopupArguments> {
    COMPONENT(PossessionUseItemResultPopup, AbstractPopup)
public:
    using Arguments = PossessionUseItemResultPopupArguments;

private:
    // Reads the arguments without a check, so this popup must be opened with them.
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    Ref<Text> m_titleText;
    Ref<Image> m_iconImage;
    Ref<Text> m_descriptionText;
    Ref<OneShotAnimator> m_obtainAnimator;
    Ref<AudioClip> m_obtainSound;
};

}
