/*
 * Adds the event's own orientation link to the treasure quest top, and shows m_instruments only if
 * the secretary music is available.
 */
#include "Scripts/Events/Koikoi/KoikoiQuestTop.h"

#include "Scripts/Common/Localization/MorvekSpecifics.h"
#include "Scripts/Common/WebView/LinkParams.h"

namespace Morvek {

VIEW(KoikoiQuestTop, m_instruments)

std::string KoikoiQuestTop::orientationLink() const { return std::string(LinkParams::Events::KoiKoi); }

void KoikoiQuestTop::Initialize(const Host& inHost)
{
    TreasureQuestTop::Initialize(inHost);
    m_instruments->SetActive(MorvekSpecifics::IsSecretaryMusicAvailable());
}

}
