/*
 * Asks Localization for the key's text at each call and keeps nothing here.
 */
#include "Scripts/Common/Localization/TermKey.h"

#include "Scripts/Common/Localization/Localization.h"

namespace Morvek {

const std::string& TermKey::Text() const { return Localization::GetTerm(m_key); }

}
