#pragma once

#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/ILocalizable.h"

namespace Morvek {

// Shows the picture that a path with "##" names in the current language, or a sprite of such an atlas:
// key=Morvek/Assetbundle/Common/Title/##/Home.png, key=Morvek/Assetbundle/Common/##-atlas-Card.spriteatlas[Gold].
// The picture must have been loaded with the view: bundles see to that.
class LocalizeImage : public Image, public ILocalizable {
    COMPONENT(LocalizeImage, Image)
public:
    const std::string& LocalizeKey() const override { return m_key; }
    void SetLocalizeKey(std::string inNewLocalizeKey, bool inShouldLocalize) override;
    void Localize() override;
    Order LocalizeOrder() const override { return Order::Image; }

protected:
    void awake() override;
    void start() override;

private:
    std::string m_key;
    bool m_localizeOnWake = true;
    bool m_shouldSetNativeSize = true;
    bool m_needToSetNativeSizeInStart = false;
    std::optional<std::string> m_currentResourcePath;
};

}
