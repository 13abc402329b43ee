#pragma once

#include "Scripts/Base/Localization/ILocalizable.h"
#include "Scripts/Widgets/Localized/LanguageTextSettings.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

// Shows the term of a key, and follows the language: MorvekTextLocalize Title term=COMMON-TITLE-SCENE_HOME
class LocalizeText : public MorvekText, public ILocalizable {
    COMPONENT(LocalizeText, MorvekText)
public:
    using RotationMode = Morvek::RotationMode;

    const std::string& LocalizeKey() const override { return m_term; }
    void SetLocalizeKey(std::string inNewLocalizeKey, bool inShouldLocalize) override;
    void Localize() override;
    Order LocalizeOrder() const override { return Order::Text; }
    bool LocalizeOnWake() const { return m_localizeOnWake; }

    RotationMode CurrentRotation() const { return m_currentRotation; }
    // Turns the text in its place; a quarter turn exchanges its width and height.
    void SetCurrentRotation(RotationMode inRotation);
    // None when no row is meant for that language.
    const LanguageTextSettings* GetTextSettingsByLanguageCode(const std::string& inLanguageCode) const;
    void ApplyOverrideSettings(const ILanguageTextSettings& inLanguageTextSettings);

protected:
    void awake() override;

private:
    std::string m_term;
    std::vector<LanguageTextSettings> m_languageTextSettings;
    bool m_localizeOnWake = true;
    RotationMode m_currentRotation = RotationMode::None; // the turn that it was made with
};

}
