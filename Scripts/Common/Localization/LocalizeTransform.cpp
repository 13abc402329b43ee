/*
 * Places a rect by the row for the current language. Localize looks for that row in m_languages
 * and changes nothing without one. No term is involved, so LocalizeKey gives an empty string.
 */
#include "Scripts/Common/Localization/LocalizeTransform.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Common/Localization/LanguageRows.h"
#include "Scripts/Common/Localization/Localization.h"

namespace Morvek {

VIEW(LocalizeTransform, m_languages)

const std::string& LocalizeTransform::LocalizeKey() const
{
    // Static, because callers get a reference that must outlive the call.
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
    return FindLanguageRow(m_languages, inLanguageCode);
}

void LocalizeTransform::ApplyOverrideSettings(const LanguageTransformSettings& inLanguageTransformSettings)
{
    const LanguageTransformSettings& row = inLanguageTransformSettings;
    // Needs an object whose transform is a rect transform.
    RectTransform& rect = *GetTransform().AsRect();
    // A field left out of the row keeps what the rect has, which may come from an earlier
    // language's row.
    if (row.position)
        rect.SetLocalPosition(*row.position);
    if (row.scale)
        rect.SetLocalScale(*row.scale);
    // Both anchors are set in one call, so a missing one is filled in with the rect's present
    // value.
    rect.SetAnchors(row.anchor_min.value_or(rect.AnchorMin()), row.anchor_max.value_or(rect.AnchorMax()));
    if (row.pivot)
        rect.SetPivot(*row.pivot);
    if (row.size_delta)
        rect.SetSizeDelta(*row.size_delta);
    if (row.anchored_position)
        rect.SetAnchoredPosition(*row.anchored_position);
    if (row.angles)
        rect.SetLocalAngles(*row.angles);
}

}
