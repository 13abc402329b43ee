/*
 * Writes one text as either a plain decimal number without separators or the localized dash, each
 * call replacing the last result.
 */
#include "Scripts/Widgets/Items/AmountWhitUnitContent.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

VIEW(AmountWhitUnitContent, m_text)

void AmountWhitUnitContent::SetText(int inValue) { m_text->SetText(Format("{}", inValue)); }

void AmountWhitUnitContent::SetNone() { m_text->SetText(LocalizationKeys::COMMON::TEXT::DOUBLE_BYTES_HYPHEN); }

}
