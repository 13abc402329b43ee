/*
 * Listens to the log for as long as the object lives, keeps the warnings, and hands them over in
 * batches.
 */
#pragma once

#include "Engine/Core/Log.h"
#include "Engine/Stage.h"

namespace Morvek {

// Collects what lookups report as missing.
class MissingRows {
public:
    explicit MissingRows(Stage& inStage) : m_stage(inStage) { }
    MissingRows(const MissingRows&) = delete;
    ~MissingRows() { Log::RemoveListener(m_listener); }

    std::vector<std::string> Take()
    {
        m_stage.Frame();
        return std::exchange(m_messages, {});
    }

private:
    Stage& m_stage;
    std::vector<std::string> m_messages;
    // Declared last, so that the list it writes to exists before the listener is registered.
    int m_listener = Log::AddListener([this](const LogLine& line) {
        if (line.level == LogLevel::Warning)
            m_messages.push_back(line.text);
    });
};

}
