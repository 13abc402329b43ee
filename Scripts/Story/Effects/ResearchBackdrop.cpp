/*
 * Drives the flickering background of the survey scene. Show hands the fixed values to the line
 * material, switches the objects on and starts one routine for the lines, one for the binary rows,
 * one for each decimal row and one for the meters. These loop without end until Hide stops them.
 * The lines work on copies of the configured lists, which the routine sends to the material every
 * frame while relight's tweens change them.
 */
#include "Scripts/Story/Effects/ResearchBackdrop.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Time.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(ResearchBackdrop, m_verticalLineNoiseImage, m_lineArray, m_lineColorArray, m_blurPowerArray, m_initialLightArray,
     m_lineBlur, m_lightPower, m_lightThinness, m_blur, m_maskRadius, m_lightSpeed, m_lightFadeDuration,
     m_lightFadeIntervalMin, m_lightFadeIntervalMax, m_lightFadeOutThreshold, m_numbersGO, m_numberBinSpriteArray,
     m_numberDecSpriteArray, m_binRows, m_decRows, m_maxNumberDec, m_numberMinInterval, m_numberMaxInterval,
     m_numberShowTime, m_indicatorImageArray1, m_indicatorImageArray2, m_indicatorUpdateInterval)

namespace {

constexpr Color UNLIT {0.5f, 0.5f, 0.5f, 1};

int randomIndex(size_t inCount) { return Random::Range(0, int(inCount)); }

}

void ResearchBackdrop::Show()
{
    Material& material = *m_verticalLineNoiseImage->GetMaterial();
    material.SetList("_Lines", m_lineArray);
    material.Set("_LineBlur", m_lineBlur);
    material.Set("_LightPower", m_lightPower);
    material.Set("_LightThinness", m_lightThinness);
    material.Set("_Blur", m_blur);
    material.Set("_MaskRadius", m_maskRadius);
    m_verticalLineNoiseImage->GetGameObject().SetActive(true);
    m_numbersGO->SetActive(true);

    StartRoutine(playLines());
    StartRoutine(playBinNumbers());
    for (const Ref<GameObject>& row : m_decRows)
        StartRoutine(playDecNumbers(row));
    StartRoutine(playIndicators());
}

void ResearchBackdrop::Hide()
{
    m_verticalLineNoiseImage->GetGameObject().SetActive(false);
    m_numbersGO->SetActive(false);
    StopRoutines();
}

Routine ResearchBackdrop::playLines()
{
    // Fresh copies let a second Show start from the configured state instead of where the last one
    // stopped.
    m_lights = m_initialLightArray;
    m_lineColors = m_lineColorArray;
    m_blurPowers = m_blurPowerArray;
    m_isRelighting.assign(m_lights.size(), false);
    while (true) {
        for (size_t i = 0; i < m_lights.size(); ++i) {
            m_lights[i] -= m_lightSpeed * float(Time::Delta());
            // The light keeps falling while a line is being relit, so without the flag each frame
            // below the threshold would start another sequence. With the default speed and
            // threshold, a light at 1 gets here after (1 - 0.2) / 0.1 = 8 seconds.
            if (!m_isRelighting[i] && m_lights[i] < m_lightFadeOutThreshold)
                relight(i);
        }
        Material& material = *m_verticalLineNoiseImage->GetMaterial();
        material.SetList("_LineColors", m_lineColors);
        material.SetList("_Lights", m_lights);
        material.SetList("_BlurPowers", m_blurPowers);
        co_yield Routine::Frame();
    }
}

// The line goes dark, its light returns to the top, and it comes back.
void ResearchBackdrop::relight(size_t inLine)
{
    m_isRelighting[inLine] = true;
    const auto dim = [this, inLine](float from, float to) {
        const auto set = [this, inLine](float part) {
            // Scaled from the configured value and not from the present one, which could never
            // grow back from 0. The lists need an entry for each light, or at() throws.
            m_lineColors.at(inLine) = m_lineColorArray.at(inLine) * part;
            m_blurPowers.at(inLine) = m_blurPowerArray.at(inLine) * part;
        };
        return Tweens::To<float>([from] { return from; }, set, to, m_lightFadeDuration);
    };
    Tweens::MakeSequence()
        ->Append(dim(1, 0))
        ->AppendInterval(Random::Range(m_lightFadeIntervalMin, m_lightFadeIntervalMax))
        ->AppendCallback([this, inLine] {
            // Set while the line is dark, so the jump of the light is not seen. Clearing the flag
            // only after the light is back at 1 keeps playLines from relighting the line at once.
            m_lights[inLine] = 1;
            m_isRelighting[inLine] = false;
        })
        ->Append(dim(0, 1))
        ->SetTarget(this);
}

Routine ResearchBackdrop::playBinNumbers()
{
    for (float pause = m_numberMinInterval;; pause = numberPause()) {
        co_yield Routine::Seconds(pause);
        for (const Ref<GameObject>& row : m_binRows) {
            // The row is still hidden here, so the search has to include inactive objects.
            for (Image* digit : row->GetComponentsInChildren<Image>(true))
                digit->SetSprite(m_numberBinSpriteArray[size_t(randomIndex(m_numberBinSpriteArray.size()))]);
            row->SetActive(true);
            co_yield Routine::Seconds(m_numberShowTime);
            row->SetActive(false);
        }
    }
}

Routine ResearchBackdrop::playDecNumbers(Ref<GameObject> inRow)
{
    for (float pause = m_numberMinInterval;; pause = numberPause()) {
        co_yield Routine::Seconds(pause);
        int number = Random::Range(1, m_maxNumberDec + 1);
        const std::vector<Image*> digits = inRow->GetComponentsInChildren<Image>(true);
        // Fills from the last digit backwards: 305 on four images puts 5, 0, 3 and then a leading
        // 0. A row with fewer images shows only the lowest digits. The sprites have to be in the
        // order 0 to 9.
        for (size_t i = digits.size(); i-- > 0; number /= 10)
            digits[i]->SetSprite(m_numberDecSpriteArray.at(size_t(number % 10)));
        inRow->SetActive(true);
        co_yield Routine::Seconds(m_numberShowTime);
        inRow->SetActive(false);
    }
}

Routine ResearchBackdrop::playIndicators()
{
    while (true) {
        co_yield Routine::Seconds(m_indicatorUpdateInterval);
        for (const Images* meter : {&m_indicatorImageArray1, &m_indicatorImageArray2}) {
            // The level is an index, so at least the first segment is lit: level 3 lights four
            // segments.
            const auto level = size_t(randomIndex(meter->size()));
            for (size_t i = 0; i < meter->size(); ++i)
                (*meter)[i]->SetColor(i <= level ? Color::WHITE : UNLIT);
        }
    }
}

float ResearchBackdrop::numberPause() const { return Random::Range(m_numberMinInterval, m_numberMaxInterval); }

}
