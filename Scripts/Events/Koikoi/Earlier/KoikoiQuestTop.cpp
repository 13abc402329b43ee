#include "Scripts/Events/Koikoi/Earlier/KoikoiQuestTop.h"

#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Common/WebView/LinkParams.h"

namespace Morvek {

VIEW(KoikoiQuestTop, m_instruments)

void KoikoiQuestTop::Initialize(const Host& inHost)
{
    TreasureQuestTop::Initialize(inHost);
    m_instruments->SetActive(MorvekLocalizeUtils::IsJapaneseLanguage());
}

std::string KoikoiQuestTop::orientationLink() const { return std::string(LinkParams::Events::KoiKoi); }

}
