/*
 * Builds one button per ratio from a loaded prefab and gives it a pair of pictures. SetAssetLoad
 * only registers what is wanted; the buttons come into being in the prefab's callback, in the
 * order of the ratios, so a button's index is also the ratio's. From then on each label polls its
 * button and swaps its picture, without being told of a new choice.
 */
#include "Scripts/Scenes/Portrait/Popups/PortraitCameraAspectRatioPopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Scenes/Portrait/Camera/CameraAspectRatio.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(PortraitCameraAspectRatioPopup)
VIEW(AspectRatioButtonText, m_button, m_textImage)

namespace {

constexpr float HEIGHT_FOR_TWO = 216, HEIGHT_FOR_THREE = 311;

}

void PortraitCameraAspectRatioPopup::Initialize(const Ratios& inRatios)
{
    // Two ratios or fewer give 216, three or more 311.
    setHeight(inRatios.size() > 2 ? HEIGHT_FOR_THREE : HEIGHT_FOR_TWO);
    GetGameObject().SetActive(false);
}

void PortraitCameraAspectRatioPopup::SetAssetLoad(std::vector<Asset>& ioAssetList, const Ratios& inRatios)
{
    // The entries below refer to these elements, so the vector mustn't be resized again while the
    // load is under way.
    m_labels.resize(inRatios.size()); // first: the pictures come to stand there
    for (size_t i = 0; i < inRatios.size(); ++i) {
        ioAssetList.emplace_back(inRatios[i]->EnabledButtonTextImagePath(), m_labels[i].enabled);
        ioAssetList.emplace_back(inRatios[i]->DisabledButtonTextImagePath(), m_labels[i].disabled);
    }
    const std::string path =
        AssetPathUtil::GetAssetbundleScenePath("AspectRatio/AspectRatioButton", AssetPathUtil::TypeEnum::prefab);
    // Listed after the pictures, because its callback takes the sprites out of m_labels.
    ioAssetList.emplace_back(path, [this](GameObject& prefab) {
        for (const auto& [enabled, disabled] : m_labels) {
            GameObject& made = ObjectUtil::InstantiatePrefabToObject(prefab, *m_buttonContainer);
            m_buttonArray.push_back(made.GetComponentInChildren<Button>(true));
            made.GetComponentInChildren<AspectRatioButtonText>(true)->SetTextImage(enabled, disabled);
        }
    });
}

void AspectRatioButtonText::SetTextImage(Ref<Sprite> inEnabledImage, Ref<Sprite> inDisabledImage)
{
    m_enabledTextSprite = inEnabledImage;
    m_disabledTextSprite = inDisabledImage;
    // Shown at once, so that the button doesn't keep the prefab's picture until the next update.
    showSprite();
}

void AspectRatioButtonText::showSprite()
{
    m_textImage->SetSprite(m_button->IsInteractable() ? m_enabledTextSprite : m_disabledTextSprite);
}

}
