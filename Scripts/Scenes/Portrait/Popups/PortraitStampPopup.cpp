/*
 * Offers on and off for stamps and stores the choice as the button's index, so 0 means on. Every
 * choice runs through choose(), which keeps the member, the saved value and the pressable buttons
 * in step. The buttons are made in the load's callback, and each colours its own words by whether
 * it can be pressed.
 */
#include "Scripts/Scenes/Portrait/Popups/PortraitStampPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(PortraitStampPopup)
VIEW(PortraitStampPopupButton, m_button, m_text)

void PortraitStampPopup::Initialize()
{
    constexpr float HEIGHT = 216;
    setHeight(HEIGHT);
    // Overwrites the saved value as well. If the buttons don't exist yet, SetSelectedIndex has
    // nothing to loop over, and the load's callback catches up.
    choose(FIRST_YES_BUTTON);
    GetGameObject().SetActive(false);
}

void PortraitStampPopup::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const std::string path =
        AssetPathUtil::GetAssetbundleScenePath("AspectRatio/StampButton", AssetPathUtil::TypeEnum::prefab);
    ioAssetList.emplace_back(path, [this](GameObject& prefab) {
        using namespace LocalizationKeys::POPUP::SETTING;
        // The order matters: the first one becomes index 0, which CanStampModeBeUsed() takes for
        // yes.
        for (const TermKey& text : {SOUND_ON, SOUND_OFF}) {
            auto& button = *ObjectUtil::InstantiatePrefabToObject<PortraitStampPopupButton>(prefab, *m_buttonContainer);
            button.SetText(text);
            m_buttonArray.push_back(button.GetComponent<Button>());
        }
        // After the loop, since the base class attaches its handlers to the buttons present at the
        // first call.
        SetCallbackForButtonPress([this](int index) { choose(index); });
        choose(m_currentButtonKey);
    });
}

void PortraitStampPopup::choose(int inIndex)
{
    m_currentButtonKey = inIndex;
    SaveUtill::SetInt(PlayerPrefsKeyData::STAMP_MODE_AVAILABLE, inIndex);
    SetSelectedIndex(inIndex);
}

void PortraitStampPopupButton::SetText(std::string_view inText) { m_text->SetText(inText); }
void PortraitStampPopupButton::update()
{
    // The chosen button can't be pressed, hence RED for it and GREEN for the other.
    constexpr Color GREEN {0.34f, 0.44f, 0.3f, 1}, RED {0.79f, 0.25f, 0.18f, 1};
    m_text->SetColor(m_button->IsInteractable() ? GREEN : RED);
}

}
