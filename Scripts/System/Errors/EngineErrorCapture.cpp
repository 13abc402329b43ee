/*
 * Listens to the engine's log and passes each exception line to ExceptionSender with its trace. On
 * WebGL, other lines go into a short record that is added to the next failure; elsewhere the
 * record stays empty.
 */
#include "Scripts/System/Errors/EngineErrorCapture.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Strings.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Logger/MorvekException.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(EngineErrorCapture)

void EngineErrorCapture::awake()
{
    Log::DeliverLines(); // what failed in the game before a restart is not told in this one
    m_listener = Log::AddListener([this](const LogLine& line) { exceptionProcess(line); });
}

// The listener holds this component's pointer, so it must not outlive it.
void EngineErrorCapture::onDestroy() { Log::RemoveListener(m_listener); }

void EngineErrorCapture::exceptionProcess(const LogLine& inLine)
{
    if (inLine.level == LogLevel::Exception)
        ExceptionSender::Throw(ClientException(inLine.text), true, false, inLine.trace + recordedLines());
    else if (DeviceData::IsPlatformWebGL())
        record(inLine.text);
}

void EngineErrorCapture::record(std::string_view inLog)
{
    // Cut by characters, not bytes, so that no multi-byte character is split.
    const std::u32string begin = Strings::ToCharacters(inLog).substr(0, WEBGL_LOG_CHAR_AMOUNT);
    m_logRecordList.push_back(Format("{}[{}] {}", MorvekSceneManager::TimeMark(),
                                     MorvekSceneManager::Instance()->CurrentSceneName, Strings::FromCharacters(begin)));
    // The eleventh line pushes out the oldest, so [01] in the report is the oldest one kept.
    if (m_logRecordList.size() > WEBGL_LOG_AMOUNT)
        m_logRecordList.pop_front();
}

std::string EngineErrorCapture::recordedLines() const
{
    std::string lines;
    for (size_t i = 0; i < m_logRecordList.size(); ++i)
        lines += Format("\n[{:02}]{}", i + 1, m_logRecordList[i]);
    return lines;
}

}
