#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Localization/ILocalizable.h"
#include "Scripts/Widgets/Localized/LanguageTransformSettings.h"

namespace Morvek {

// Gives its element another place or size in some languages.
class LocalizeTransform : public Component, public ILocalizable {
    COMPONENT(LocalizeTransform, Component)
public:
    const std::string& LocalizeKey() const override; // it has none
    void SetLocalizeKey(std::string, bool) override { }
    void Localize() override;
    Order LocalizeOrder() const override { return Order::Layout; }
    // None when no row is meant for that language.
    const LanguageTransformSettings* GetTransformSettingsByLanguageCode(const std::string& inLanguageCode) const;
    void ApplyOverrideSettings(const ILanguageTransformSettings& inLanguageTransformSettings);

protected:
    void awake() override { Localize(); }

private:
    std::vector<LanguageTransformSettings> m_languageTransformSettingsArray;
};

}
