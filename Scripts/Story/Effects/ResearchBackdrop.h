#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Morvek {

// What flickers behind the speakers of the survey opening: vertical lines whose lights run down, numbers that flash up,
// and two level meters. Times are in seconds.
class ResearchBackdrop final : public Component {
    COMPONENT(ResearchBackdrop, Component)
public:
    void Show();
    void Hide();

private:
    using Images = std::vector<Ref<Image>>;

    Routine playLines();
    void relight(size_t inLine);
    Routine playBinNumbers();
    Routine playDecNumbers(Ref<GameObject> inRow);
    Routine playIndicators();
    float numberPause() const;

    // The lists have a value for each line.
    Ref<Image> m_verticalLineNoiseImage;
    std::vector<float> m_lineArray, m_lineColorArray, m_blurPowerArray, m_initialLightArray;
    float m_lineBlur = 0, m_lightPower = 0, m_lightThinness = 0, m_blur = 0, m_maskRadius = 0;
    float m_lightSpeed = 0.1f;
    float m_lightFadeDuration = 0.1f;
    float m_lightFadeIntervalMin = 0.1f, m_lightFadeIntervalMax = 0.1f;
    float m_lightFadeOutThreshold = 0.2f;
    std::vector<float> m_lights, m_lineColors, m_blurPowers; // as they are now
    std::vector<bool> m_isRelighting;

    // A row is an object with an image for each digit, the most significant first.
    Ref<GameObject> m_numbersGO;
    std::vector<Ref<Sprite>> m_numberBinSpriteArray, m_numberDecSpriteArray;
    std::vector<Ref<GameObject>> m_binRows, m_decRows;
    int m_maxNumberDec = 2205;
    float m_numberMinInterval = 0.1f, m_numberMaxInterval = 1;
    float m_numberShowTime = 0.01f;

    Images m_indicatorImageArray1, m_indicatorImageArray2; // the lowest segment first
    float m_indicatorUpdateInterval = 0.1f;
};

}
