/*
 * Moves and sizes its element by the row of the current language, on waking and on each Localize.
 * It has no key, so the language alone picks the row. Where none matches, nothing is reset: the
 * element stays as it was.
 */
#include "Scripts/Widgets/Localized/LocalizeTransform.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Widgets/Localized/LanguageRows.h"

namespace Morvek {

VIEW(LocalizeTransform, m_languageTransformSettingsArray)

const std::string& LocalizeTransform::LocalizeKey() const
{
    // Static, because the caller gets a reference that must outlive the call.
    static const std::string s_none;
    return s_none;
}

void LocalizeTransform::Localize()
{
    if (const LanguageTransformSettings* row = GetTransformSettingsByLanguageCode(Localization::CurrentLanguageCode()))
        ApplyOverrideSettings(*row);
}

const LanguageTransformSettings*
LocalizeTransform::GetTransformSettingsByLanguageCode(const std::string& inLanguageCode) const
{
    return FindLanguageRow(m_languageTransformSettingsArray, inLanguageCode);
}

void LocalizeTransform::ApplyOverrideSettings(const ILanguageTransformSettings& inLanguageTransformSettings)
{
    const ILanguageTransformSettings& row = inLanguageTransformSettings;
    RectTransform& rect = GetRectTransform();
    // Comes before the anchored position, which then decides x and y; the depth set here remains.
    rect.SetLocalPosition(row.LocalPosition());
    rect.SetLocalScale(row.LocalScale());
    rect.SetAnchors(row.AnchorMin(), row.AnchorMax());
    rect.SetAnchoredPosition(row.AnchoredPosition());
    rect.SetSizeDelta(row.SizeDelta());
    rect.SetPivot(row.Pivot());
    rect.SetLocalRotation(row.LocalRotation());
}

}
