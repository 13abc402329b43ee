/*
 * Text keeps no copy and hands on the reference that Localization::GetTerm returns.
 */
#include "Scripts/Base/Localization/TermKey.h"

#include "Scripts/Base/Localization/Localization.h"

namespace Morvek {

const std::string& TermKey::Text() const { return Localization::GetTerm(m_key); }

}
