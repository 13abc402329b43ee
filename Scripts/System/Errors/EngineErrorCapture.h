#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
struct LogLine;
}

namespace Morvek {

// Whatever fails in the game without being caught is shown to the player and reported, from here.
class EngineErrorCapture final : public Component {
    COMPONENT(EngineErrorCapture, Component)
public:
    static constexpr size_t WEBGL_LOG_AMOUNT = 10;       // lines that the browser build tells with a failure
    static constexpr size_t WEBGL_LOG_CHAR_AMOUNT = 200; // of each line

protected:
    void awake() override;
    void onDestroy() override;

private:
    void exceptionProcess(const LogLine& inLine);
    void record(std::string_view inLog);
    std::string recordedLines() const;

    int m_listener = 0;
    std::deque<std::string> m_logRecordList;
};

}
