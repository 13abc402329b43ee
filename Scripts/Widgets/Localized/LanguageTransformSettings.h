#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

// Where an element stands in one language.
class ILanguageTransformSettings {
public:
    virtual ~ILanguageTransformSettings() = default;
    virtual const std::string& LanguageCode() const = 0; // "ja", "en" or "zhtw"
    virtual Vec3 LocalPosition() const = 0;              // only its depth outlasts the anchored position
    virtual Vec3 LocalScale() const = 0;
    virtual Vec2 AnchorMin() const = 0;
    virtual Vec2 AnchorMax() const = 0;
    virtual Vec2 AnchoredPosition() const = 0;
    virtual Vec2 SizeDelta() const = 0;
    virtual Vec2 Pivot() const = 0;
    virtual Quaternion LocalRotation() const = 0;
};

// A row is applied whole, and what a view leaves out is 0, even the scale:
//     {languageCode=en localScale=1 anchorMin=0.5 anchorMax=0.5 pivot=0.5 sizeDelta=60x20}
class LanguageTransformSettings final : public ILanguageTransformSettings {
public:
    LanguageTransformSettings() = default;
    explicit LanguageTransformSettings(std::string inLanguageCode) : m_languageCode(std::move(inLanguageCode)) { }
    // As the element stands now.
    static LanguageTransformSettings FromRectComponent(std::string inLanguageCode, const RectTransform& inRect);

    const std::string& LanguageCode() const override { return m_languageCode; }
    Vec3 LocalPosition() const override { return m_localPosition; }
    Vec3 LocalScale() const override { return m_localScale; }
    Vec2 AnchorMin() const override { return m_anchorMin; }
    Vec2 AnchorMax() const override { return m_anchorMax; }
    Vec2 AnchoredPosition() const override { return m_anchoredPosition; }
    Vec2 SizeDelta() const override { return m_sizeDelta; }
    Vec2 Pivot() const override { return m_pivot; }
    Quaternion LocalRotation() const override { return Quaternion::Euler(m_localRotation); }

    RECORD(LanguageTransformSettings, m_languageCode, m_localPosition, m_localScale, m_anchorMin, m_anchorMax,
           m_anchoredPosition, m_sizeDelta, m_pivot, m_localRotation)

private:
    std::string m_languageCode;
    Vec3 m_localPosition;
    Vec3 m_localScale;
    Vec2 m_anchorMin;
    Vec2 m_anchorMax;
    Vec2 m_anchoredPosition;
    Vec2 m_sizeDelta;
    Vec2 m_pivot;
    Vec3 m_localRotation; // in degrees, as views write every rotation
};

}
