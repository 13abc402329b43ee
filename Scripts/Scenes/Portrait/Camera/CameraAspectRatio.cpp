/*
 * Works out which part of the lying screen goes into a picture and how wide the bands beside it
 * are. Initialize has to run before the rectangle and the band width are read, and again when the
 * screen changes.
 */
#include "Scripts/Scenes/Portrait/Camera/CameraAspectRatio.h"

#include "Engine/Graphics/Screen.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::PORTRAIT;

// The label is kept as a string_view, so only text that outlives the object, such as a literal,
// may be passed.
CameraAspectRatioFull::CameraAspectRatioFull() : CameraAspectRatioBase(Terms::CAMERA_ASPECT_RATIO_FULL, "full") { }
CameraAspectRatio1To1::CameraAspectRatio1To1() : CameraAspectRatioBase(Terms::CAMERA_ASPECT_RATIO_1_1, "1to1") { }
CameraAspectRatio3To4::CameraAspectRatio3To4() : CameraAspectRatioBase(Terms::CAMERA_ASPECT_RATIO_3_4, "3to4") { }

std::string CameraAspectRatioBase::labelPath(std::string_view inState) const
{
    return AssetPathUtil::GetAssetbundleScenePath(Format("AspectRatio/{}_{}", m_label, inState),
                                                  AssetPathUtil::TypeEnum::png);
}

void CameraAspectRatioBase::Initialize()
{
    const Vec2 screen = Screen::Size(), reference = MorvekSceneManager::Instance()->Canvas().ReferenceSize();
    const float ratio = AspectRatio();
    // The full height is used and the width is centred: 2400 x 1080 at 0.75 gives 1440 wide,
    // starting at 480.
    m_captureScreenRect = {(screen.x - screen.y / ratio) / 2, 0, screen.y / ratio, screen.y};

    const float designShape = reference.x / reference.y, screenShape = screen.x / screen.y;
    // Converts the band to interface units. With a reference of 1920 x 1080, a 2400 x 1080 screen
    // at 0.75 gives (2400 - 1440) / 2 = 480; a narrower 1440 x 1080 at 1 gives (1920 - 1440) / 2 =
    // 240.
    m_frameWidth = screenShape >= designShape ? (reference.x * screenShape / designShape - reference.y / ratio) / 2
                                              : (reference.x - designShape * (reference.y / ratio) / screenShape) / 2;
}

bool CameraAspectRatioBase::IsAspectWidthLessThanScreenWidth() const
{
    // False when the shape needs the whole width or more: 1280 x 1024 at 0.75 asks for about 1365
    // pixels.
    return m_captureScreenRect.width < float(Screen::Width());
}

// The casts keep the division from being cut to 0 as integers.
float CameraAspectRatioFull::AspectRatio() const { return float(Screen::Height()) / float(Screen::Width()); }
// The base isn't called, so the band width stays 0.
void CameraAspectRatioFull::Initialize() { m_captureScreenRect = Rect::Between({}, Screen::Size()); }

}
