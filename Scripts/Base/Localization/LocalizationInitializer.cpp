/*
 * Brings up the localisation once, however many initializers ask: each waits for a running change
 * and goes on only if no language is loaded after it.
 */
#include "Scripts/Base/Localization/LocalizationInitializer.h"

#include "Scripts/Base/Localization/LanguageDefinitions.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/MorvekConf.h"

namespace Morvek {

VIEW(LocalizationInitializer, m_initializeOnWake, m_startTermSourceMaster)

void LocalizationInitializer::awake()
{
    if (m_initializeOnWake)
        InitializeLocalization(DestroyToken()).Forget();
}

Task<> LocalizationInitializer::InitializeLocalization(CancellationToken inToken)
{
    if (!Localization::IsInitialized() && Localization::IsChangingLanguage())
        co_await WaitUntil([] { return !Localization::IsChangingLanguage(); }, inToken);
    // Tested again after the wait: if the other change failed, this initializer goes on and tries
    // itself.
    if (Localization::IsInitialized())
        co_return;
    if (m_startTermSourceMaster)
        Localization::AddMaster(*m_startTermSourceMaster);
    const std::string forced = LanguageDefinitions::CodeToName(MorvekConf::LocalizeLanguage());
    co_await OrCancelled(Untyped(Localization::Initialize(forced)), inToken);
}

}
